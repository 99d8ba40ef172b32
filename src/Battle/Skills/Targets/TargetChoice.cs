using static BattleDef;

/// <summary>
/// Evaluates target steps one after another. Each appends to the output and sorts the battle's own list of fighters, whose
/// new order stays. What is drawn, and when, is part of the replay.
/// </summary>
internal ref partial struct TargetChoice
{
    /// <summary>There are as many formation kinds, so no sound chain of fallbacks is longer.</summary>
    private const int MostFallbacks = 100;

    private readonly List<Fighter> _all;
    private readonly SceneObject _self;
    private readonly SkillData _data;
    private readonly List<Fighter>? _points;
    private readonly List<Fighter> _output;
    private readonly ETeamType _selfType;
    private readonly Fighter? _taunter;

    /// <summary>A condition asks: it knows no points and admits more in two cases.</summary>
    private readonly bool _isCondition;

    private readonly Fighter? _previousHit;
    private readonly Fighter? _currentHit;

    /// <summary>Distances count from here: a chained missile goes on from whom it has reached.</summary>
    private readonly SceneObject _origin;

    private ETeamType _temptSide;
    private int _fallbacks;

    // The running step.
    private TargetRule _rule = null!; // set by each step
    private int _count;
    private long _condition;
    private long _selfOrder;
    private long[]? _effects;

    public TargetChoice(List<Fighter> all, SceneObject self, SkillData data, List<Fighter>? points, List<Fighter> output, ETeamType selfType,
        Fighter? taunter, long[]? props, ETeamType temptSide, bool isCondition)
    {
        _all = all;
        _self = self;
        _data = data;
        _points = points;
        _output = output;
        _selfType = selfType == ETeamType.None ? self.TeamType : selfType;
        _taunter = taunter;
        _temptSide = temptSide;
        _isCondition = isCondition;

        props ??= data.NowProps;
        var current = self.Scene.GetSceneObject(props[(int)EFightProp.MissleCurHit]) as Fighter;
        _previousHit = Listed(self.Scene.GetSceneObject(props[(int)EFightProp.MisslePrevHit]) as Fighter);
        _currentHit = Listed(current);
        _origin = current ?? self;
    }

    private readonly BattleScene Scene => _self.Scene;

    private readonly bool IsFlipped => _temptSide != ETeamType.None && _temptSide != _selfType;

    private readonly ETeamType Side => _rule.IsEnemy ? Opponent(_selfType) : _selfType;

    /// <summary>Without any step the caster's enemy is the target.</summary>
    public readonly void LockEnemy()
    {
        if (_self.Enemy is not { } enemy)
            return;
        if (_taunter != null)
            Add(_taunter, Admission.Standard);
        else if (!enemy.IsDie)
            Add(enemy, Admission.Standard);
    }

    /// <summary>Called before the first step.</summary>
    public readonly void Begin(ETargetType first)
    {
        if (_points is not { Count: > 0 } && _output is not { Count: > 0 })
            _data.isVirtualOne = SkillData.isVirtualType(first);
    }

    /// <summary>False ends the choice: a point that the skill already has was enough.</summary>
    public bool Step(ETargetType kind, long param, long condition, long selfOrder)
    {
        _rule = TargetKinds.Of(kind);
        _count = (int)Math.Clamp(param, 1, SkillData.iMaxTarget);
        _condition = condition;
        _selfOrder = selfOrder;
        if (IsFlipped && _rule.Mirror is { } mirror)
        {
            Nested(mirror, _count, condition, 2, ETeamType.None);
            return true;
        }

        switch (_rule.Family)
        {
            case TargetFamily.Lock: Lock(); break;
            case TargetFamily.Point: return ChoosePoint(kind);
            case TargetFamily.WholeSide: TakeSide(); break;
            case TargetFamily.Random or TargetFamily.Sorted or TargetFamily.WithoutEffect or TargetFamily.WithAttribute: TakeBest(); break;
            case TargetFamily.WithEffect: TakeMostStacks(); break;
            case TargetFamily.StoredUid: TakeStored(kind); break;
            case TargetFamily.Relation: TakeRelation(kind); break;
            case TargetFamily.TriggerOrder: TakeInOrder(); break;
            case TargetFamily.Formation: TakeFormation(kind); break;
        }
        return true;
    }

    private static ETeamType Opponent(ETeamType side) => side == ETeamType.Attacker ? ETeamType.Defender : ETeamType.Attacker;

    private readonly Fighter? Listed(Fighter? fighter) => fighter != null && _all.Contains(fighter) ? fighter : null;

    /// <summary>Another step in the place of this one, over the same lists.</summary>
    private readonly void Nested(ETargetType kind, long count, long condition, long selfOrder, ETeamType temptSide)
    {
        var nested = this;
        nested._temptSide = temptSide;
        nested.Begin(kind);
        nested.Step(kind, count, condition, selfOrder);
    }

    private readonly bool IsAdmitted(Fighter fighter, Admission admission) => admission switch
    {
        Admission.Standard => SkillData.CanAddFighter(_output, fighter, _self),
        Admission.Select => SkillData.CanAddFighterSelect(_output, fighter, _self),
        Admission.AnyState => SkillData.CanAddFighterWithoutVirtual(_output, fighter, _self),
        _ => !_output.Contains(fighter),
    };

    private readonly bool Add(Fighter fighter, Admission admission)
    {
        if (!IsAdmitted(fighter, admission))
            return false;
        _output.Add(fighter);
        return true;
    }

    private readonly void Lock()
    {
        if (_taunter != null)
            Add(_taunter, Admission.Standard);
        else if (_self.Enemy is { IsDie: false } enemy)
            Add(enemy, Admission.Standard);
    }

    /// <summary>Takes everybody who qualifies, whatever the count.</summary>
    private readonly void TakeSide()
    {
        for (var i = 0; i < _all.Count; i++)
        {
            var fighter = _all[i];
            if (fighter is not { IsDie: false } || fighter.TeamType != Side || _rule.Test?.Invoke(fighter) == false)
                continue;
            if (!_rule.IsEnemy && _selfOrder == 2 && ReferenceEquals(fighter, _self))
                continue;
            Add(fighter, _rule.Admission);
        }
    }

    private void TakeBest()
    {
        TakeTaunter();
        if (_count <= 0 || _all.Count == 0)
            return;

        var start = 0;
        if (_rule.Family == TargetFamily.Random)
            start = Scene.Random.randomValue(0, _all.Count);
        else
            Sort(_all, _rule.Order);
        if (_rule.Family == TargetFamily.WithoutEffect && !TryReadEffects())
            return;

        for (var i = 0; i < _all.Count && _count > 0; i++)
        {
            var fighter = _all[(start + i) % _all.Count];
            if (IsInMainPass(fighter))
                Take(fighter);
        }
        TakeDeferred();
    }

    /// <summary>A taunter comes first among the enemies. Some kinds look for their whole number besides.</summary>
    private void TakeTaunter()
    {
        var isFree = _rule.Admission == Admission.Anybody || !_rule.IsEnemy;
        if (!isFree && _taunter != null && Add(_taunter, Admission.Standard) && _rule.CountsTaunter)
            _count--;
    }

    private readonly bool IsInMainPass(Fighter? fighter) =>
        fighter != null && !ReferenceEquals(fighter, _previousHit) && !ReferenceEquals(fighter, _currentHit)
        && (_rule.IsEnemy || _selfOrder == 0 || !ReferenceEquals(fighter, _self));

    /// <summary>Those who have been hit already, and the caster, come after all others.</summary>
    private void TakeDeferred()
    {
        if (_rule.IsEnemy)
        {
            Take(_previousHit);
            Take(_currentHit);
            return;
        }
        if (!ReferenceEquals(_previousHit, _self))
            Take(_previousHit);
        if (_selfOrder != 2)
            Take(Listed(_self as Fighter));
        if (!ReferenceEquals(_currentHit, _self))
            Take(_currentHit);
    }

    private void Take(Fighter? fighter)
    {
        if (_count > 0 && fighter is { IsDie: false } && fighter.TeamType == Side && Qualifies(fighter) && Add(fighter, _rule.Admission))
            _count--;
    }

    private readonly bool Qualifies(Fighter fighter) => _rule.Family switch
    {
        TargetFamily.WithAttribute => fighter.Data != null && _rule.Attribute!(fighter.Data) == _condition, // all of the family have one
        TargetFamily.WithEffect => HasEffect(fighter),
        TargetFamily.WithoutEffect => !HasEffect(fighter),
        _ => true,
    };

    private readonly void TakeStored(ETargetType kind)
    {
        if (_data.NowProps is not { } props || Scene.GetSceneObject(props[(int)_rule.Prop]) is not Fighter { IsDie: false } fighter)
            return;
        if (_rule.Prop == EFightProp.LastTrigger && _selfOrder == 2 && ReferenceEquals(fighter, _self))
            return;
        Add(fighter, _isCondition && kind == ETargetType.LastTrigger ? Admission.Select : _rule.Admission);
    }

    private readonly void TakeInOrder()
    {
        var left = _count;
        for (var i = 0; i < _all.Count && left > 0; i++)
        {
            if (_all[i] is { IsDie: false } fighter && Add(fighter, _rule.Admission))
                left--;
        }
    }
}
