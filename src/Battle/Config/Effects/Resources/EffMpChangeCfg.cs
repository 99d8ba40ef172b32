/// <summary>The last parameter is an amount or a share, as the first says.</summary>
public sealed class EffMpChangeCfg : EffectCfg<EffMpChange>
{
    public readonly int ParamType;
    public readonly long MpChangeValue;
    public readonly double MpChangePercent;

    public EffMpChangeCfg(battle_effect_cfg row) : base(row, 2)
    {
        ParamType = Whole(0);
        MpChangeValue = ParamType == 1 ? Long(1) : 0;
        MpChangePercent = ParamType == 1 ? 0 : Plain(1);
    }

    protected override void Fill(EffMpChange effect)
    {
        effect.ParamType = ParamType;
        effect.MpChangeValue = MpChangeValue;
        effect.MpChangePercent = MpChangePercent;
    }
}
