/// <summary>
/// Loads a percent from parameter 0 and property types from parameter 1 on, then hands both to an
/// EffGiveAttribute.
/// </summary>
public sealed class EffGiveAttributeCfg : EffectCfg<EffGiveAttribute>
{
    public readonly double Percent;
    public readonly int[] PropsType;

    public EffGiveAttributeCfg(battle_effect_cfg row) : base(row, 2)
    {
        Percent = Plain(0);
        PropsType = WholesFrom(1);
    }

    protected override void Fill(EffGiveAttribute effect)
    {
        effect.Percent = Percent;
        effect.PropsType = PropsType;
    }
}
