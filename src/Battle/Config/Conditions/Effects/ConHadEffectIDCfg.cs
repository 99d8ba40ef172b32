/// <summary>
/// Who holds an effect in a number of stacks. A most of 0 asks for those who do not hold it. The effect that has just been
/// added may be left out of account: what it has replaced counts in its place.
/// </summary>
public sealed class ConHadEffectIDCfg(battle_trigger_condition_cfg row) : EffectCondition(row, 3)
{
    public readonly bool CalLastAddBuff = Param(row, 1) != 1;
    public readonly long EffectSID = Param(row, 2);
    public readonly long MinValue = Param(row, 3);
    public readonly long MaxValue = row.Params.Length > 4 ? row.Params[4] : long.MaxValue;

    protected override bool IsMet(Fighter f, in CheckContext context)
    {
        if (f.Effect.GetEffect(EffectSID) is not { } effect) return HasInstance(f, context);

        var lastKey = context.Added?.LastAddEffectUid ?? f.LastAddEffectUid;
        var subject = CalLastAddBuff || lastKey != EffectSID ? new EffectFacts(effect) : LastReplaced(f, EffectSID);
        return subject is { } facts && IsAuthorWanted(facts, context) ? IsInStacks(facts) : MaxValue < 1;
    }

    /// <summary>Effects that stack as separate instances: one in the range is enough.</summary>
    private bool HasInstance(Fighter f, in CheckContext context)
    {
        var pool = f.Scene.Pool;
        var instances = pool.Create<EffectList>();
        f.Effect.GetAllAloneEffect(instances, EffectSID);
        var isFound = false;
        var isAbsent = MaxValue < 1;
        for (var i = 0; i < instances.Count && !isFound; i++)
        {
            var subject = CalLastAddBuff || f.LastAddEffectid != EffectSID ? new EffectFacts(instances[i]) : LastReplaced(f, f.LastAddEffectid);
            if (subject is not { } facts || !IsAuthorWanted(facts, context)) continue;
            isFound = IsInStacks(facts);
            isAbsent = false;
        }
        pool.Release(instances);
        return isFound || isAbsent;
    }

    private bool IsInStacks(in EffectFacts effect) => effect.Overlays >= MinValue && effect.Overlays <= MaxValue;
}
