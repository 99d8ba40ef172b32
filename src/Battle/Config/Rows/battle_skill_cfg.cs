using static BattleDef;

/// <summary>One skill: its price, its pace, whom it aims at.</summary>
public sealed class battle_skill_cfg : Config
{
    public readonly string Name = "";
    public readonly long Brief;
    public readonly long Level;
    public readonly ESkillType SkillPos;

    /// <summary>Which control states forbid it.</summary>
    public readonly ESkillControlType SkillBeControl;

    public readonly bool CastInControl;

    /// <summary>Neither taunt nor temptation changes its targets.</summary>
    public readonly bool IgnoreChangeTarget;

    public readonly bool CastInDie;
    public readonly bool InStillDisable;
    public readonly bool PassiveGhost;
    public readonly CDControlType[] CDControl = [];
    public readonly ESkillType1 Type1;
    public readonly ESkillType2 Type2;
    public readonly long MPCost;

    /// <summary>MP a second, drained in place of MPCost.</summary>
    public readonly long MPCostOnTime;

    public readonly long SPCost;
    public readonly long MPAdd;
    public readonly long SPAdd;
    public readonly double InitialCD;

    /// <summary>At least this much remains after the fighter has changed its set of skills.</summary>
    public readonly double ActiveCD;

    public readonly double IntervalCD;
    public readonly ESkillCDType TypeCD;
    public readonly ESkillType3 ReleaseMode;
    public readonly bool ConditionBeforeCast;

    /// <summary>The smaller, the more important.</summary>
    public readonly long Priority;

    public readonly EAttackCampType Camp;

    /// <summary>Steps of the selection of a manual cast.</summary>
    public readonly ETargetType[] TargetType = [];

    public readonly long[] SelfSort = [];
    public readonly long[] TargetParams = [];
    public readonly long[] TargetCondition = [];

    /// <summary>Steps of the selection of an automatic cast.</summary>
    public readonly ETargetType[] AutoTargetType = [];

    public readonly long[] AutoSelfSort = [];
    public readonly long[] AutoTargetCondition = [];
    public readonly long[] AutoTargetParams = [];
    public readonly battle_trigger_cfg? AI;
    public readonly string Icon = "";
    public readonly EAttackRangeType AttackRange;
    public readonly double AttackR;
    public readonly double AttackAngel;
    public readonly double AttackWidth;
    public readonly double AttackHeight;
    public readonly long CombineM;
    public readonly long CombineG;
}
