/// <summary>
/// Loads the steal type, four percents and the property types for an EffStealAttribute. Fill also
/// sets up the arrays in which the effect has one place per property.
/// </summary>
public sealed class EffStealAttributeCfg : EffectCfg<EffStealAttribute>
{
    public readonly int StealType;
    public readonly double Percent;
    public readonly double LimitPercent;
    public readonly double ReservePercent;
    public readonly double LimitReservePercent;
    public readonly int[] PropsType;

    public EffStealAttributeCfg(battle_effect_cfg row) : base(row, 6)
    {
        StealType = Whole(0);
        Percent = Plain(1);
        LimitPercent = Plain(2);
        ReservePercent = Plain(3);
        LimitReservePercent = Plain(4);
        PropsType = WholesFrom(5);
    }

    protected override void Fill(EffStealAttribute effect)
    {
        effect.StealType = StealType;
        effect.Percent = Percent;
        effect.LimitPercent = LimitPercent;
        effect.ReservePercent = ReservePercent;
        effect.LimitReservePercent = LimitReservePercent;
        effect.PropsType = PropsType;
        // Made anew at each fill, so effects do not share these values as they share PropsType;
        // parameters 5 to 7 give three zeros in each array.
        effect.LimitValue = new long[PropsType.Length];
        effect.LimitReserveValue = new long[PropsType.Length];
        effect.CurReserveValue = new long[PropsType.Length];
    }
}
