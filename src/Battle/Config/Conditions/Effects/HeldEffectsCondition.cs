/// <summary>Who holds so many effects of some sort.</summary>
public abstract class HeldEffectsCondition(battle_trigger_condition_cfg row, int needs) : EffectCondition(row, needs)
{
    /// <summary>
    /// Off only when the second parameter is 1.
    /// </summary>
    public readonly bool CalLastAddBuff = Param(row, 1) != 1;
    public readonly long MinNum = Param(row, 2);
    /// <summary>
    /// Reads as 0 when missing, which then admits only fighters without a match.
    /// </summary>
    public readonly long MaxNum = Param(row, 3);

    protected override bool IsMet(Fighter f, in CheckContext context)
    {
        var lastKey = context.Added?.LastAddEffectUid ?? f.LastAddEffectUid;
        var effects = f.Effect.AllEffects.Values;
        var count = 0;
        for (var i = 0; i < effects.Count; i++)
        {
            // With CalLastAddBuff off, the effect just added is judged by what it replaced, and is
            // not counted if there is no such record.
            var subject = CalLastAddBuff || lastKey != effects[i].Sid ? new EffectFacts(effects[i]) : LastReplaced(f, effects[i].Sid);
            if (subject is { } facts && IsAuthorWanted(facts, context) && Matches(facts)) count++;
        }
        // Both ends belong to the range.
        return count >= MinNum && count <= MaxNum;
    }

    protected abstract bool Matches(in EffectFacts effect);
}
