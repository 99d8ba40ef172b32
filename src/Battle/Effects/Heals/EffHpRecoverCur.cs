/*
 * Heals from the bearer's current hit points: Measure ignores the author, yet the cap in
 * LimitedHealEffect still comes from AttackProps, so the two fighters each decide a part of the
 * result.
 */
using static BattleDef;

public sealed class EffHpRecoverCurCfg : EffectCfg<EffHpRecoverCur>
{
    public readonly double EffHpPercent;
    public readonly double LimitPercent;

    public EffHpRecoverCurCfg(battle_effect_cfg row) : base(row, 2)
    {
        EffHpPercent = Plain(0);
        LimitPercent = Plain(1);
    }

    protected override void Fill(EffHpRecoverCur effect)
    {
        effect.EffHpPercent = EffHpPercent;
        effect.LimitPercent = LimitPercent;
    }
}

/// <summary>By what the bearer has.</summary>
public sealed class EffHpRecoverCur : LimitedHealEffect
{
    protected override long Measure(FighterData author, FighterData bearer) => bearer[EFightProp.Hp];
}
