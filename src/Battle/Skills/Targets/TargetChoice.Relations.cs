using static BattleDef;

// The caster and those around it, and the fighters of certain places in the formation.
internal ref partial struct TargetChoice
{
    private void TakeRelation(ETargetType kind)
    {
        var self = _self as Fighter;
        switch (kind)
        {
            case ETargetType.Own:
                AddLiving(self);
                break;
            case ETargetType.OwnCanDie:
                if (self != null)
                    Add(self, Admission.Anybody);
                break;
            case ETargetType.OwnOrGhost:
                AddLiving(_self.Ghost is { IsDie: false } ghost ? ghost : _self.Master);
                break;
            case ETargetType.ManulTarget:
                AddLiving(Scene.GetSceneObject(_data.TargetUid) as Fighter);
                break;
            case ETargetType.OwnSummoner:
                if (Listed(_self.Summoner) is { IsDie: false } summoner)
                    Add(summoner, _isCondition ? Admission.AnyState : Admission.Anybody);
                break;
            case ETargetType.OwnSlaves:
                for (var i = 0; i < _all.Count; i++)
                {
                    if (!ReferenceEquals(_all[i], _previousHit) && !ReferenceEquals(_all[i], _currentHit))
                        TakeSlave(_all[i]);
                }
                TakeSlave(_previousHit);
                TakeSlave(_currentHit);
                break;
        }
    }

    private readonly void AddLiving(Fighter? fighter)
    {
        if (fighter is { IsDie: false })
            Add(fighter, Admission.Anybody);
    }

    private void TakeSlave(Fighter? fighter)
    {
        if (_count > 0 && fighter is { IsDie: false } && ReferenceEquals(fighter.Summoner, _self) && Add(fighter, Admission.Anybody))
            _count--;
    }

    /// <summary>The caster's place chooses a pattern of places: positive ones of the own side, negative ones of the enemies.</summary>
    private void TakeFormation(ETargetType kind)
    {
        if (_taunter != null && !IsFlipped && Add(_taunter, Admission.Standard))
            _count--;
        if (_self.PosIndex == 0 || FindPattern(kind) is not { } pattern)
            return;

        var own = _temptSide != ETeamType.None ? _temptSide : _selfType;
        foreach (var place in pattern.GetTargetPos())
        {
            if (_count <= 0)
                return;
            TakePlace(place, place >= 1 ? own : Opponent(own));
        }

        var spare = pattern.GetSpareType();
        if (_count <= 0 || spare == -1 || _fallbacks >= MostFallbacks)
            return;
        _fallbacks++;
        Nested((ETargetType)spare, _count, 0, 0, _temptSide);
    }

    private readonly battle_define_cfg? FindPattern(ETargetType kind)
    {
        var id = ConfigManager.Instance.GetConfigFromDic<battle_define_cfg>((long)kind)?.GetType(_self.PosIndex) ?? -1;
        return id == -1 ? null : ConfigManager.Instance.GetConfigFromDic<battle_define_cfg>(id);
    }

    private void TakePlace(int place, ETeamType side)
    {
        for (var i = 0; i < _all.Count && _count > 0; i++)
        {
            if (_all[i] is not { IsDie: false } fighter || fighter.TeamType != side || fighter.PosIndex != Math.Abs(place))
                continue;
            if ((_selfOrder != 2 || !ReferenceEquals(fighter, _self)) && Add(fighter, Admission.Standard))
                _count--;
        }
    }
}
