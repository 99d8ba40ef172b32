using static BattleDef;

public abstract partial class SceneObject
{
    private const double FarAway = 99999;

    /// <summary>Who is engaged with it, by distance at the moment of joining. Not sorted again as fighters move.</summary>
    public readonly List<Fighter> EnmityLst = [];

    public Fighter? Enemy;
    public Fighter? EnemyPrev;

    /// <summary>Within this distance the enemy is never changed; every search sets it anew.</summary>
    public double EnimityWarningDistance;

    /// <summary>Within this distance the enemy may stay.</summary>
    public double minAttackDis = 1;

    private readonly Comparison<Fighter> byDistance;

    public bool IsSameEnemy => ReferenceEquals(Enemy, EnemyPrev);

    public bool AddEnmityList(Fighter? attacker)
    {
        if (attacker is null or VirtualFighter || this is VirtualFighter || ReferenceEquals(attacker, this) || attacker.Data == null)
            return false;
        if (attacker.IsDie || attacker.Data[EFightProp.Hp] <= 0 || EnmityLst.Contains(attacker)) return false;

        EnmityLst.Add(attacker);
        QVUtils.BubbleSort(EnmityLst, byDistance);
        return true;
    }

    /// <summary>Who helps it becomes an enemy of everyone who is attacking it.</summary>
    public bool AddAssistEnmityList(Fighter? assister)
    {
        if (assister == null || ReferenceEquals(assister, this)) return false;

        for (var i = 0; i < EnmityLst.Count; i++)
        {
            var attacker = EnmityLst[i];
            if (!ReferenceEquals(attacker.Enemy, this)) continue;
            attacker.AddEnmityList(assister);
            assister.AddEnmityList(attacker);
        }
        return true;
    }

    public bool DelEnmityList(Fighter? attacker)
    {
        if (attacker == null) return false;

        EnmityLst.Remove(attacker);
        return true;
    }

    /// <summary>Never a fighter that only marks a place.</summary>
    public bool checkCanAttack(Fighter? target) => target is { Data: not null } && !ReferenceEquals(target, this) && target.TeamType != TeamType
        && target.Data[EFightProp.Hp] >= 1 && CheckCanBeDoSkill(target);

    /// <summary>Whether a skill may still reach the target.</summary>
    public bool CheckCanBeDoSkill(Fighter? target) =>
        target is { IsDie: false } && !target.HasState(EFightState.Disappear, EFightState.CannotBeSelected);

    /// <summary>
    /// Whom it fights next: the present enemy if near enough, else somebody engaged with it, else the nearest opponent of
    /// the whole field. The distance has no effect.
    /// </summary>
    public Fighter? FindEnemy(double distance)
    {
        var warning = (((Fighter)this).Data.BaseCfg?.NeedFindNewEnemyDis ?? 0) * GlobalScale;
        EnimityWarningDistance = warning;
        if (Enemy == null) return FindEnemyOnField();

        var gap = GetAttackDistanceQ(Enemy);
        var isInReach = checkCanAttack(Enemy) && BattleUtils.LessEqual(gap, minAttackDis);
        if (isInReach && BattleUtils.LessEqual(gap, warning)) return Enemy;

        Fighter? first = null;
        Fighter? nearest = null;
        var best = FarAway;
        for (var i = 0; i < EnmityLst.Count; i++)
        {
            var fighter = EnmityLst[i];
            if (!checkCanAttack(fighter)) continue;
            first ??= fighter;
            if (!isInReach) break;
            var other = GetAttackDistanceQ(fighter);
            if (!BattleUtils.LessEqual(other, warning) || !BattleUtils.Greater(best, other)) continue;
            best = other;
            nearest = fighter;
        }
        if (nearest != null) return nearest;
        return first != null && BattleUtils.LessEqual(GetAttackDistanceQ(first), minAttackDis) ? first : FindEnemyOnField();
    }

    private Fighter? FindEnemyOnField()
    {
        if (Scene?.Battle is not { Defenders.AllFighters: { } defenders, Attackers.AllFighters: { } attackers }) return null;

        var fighters = Scene.Pool.Create<FighterList>();
        if (TeamType == ETeamType.Defender) fighters.AddRange(attackers);
        else if (TeamType == ETeamType.Attacker) fighters.AddRange(defenders);
        QVUtils.BubbleSort(fighters.lst, byDistance);

        Fighter? enemy = null;
        for (var i = 0; i < fighters.Count && enemy == null; i++)
        {
            if (checkCanAttack(fighters[i])) enemy = fighters[i];
        }
        Scene.Pool.Release(fighters);
        return enemy;
    }

    /// <summary>The nearest first, the dead last.</summary>
    private int CompareDistance(Fighter? x, Fighter? y)
    {
        if (x == null || x.IsDie) return 1;
        if (y == null || y.IsDie) return -1;

        var (distanceX, distanceY) = (GetAttackDistanceQ(x), GetAttackDistanceQ(y));
        return BattleUtils.Greater(distanceX, distanceY) ? 1 : BattleUtils.Less(distanceX, distanceY) ? -1 : 0;
    }
}
