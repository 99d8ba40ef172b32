/// <summary>
/// Counts a fighter's effects that share a custom id with the parameters from the fifth on.
/// </summary>
public sealed class ConOwnCustomIdCfg(battle_trigger_condition_cfg row) : HeldEffectsCondition(row, 4)
{
    public readonly int[] CustomIdArr = ShortParamsFrom(row, 4);

    protected override bool Matches(in EffectFacts effect) => effect.HasCustomId(CustomIdArr);
}
