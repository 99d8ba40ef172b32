/// <summary>
/// Counts a fighter's effects that show a sign listed from the fifth parameter on.
/// </summary>
public sealed class ConOwnBuffTypeCfg(battle_trigger_condition_cfg row) : HeldEffectsCondition(row, 5)
{
    public readonly long[] BuffType = ParamsFrom(row, 4);

    protected override bool Matches(in EffectFacts effect) => effect.HasSign(BuffType);
}
