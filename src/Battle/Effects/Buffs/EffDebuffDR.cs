/*
 * Keeps the rate for refusing debuffs, 1 when the row has no parameters; IsDebuffDR puts the
 * question to IsResisted with a test that accepts whichever effect of this kind it is given.
 */
using static BattleDef;

public sealed class EffDebuffDRCfg : EffectCfg<EffDebuffDR>
{
    public readonly double Rate;

    public EffDebuffDRCfg(battle_effect_cfg row) : base(row, 0)
    {
        Rate = ParamCount > 0 ? Plain(0) : 1;
    }

    protected override void Fill(EffDebuffDR effect) => effect.Rate = Rate;
}

/// <summary>Refuses debuffs.</summary>
public sealed class EffDebuffDR() : ResistEffect(EFightState.DebuffDR)
{
    public static bool IsDebuffDR(EffectSys effectSys) => IsResisted<EffDebuffDR, object?>(effectSys, ESkillEffectType.EffDebuffDR, null, static (_, _) => true);
}
