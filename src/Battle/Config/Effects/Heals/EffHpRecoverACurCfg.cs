/// <summary>
/// Makes EffHpRecoverACur effects from EffHpPercent and LimitPercent, in that order; if the limit
/// is absent, both read as 0.
/// </summary>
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
