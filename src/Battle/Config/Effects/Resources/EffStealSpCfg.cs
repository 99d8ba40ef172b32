/// <summary>The last parameter is an amount or a share, as the first says.</summary>
public sealed class EffStealSpCfg : EffectCfg<EffStealSp>
{
    public readonly int ParamType;
    public readonly long StealValue;
    public readonly double StealPercent;

    public EffStealSpCfg(battle_effect_cfg row) : base(row, 2)
    {
        ParamType = Whole(0);
        StealValue = ParamType == 1 ? Long(1) : 0;
        StealPercent = ParamType == 1 ? 0 : Plain(1);
    }

    protected override void Fill(EffStealSp effect)
    {
        effect.ParamType = ParamType;
        effect.StealValue = StealValue;
        effect.StealPercent = StealPercent;
    }
}
