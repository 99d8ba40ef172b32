/// <summary>The last parameter is an amount or a share, as the second says.</summary>
public sealed class EffStealMpCfg : EffectCfg<EffStealMp>
{
    public readonly int StealType;
    public readonly int ParamType;
    public readonly long StealValue;
    public readonly double StealPercent;

    public EffStealMpCfg(battle_effect_cfg row) : base(row, 3)
    {
        StealType = Whole(0);
        ParamType = Whole(1);
        // With ParamType 1, a third parameter of 300 becomes StealValue and StealPercent is 0.
        // With any other type StealValue is 0 and the number goes to StealPercent, so the two are
        // never both in use.
        StealValue = ParamType == 1 ? Long(2) : 0;
        StealPercent = ParamType == 1 ? 0 : Plain(2);
    }

    protected override void Fill(EffStealMp effect)
    {
        effect.StealType = StealType;
        effect.ParamType = ParamType;
        effect.StealValue = StealValue;
        effect.StealPercent = StealPercent;
    }
}
