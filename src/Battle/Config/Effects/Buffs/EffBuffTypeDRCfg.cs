/// <summary>
/// Loads a rate from parameter 0 and the immune states from parameter 1 on for an EffBuffTypeDR.
/// </summary>
public sealed class EffBuffTypeDRCfg : EffectCfg<EffBuffTypeDR>
{
    public readonly double Rate;
    public readonly long[] ImmuneState;

    public EffBuffTypeDRCfg(battle_effect_cfg row) : base(row, 1)
    {
        Rate = Plain(0);
        ImmuneState = LongsFrom(1);
    }

    protected override void Fill(EffBuffTypeDR effect)
    {
        effect.Rate = Rate;
        effect.ImmuneState = ImmuneState;
    }
}
