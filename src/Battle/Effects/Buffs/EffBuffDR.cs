/*
 * Keeps the rate for refusing buffs, 1 when the row has no parameters; IsBuffDR puts the question
 * to IsResisted with a test that accepts whichever effect of this kind it is given.
 */
using static BattleDef;

public sealed class EffBuffDRCfg : EffectCfg<EffBuffDR>
{
    public readonly double Rate;

    public EffBuffDRCfg(battle_effect_cfg row) : base(row, 0)
    {
        Rate = ParamCount > 0 ? Plain(0) : 1;
    }

    protected override void Fill(EffBuffDR effect) => effect.Rate = Rate;
}

/// <summary>Refuses buffs.</summary>
public sealed class EffBuffDR() : ResistEffect(EFightState.BuffDR)
{
    public static bool IsBuffDR(EffectSys effectSys) => IsResisted<EffBuffDR, object?>(effectSys, ESkillEffectType.EffBuffDR, null, static (_, _) => true);
}
