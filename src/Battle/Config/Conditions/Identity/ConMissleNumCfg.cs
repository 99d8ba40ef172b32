/// <summary>Counts missiles in place of fighters.</summary>
public sealed class ConMissleNumCfg(battle_trigger_condition_cfg row) : CountingCondition(row, 1)
{
    public readonly long[] MissleSids = row.Params;

    /// <summary>
    /// The range applies to the sum over all selected fighters and ids: two fighters with 2 and 3
    /// missiles give 5.
    /// </summary>
    public override bool Check(SceneObject self, SkillData sk, SkillData? srcSk, TriggerArgData? triggerArgData)
    {
        if (sk.lstConditionFighter.Count == 0) return false;

        var missiles = 0;
        foreach (var fighter in sk.lstConditionFighter)
        {
            // An id listed twice is counted twice.
            foreach (var sid in MissleSids) missiles += fighter.Effect.GetMissleCount(sid);
        }
        return IsInRange(missiles);
    }
}
