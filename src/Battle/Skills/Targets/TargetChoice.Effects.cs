/*
 * Picks fighters by the effects they carry, listed in a config row that the step's condition
 * points to. TakeMostStacks loads that row with TryReadEffects, ranks the carriers by CountStacks
 * and lets TakeDeferred finish. HasEffect answers the yes-or-no question for Qualifies, so effects
 * has to be read before either of them runs.
 */
using static BattleDef;

// Kinds that look for effects. A row of the battle's tunables lists them.
internal ref partial struct TargetChoice
{
    /// <summary>The fighter with the most stacks of the listed effects comes first.</summary>
    private void TakeMostStacks()
    {
        TakeTaunter();
        if (count <= 0 || !TryReadEffects()) return;

        var found = Scene.Pool.Create<FighterList>();
        for (var i = 0; i < all.Count; i++)
        {
            var fighter = all[i];
            if (!IsInMainPass(fighter) || fighter.IsDie || fighter.TeamType != Side || CountStacks(fighter) is not (>= 1 and var stacks) || !IsAdmitted(fighter, rule.Admission))
                continue;
            // The count is parked on the fighter because SortByStacks reads it from there, so it
            // has to be set before the sort.
            fighter.SkillFilterTempCount = stacks;
            found.Add(fighter);
        }
        SortByStacks(found.lst);
        for (var i = 0; i < found.Count && count > 0; i++, count--) output.Add(found[i]);
        Scene.Pool.Release(found);
        // Those held back fill what is left of count, in a fixed order and not by stacks.
        TakeDeferred();
    }

    private bool TryReadEffects()
    {
        effects = ConfigManager.Instance.GetConfigFromDic<battle_define_cfg>(condition)?.GetParams();
        return effects != null;
    }

    private readonly int CountStacks(Fighter fighter)
    {
        var stacks = 0;
        // Stacks add up over the list: 2 of one effect and 3 of another rank as 5.
        foreach (var effect in effects ?? [])
        {
            stacks += rule.ByEffectKind
                ? EffectSys.GetAppointEffectTypeOverlayCount(fighter, (ESkillEffectType)effect)
                : EffectSys.GetAppointEffectOverlayCount(fighter, effect);
        }
        return stacks;
    }

    private readonly bool HasEffect(Fighter fighter)
    {
        foreach (var effect in effects ?? [])
        {
            if (rule.ByEffectKind ? EffectSys.HasAppointEffectType(fighter, (ESkillEffectType)effect) : EffectSys.HasAppointEffectId(fighter, effect))
                return true;
        }
        return false;
    }
}
