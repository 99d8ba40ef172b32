using static BattleDef;

/// <summary>
/// Evaluates target steps one after another. Each appends to the output and sorts the battle's own list of fighters, whose
/// new order stays. What is drawn, and when, is part of the replay.
/// </summary>
internal ref partial struct TargetChoice
{
    /// <summary>There are as many formation kinds, so no sound chain of fallbacks is longer.</summary>
    private const int MostFallbacks = 100;

    private readonly List<Fighter> all;
    private readonly SceneObject self;
    private readonly SkillData data;
    private readonly List<Fighter>? points;
    private readonly List<Fighter> output;
    private readonly ETeamType selfType;
    private readonly Fighter? taunter;

    /// <summary>A condition asks: it knows no points and admits more in two cases.</summary>
    private readonly bool isCondition;

    private readonly Fighter? previousHit;
    private readonly Fighter? currentHit;

    /// <summary>Distances count from here: a chained missile goes on from whom it has reached.</summary>
    private readonly SceneObject origin;

    private ETeamType temptSide;
    private int fallbacks;

    // The running step.
    private TargetRule rule = null!; // set by each step
    private int count;
    private long condition;
    private long selfOrder;
    private long[]? effects;

    public TargetChoice(List<Fighter> all, SceneObject self, SkillData data, List<Fighter>? points, List<Fighter> output, ETeamType selfType,
        Fighter? taunter, long[]? props, ETeamType temptSide, bool isCondition)
    {
        this.all = all;
        this.self = self;
        this.data = data;
        this.points = points;
        this.output = output;
        this.selfType = selfType == ETeamType.None ? self.TeamType : selfType;
        this.taunter = taunter;
        this.temptSide = temptSide;
        this.isCondition = isCondition;

        props ??= data.NowProps;
        var current = self.Scene.GetSceneObject(props[(int)EFightProp.MissleCurHit]) as Fighter;
        previousHit = Listed(self.Scene.GetSceneObject(props[(int)EFightProp.MisslePrevHit]) as Fighter);
        currentHit = Listed(current);
        origin = current ?? self;
    }

    private readonly BattleScene Scene => self.Scene;

    private readonly bool IsFlipped => temptSide != ETeamType.None && temptSide != selfType;

    private readonly ETeamType Side => rule.IsEnemy ? Opponent(selfType) : selfType;

    /// <summary>Without any step the caster's enemy is the target.</summary>
    public readonly void LockEnemy()
    {
        if (self.Enemy is not { } enemy) return;
        if (taunter != null) Add(taunter, Admission.Standard);
        else if (!enemy.IsDie) Add(enemy, Admission.Standard);
    }

    /// <summary>Called before the first step.</summary>
    public readonly void Begin(ETargetType first)
    {
        if (points is not { Count: > 0 } && output is not { Count: > 0 }) data.isVirtualOne = SkillData.isVirtualType(first);
    }

    /// <summary>False ends the choice: a point that the skill already has was enough.</summary>
    public bool Step(ETargetType kind, long param, long condition, long selfOrder)
    {
        rule = TargetKinds.Of(kind);
        count = (int)Math.Clamp(param, 1, SkillData.iMaxTarget);
        this.condition = condition;
        this.selfOrder = selfOrder;
        if (IsFlipped && rule.Mirror is { } mirror)
        {
            Nested(mirror, count, condition, 2, ETeamType.None);
            return true;
        }

        switch (rule.Family)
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

    private readonly Fighter? Listed(Fighter? fighter) => fighter != null && all.Contains(fighter) ? fighter : null;

    /// <summary>Another step in the place of this one, over the same lists.</summary>
    private readonly void Nested(ETargetType kind, long count, long condition, long selfOrder, ETeamType temptSide)
    {
        var nested = this;
        nested.temptSide = temptSide;
        nested.Begin(kind);
        nested.Step(kind, count, condition, selfOrder);
    }

    private readonly bool IsAdmitted(Fighter fighter, Admission admission) => admission switch
    {
        Admission.Standard => SkillData.CanAddFighter(output, fighter, self),
        Admission.Select => SkillData.CanAddFighterSelect(output, fighter, self),
        Admission.AnyState => SkillData.CanAddFighterWithoutVirtual(output, fighter, self),
        _ => !output.Contains(fighter),
    };

    private readonly bool Add(Fighter fighter, Admission admission)
    {
        if (!IsAdmitted(fighter, admission) || (isCondition && fighter.TeamType == ETeamType.Point)) return false;
        output.Add(fighter);
        return true;
    }

    private readonly void Lock()
    {
        if (taunter != null) Add(taunter, Admission.Standard);
        else if (self.Enemy is { IsDie: false } enemy) Add(enemy, Admission.Standard);
    }

    /// <summary>Takes everybody who qualifies, whatever the count.</summary>
    private readonly void TakeSide()
    {
        for (var i = 0; i < all.Count; i++)
        {
            var fighter = all[i];
            if (fighter is not { IsDie: false } || fighter.TeamType != Side || rule.Test?.Invoke(fighter) == false) continue;
            if (!rule.IsEnemy && selfOrder == 2 && ReferenceEquals(fighter, self)) continue;
            Add(fighter, rule.Admission);
        }
    }

    private void TakeBest()
    {
        TakeTaunter();
        if (count <= 0 || all.Count == 0) return;

        var start = 0;
        if (rule.Family == TargetFamily.Random) start = Scene.Random.randomValue(0, all.Count);
        else Sort(all, rule.Order);
        if (rule.Family == TargetFamily.WithoutEffect && !TryReadEffects()) return;

        for (var i = 0; i < all.Count && count > 0; i++)
        {
            var fighter = all[(start + i) % all.Count];
            if (IsInMainPass(fighter)) Take(fighter);
        }
        TakeDeferred();
    }

    /// <summary>A taunter comes first among the enemies. Some kinds look for their whole number besides.</summary>
    private void TakeTaunter()
    {
        var isFree = rule.Admission == Admission.Anybody || !rule.IsEnemy;
        if (!isFree && taunter != null && Add(taunter, Admission.Standard) && rule.CountsTaunter) count--;
    }

    private readonly bool IsInMainPass(Fighter? fighter) =>
        fighter != null && !ReferenceEquals(fighter, previousHit) && !ReferenceEquals(fighter, currentHit)
        && (rule.IsEnemy || selfOrder == 0 || !ReferenceEquals(fighter, self));

    /// <summary>Those who have been hit already, and the caster, come after all others.</summary>
    private void TakeDeferred()
    {
        if (rule.IsEnemy)
        {
            Take(previousHit);
            Take(currentHit);
            return;
        }
        if (!ReferenceEquals(previousHit, self)) Take(previousHit);
        if (selfOrder != 2) Take(Listed(self as Fighter));
        if (!ReferenceEquals(currentHit, self)) Take(currentHit);
    }

    private void Take(Fighter? fighter)
    {
        if (count > 0 && fighter is { IsDie: false } && fighter.TeamType == Side && Qualifies(fighter) && Add(fighter, rule.Admission))
            count--;
    }

    private readonly bool Qualifies(Fighter fighter) => rule.Family switch
    {
        TargetFamily.WithAttribute => fighter.Data != null && rule.Attribute!(fighter.Data) == condition, // all of the family have one
        TargetFamily.WithEffect => HasEffect(fighter),
        TargetFamily.WithoutEffect => !HasEffect(fighter),
        _ => true,
    };

    private readonly void TakeStored(ETargetType kind)
    {
        if (data.NowProps is not { } props || Scene.GetSceneObject(props[(int)rule.Prop]) is not Fighter { IsDie: false } fighter) return;
        if (rule.Prop == EFightProp.LastTrigger && selfOrder == 2 && ReferenceEquals(fighter, self)) return;
        Add(fighter, isCondition && kind == ETargetType.LastTrigger ? Admission.Select : rule.Admission);
    }

    private readonly void TakeInOrder()
    {
        var left = count;
        for (var i = 0; i < all.Count && left > 0; i++)
        {
            if (all[i] is { IsDie: false } fighter && Add(fighter, rule.Admission)) left--;
        }
    }
}
