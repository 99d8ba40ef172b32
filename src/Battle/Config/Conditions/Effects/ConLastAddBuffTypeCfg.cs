/// <summary>
/// Met when the last added effect's kind is listed from the second parameter on.
/// </summary>
public sealed class ConLastAddBuffTypeCfg(battle_trigger_condition_cfg row) : LastAddedCondition(row)
{
    public readonly long[] BuffType = ParamsFrom(row, 1);

    protected override bool Matches(in EffectFacts effect) => Array.IndexOf(BuffType, (long)effect.Kind) >= 0;
}
