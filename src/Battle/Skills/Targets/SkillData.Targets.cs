using static BattleDef;

// Whom a cast aims at.
public sealed partial class SkillData
{
    /// <summary>
    /// Chooses the targets of a cast: fighters into <see cref="lstPositionFighter"/>, points into <see cref="lstVirtualFighter"/>.
    /// </summary>
    /// <param name="self">The caster.</param>
    /// <param name="sk">The skill.</param>
    /// <param name="isAuto">By the steps of an automatic cast.</param>
    /// <param name="setTemptFlag">1: taunt and temptation count. 2: they don't. 0: as decided before.</param>
    /// <param name="isClearVirtualTarget">Forgets the points of an earlier choice.</param>
    public static void AIFilter(SceneObject self, SkillData? sk, bool isAuto, int setTemptFlag, bool isClearVirtualTarget)
    {
        if (sk?.Cfg is not { } cfg) return;
        if (cfg.ReleaseMode != ESkillType3.Parallel2 && sk.Ref >= 1)
        {
            Log.Error($"[SkillData] {sk.Sid} AIFilter {sk.lstVirtualFighter.Count},the same skill is in action.");
            return;
        }

        sk.ChooseSide(self, setTemptFlag);
        if (sk.TargetUid >= 1) sk.TakeFixedTarget(self);
        else sk.Aim(self, cfg, isAuto, isClearVirtualTarget);
        if (sk.Ref == 0) sk.ReturnPoints(self.Scene);
    }

    /// <summary>Appends what each step chooses among the fighters, and sorts their list.</summary>
    public static void AIFilterFighters(List<Fighter> lstAllFighter, SceneObject self, SkillData? data, ETargetType[]? TargetTypes,
        long[]? TargetParams, long[]? TargetCondition, List<Fighter>? lstVirtualFighter, List<Fighter> lstFillterFighter,
        ETeamType selfType, Fighter? tauntFighter, long[]? NowProps, ETeamType temptSelfTeamType, long[]? SelfSort)
    {
        if (data != null)
        {
            Choose(new TargetChoice(lstAllFighter, self, data, lstVirtualFighter, lstFillterFighter, selfType, tauntFighter, NowProps, temptSelfTeamType, false),
                TargetTypes, TargetParams, TargetCondition, SelfSort);
        }
    }

    /// <summary>Who can be seen and selected. A fighter can always select itself.</summary>
    public static bool CanAddFighter(List<Fighter>? lstFighter, Fighter? f, SceneObject trigger) =>
        CanAddFighterSelect(lstFighter, f, trigger) && (!f!.HasState(EFightState.CannotBeSelected) || ReferenceEquals(f, trigger)); // none is refused before

    public static bool CanAddFighterSelect(List<Fighter>? list, Fighter? f, SceneObject trigger) =>
        CanAddFighterWithoutVirtual(list, f, trigger) && !f!.HasState(EFightState.Disappear); // none is refused before

    public static bool CanAddFighterWithoutVirtual(List<Fighter>? list, Fighter? target, SceneObject self) =>
        list != null && target != null && target.UnitType != EUnitType.TeamVirtualFighter && !list.Contains(target);

    /// <summary>Kinds whose targets are points.</summary>
    public static bool isVirtualType(ETargetType type) => TargetKinds.IsPoint(type);

    /// <summary>Below 0 when a comes first: the nearer one, or with 1 the farther. Equal distances draw.</summary>
    public static int m_CompareToDis(Fighter a, Fighter b, SceneObject Own, int compareType)
    {
        var distanceB = Own.GetDistanceQ(b);
        var distanceA = Own.GetDistanceQ(a);
        if (BattleUtils.EqualDouble(distanceB, distanceA)) return Own.Scene.Random.randomValue(1, 2) == 1 ? -1 : 1;
        return BattleUtils.Greater(distanceB, distanceA) == (compareType == 1) ? 1 : -1;
    }

    private static void Choose(TargetChoice choice, ETargetType[]? kinds, long[]? numbers, long[]? conditions, long[]? order)
    {
        if (kinds is not { Length: > 0 })
        {
            choice.LockEnemy();
            return;
        }

        choice.Begin(kinds[0]);
        for (var i = 0; i < kinds.Length; i++)
        {
            if (!choice.Step(kinds[i], At(numbers, i), At(conditions, i), At(order, i))) return;
        }
    }

    private static long At(long[]? values, int index) => index < values?.Length ? values[index] : 0;

    /// <summary>Ends a taunt whose author is dead.</summary>
    private static Fighter? FindTaunter(SceneObject self)
    {
        if (self.Effect.GetSkillEffectType(ESkillEffectType.EffTaunt) is not { Attack: { } taunter } taunt) return null;
        if (!taunter.IsDie) return taunter;
        self.Effect.ClearEffect(taunt.Sid);
        return null;
    }

    private void ChooseSide(SceneObject self, int setTemptFlag)
    {
        if (setTemptFlag is not (1 or 2)) return;

        var other = self.TeamType == ETeamType.Attacker ? ETeamType.Defender : ETeamType.Attacker;
        mIsTauntInfluence = setTemptFlag == 1;
        mSkillTeamType = mIsTauntInfluence && self.HasState(EFightState.Tempt) ? other : self.TeamType;
    }

    private void Aim(SceneObject self, battle_skill_cfg cfg, bool isAuto, bool isClearVirtualTarget)
    {
        var taunter = cfg.ReleaseMode is ESkillType3.Queue1 or ESkillType3.Queue2 ? FindTaunter(self) : null;
        if (isClearVirtualTarget) lstVirtualFighter.Clear();
        lstPositionFighter.Clear();
        var (kinds, numbers, conditions, order) = isAuto
            ? (cfg.AutoTargetType, cfg.AutoTargetParams, cfg.AutoTargetCondition, cfg.AutoSelfSort)
            : (cfg.TargetType, cfg.TargetParams, cfg.TargetCondition, cfg.SelfSort);
        AIFilterFighters(self.Scene.Battle.AllFighters, self, this, kinds, numbers, conditions, lstVirtualFighter, lstPositionFighter,
            self.TeamType, mIsTauntInfluence ? taunter : null, null, mSkillTeamType, order);
        if (isAuto ? cfg.AttackRange != EAttackRangeType.Single : cfg.AutoTargetType.Length > 0)
            DoAutoOrTransToVirtualFighter(lstVirtualFighter, lstPositionFighter, self, this);
    }

    private void TakeFixedTarget(SceneObject self)
    {
        lstPositionFighter.Clear();
        lstVirtualFighter.Clear();
        if (self.Scene.GetSceneObject(TargetUid) is Fighter target && CanAddFighter(lstPositionFighter, target, self))
            lstPositionFighter.Add(target);
    }
}
