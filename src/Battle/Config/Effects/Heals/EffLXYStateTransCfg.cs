/// <summary>
/// Makes EffLXYStateTrans effects from three required parameters that use two different scales.
/// </summary>
public sealed class EffLXYStateTransCfg : EffectCfg<EffLXYStateTrans>
{
    public readonly long AtkPercent;
    public readonly long AtkSpeedPercent;
    public readonly double UpValue;

    public EffLXYStateTransCfg(battle_effect_cfg row) : base(row, 3)
    {
        // The first two become ten-thousandths, so 0.25 is kept as 2500, while UpValue stays as
        // written.
        AtkPercent = TenThousandths(0);
        AtkSpeedPercent = TenThousandths(1);
        UpValue = Plain(2);
    }

    protected override void Fill(EffLXYStateTrans effect)
    {
        effect.AtkPercent = AtkPercent;
        effect.AtkSpeedPercent = AtkSpeedPercent;
        effect.UpValue = UpValue;
    }
}
