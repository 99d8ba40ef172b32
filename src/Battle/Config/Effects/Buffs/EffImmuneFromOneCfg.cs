/// <summary>
/// Loads a rate, an immune type, a target type and buff ids for an EffImmuneFromOne. The row starts
/// with the rate, and the ids run from parameter 3 on.
/// </summary>
public sealed class EffImmuneFromOneCfg : EffectCfg<EffImmuneFromOne>
{
    public readonly int ImmuneType;
    public readonly int TargetType;
    public readonly int[] BuffIds;
    public readonly double Rate;

    public EffImmuneFromOneCfg(battle_effect_cfg row) : base(row, 3)
    {
        ImmuneType = Whole(1);
        TargetType = Whole(2);
        BuffIds = WholesFrom(3);
        Rate = Plain(0);
    }

    protected override void Fill(EffImmuneFromOne effect)
    {
        effect.ImmuneType = ImmuneType;
        effect.TargetType = TargetType;
        effect.BuffIds = BuffIds;
        effect.Rate = Rate;
    }
}
