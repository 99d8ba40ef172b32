/// <summary>
/// Met when the last dispelled effect's id is listed from the second parameter on.
/// </summary>
public sealed class ConLastDispelBuffidCfg(battle_trigger_condition_cfg row) : LastDispelledCondition(row)
{
    public readonly long[] Buffid = ParamsFrom(row, 1);

    protected override bool Matches(in EffectFacts effect) => Array.IndexOf(Buffid, effect.Id) >= 0;
}
