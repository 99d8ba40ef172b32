/// <summary>
/// Makes EffHpDamALoss effects from DmgPercentAtk and LimitPercent, in that order, with the damage
/// switches set first by the base Fill.
/// </summary>
public sealed class EffHpDamALossCfg : DamageCfg<EffHpDamALoss>
{
    public readonly double DmgPercentAtk;
    public readonly double LimitPercent;

    public EffHpDamALossCfg(battle_effect_cfg row) : base(row, 2)
    {
        DmgPercentAtk = Plain(0);
        LimitPercent = Plain(1);
    }

    protected override void Fill(EffHpDamALoss effect)
    {
        base.Fill(effect);
        effect.DmgPercentAtk = DmgPercentAtk;
        effect.LimitPercent = LimitPercent;
    }
}
