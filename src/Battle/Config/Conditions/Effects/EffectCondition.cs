/// <summary>Asks about effects, if wanted only about those that the asking fighter has applied itself.</summary>
public abstract class EffectCondition(battle_trigger_condition_cfg row, int needs) : CountingCondition(row, needs)
{
    public readonly bool IsSelf = Param(row, 0) == 1;

    protected bool IsAuthorWanted(in EffectFacts effect, in CheckContext context) => !IsSelf || effect.AuthorUid == context.Self.Uid;

    protected static int[] ShortParamsFrom(battle_trigger_condition_cfg row, int start) => Array.ConvertAll(ParamsFrom(row, start), id => (int)id);

    /// <summary>The newest record of an effect that was replaced.</summary>
    protected static EffectFacts? LastReplaced(Fighter f, long key) =>
        f.OverLayClearBuffDatas.TryGetValue(key, out var records) && records.Count > 0 ? new EffectFacts(records[records.Count - 1]) : null;
}
