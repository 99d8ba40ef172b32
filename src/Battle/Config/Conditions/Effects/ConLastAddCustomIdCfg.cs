/// <summary>
/// Met when the last added effect shares a custom id with the parameters from the second on.
/// </summary>
public sealed class ConLastAddCustomIdCfg(battle_trigger_condition_cfg row) : LastAddedCondition(row)
{
    public readonly int[] CustomIdArr = ShortParamsFrom(row, 1);

    protected override bool Matches(in EffectFacts effect) => effect.HasCustomId(CustomIdArr);
}
