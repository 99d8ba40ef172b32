/*
 * Heals from the author's current hit points: Fill copies the row's two plain parameters into the
 * effect, and Measure gives the base that LimitedHealEffect keeps from TakeBeginValues and caps by
 * the author's attack.
 */
using static BattleDef;

public sealed class EffHpRecoverACurCfg : EffectCfg<EffHpRecoverACur>
{
    public readonly double EffHpPercent;
    public readonly double LimitPercent;

    public EffHpRecoverACurCfg(battle_effect_cfg row) : base(row, 2)
    {
        EffHpPercent = Plain(0);
        LimitPercent = Plain(1);
    }

    protected override void Fill(EffHpRecoverACur effect)
    {
        effect.EffHpPercent = EffHpPercent;
        effect.LimitPercent = LimitPercent;
    }
}

/// <summary>By what the author has.</summary>
public sealed class EffHpRecoverACur : LimitedHealEffect
{
    protected override long Measure(FighterData author, FighterData bearer) => author[EFightProp.Hp];
}
