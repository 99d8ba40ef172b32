/*
 * Deals damage as a share of the author's hit points: Fill copies the row's values, and the effect
 * hands them to HpDamageEffect as Share and Limit, next to the Hp they apply to.
 */
using static BattleDef;

public sealed class EffHpDamACurCfg : DamageCfg<EffHpDamACur>
{
    public readonly double DmgPercentAtk;
    public readonly double LimitPercent;

    public EffHpDamACurCfg(battle_effect_cfg row) : base(row, 2)
    {
        DmgPercentAtk = Plain(0);
        LimitPercent = Plain(1);
    }

    protected override void Fill(EffHpDamACur effect)
    {
        base.Fill(effect);
        effect.DmgPercentAtk = DmgPercentAtk;
        effect.LimitPercent = LimitPercent;
    }
}

/// <summary>By what the author had.</summary>
public sealed class EffHpDamACur : HpDamageEffect
{
    public double DmgPercentAtk;
    public double LimitPercent;

    /// <summary>
    /// The share here, though the effects that go by the victim use a field of this name as the
    /// limit.
    /// </summary>
    protected override double Share => DmgPercentAtk;

    protected override double Limit => LimitPercent;

    protected override long Hp => OfAuthor(EFightProp.Hp);
}
