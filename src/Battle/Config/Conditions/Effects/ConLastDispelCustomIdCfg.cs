/// <summary>
/// Met when the last dispelled effect shares a custom id with the parameters from the second on.
/// </summary>
public sealed class ConLastDispelCustomIdCfg(battle_trigger_condition_cfg row) : LastDispelledCondition(row)
{
    public readonly int[] CustomIdArr = ShortParamsFrom(row, 1);

    protected override bool Matches(in EffectFacts effect) => effect.HasCustomId(CustomIdArr);
}
