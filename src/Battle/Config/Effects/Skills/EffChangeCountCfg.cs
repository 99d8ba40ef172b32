/// <summary>
/// Reads a count change, an over-limit switch and optional buff ids for the effect.
/// </summary>
public sealed class EffChangeCountCfg : EffectCfg<EffChangeCount>
{
    public readonly int ChangeNum;
    public readonly bool IsOverLimit;
    public readonly long[]? BuffIds;

    public EffChangeCountCfg(battle_effect_cfg row) : base(row, 2)
    {
        ChangeNum = Whole(0);
        // Compared as a double; only a value equal to 1 switches it on.
        IsOverLimit = BattleUtils.EqualDouble(Plain(1), 1);
        // Null when the row stops after two parameters.
        BuffIds = ParamCount > 2 ? LongsFrom(2) : null;
    }

    protected override void Fill(EffChangeCount effect)
    {
        effect.ChangeNum = ChangeNum;
        effect.IsOverLimit = IsOverLimit;
        effect.BuffIds = BuffIds;
    }
}
