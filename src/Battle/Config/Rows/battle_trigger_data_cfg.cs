using static BattleDef;

/// <summary>One event frame of a skill.</summary>
public sealed class battle_trigger_data_cfg : Config
{
    /// <summary>Seconds from the start; below 0 time never reaches it.</summary>
    public readonly double Delay;

    public readonly EReadingBarType ReadingBar;
    public readonly battle_trigger_condition_cfg?[][] Conditions = [];
    public readonly double TriggerProp;
    public readonly long[] CycleTriggerData = [];
    public readonly bool IsLookAtTarget;
    public readonly EEffectPos ReferencePoint;
    public readonly double RelativePosition;
    public readonly double RelativeAngle;
    public readonly EAttackRangeType AttackRange;
    public readonly double AttackR;
    public readonly double AttackAngel;
    public readonly double AttackWidth;
    public readonly double AttackHeight;

    /// <summary>One selection for each hit group.</summary>
    public readonly ETargetType[][] TriggerTargets = [];

    public readonly long[][] SelfSort = [];
    public readonly long[][] TargetParams = [];
    public readonly long[][] TargetCondition = [];

    /// <summary>Who is left out.</summary>
    public readonly ETargetType[][] XorTriggerTargets = [];

    public readonly long[][] XorTargetParams = [];
    public readonly long[][] XorTargetCondition = [];
    public readonly battle_effect_cfg?[][] TargetEffects = [];
    public readonly missle_cfg?[][] Missle = [];
    public readonly long[] SpellZone = [];
    public readonly summon_cfg?[] Summon = [];
    public readonly bool IsSkillOver;
    public readonly double LastTime;

    /// <summary>Of the first frame: how long a master skill holds everything still.</summary>
    public readonly double StaticTime;
}
