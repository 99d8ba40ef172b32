using static BattleDef;

// Kinds that look for effects. A row of the battle's tunables lists them.
internal ref partial struct TargetChoice
{
    /// <summary>The fighter with the most stacks of the listed effects comes first.</summary>
    private void TakeMostStacks()
    {
        TakeTaunter();
        if (_count <= 0 || !TryReadEffects())
            return;

        var found = Scene.Pool.Create<FighterList>();
        for (var i = 0; i < _all.Count; i++)
        {
            var fighter = _all[i];
            if (!IsInMainPass(fighter) || fighter.IsDie || fighter.TeamType != Side || CountStacks(fighter) is not (>= 1 and var stacks) || !IsAdmitted(fighter, _rule.Admission))
                continue;
            fighter.SkillFilterTempCount = stacks;
            found.Add(fighter);
        }
        SortByStacks(found.lst);
        for (var i = 0; i < found.Count && _count > 0; i++, _count--)
            _output.Add(found[i]);
        Scene.Pool.Release(found);
        TakeDeferred();
    }

    private bool TryReadEffects()
    {
        _effects = ConfigManager.Instance.GetConfigFromDic<battle_define_cfg>(_condition)?.GetParams();
        return _effects != null;
    }

    private readonly int CountStacks(Fighter fighter)
    {
        var stacks = 0;
        foreach (var effect in _effects ?? [])
        {
            stacks += _rule.ByEffectKind
                ? EffectSys.GetAppointEffectTypeOverlayCount(fighter, (ESkillEffectType)effect)
                : EffectSys.GetAppointEffectOverlayCount(fighter, effect);
        }
        return stacks;
    }

    private readonly bool HasEffect(Fighter fighter)
    {
        foreach (var effect in _effects ?? [])
        {
            if (_rule.ByEffectKind ? EffectSys.HasAppointEffectType(fighter, (ESkillEffectType)effect) : EffectSys.HasAppointEffectId(fighter, effect))
                return true;
        }
        return false;
    }
}
