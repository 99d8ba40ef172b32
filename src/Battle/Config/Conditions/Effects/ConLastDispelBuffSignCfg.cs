/// <summary>
/// Met when the last dispelled effect shows a sign listed from the second parameter on.
/// </summary>
public sealed class ConLastDispelBuffSignCfg(battle_trigger_condition_cfg row) : LastDispelledCondition(row)
{
    public readonly long[] BuffType = ParamsFrom(row, 1);

    protected override bool Matches(in EffectFacts effect) => effect.HasSign(BuffType);
}
