public static partial class BattleDef
{
    /// <summary>
    /// Numbers 1 to 57 have the same names as in ESceneObjectEvent, and from 58 on the two part: 58
    /// is AddKillCount here and OverHeal there. A number above 57 means nothing without its enum,
    /// and a change up to 57 has to be made in both to keep them equal.
    /// </summary>
    public enum ESceneObjectViewEvent : uint
    {
        SceneObjectCreate = 1, SceneObjectRemove = 2, SceneObjectReborn = 3, ReadyBehavior = 4, DoBehavior = 5,
        StopBehavior = 6, ReachTargetDoSkill = 7, DoPauseAnim = 8, DoResumeAnim = 9, Dodge = 10, BlockMax = 11,
        Block = 12, Prop = 13, Combo = 14, Gears = 15, Immune = 16, Kill = 17, EffUnDead = 18, SkillStart = 19,
        SkillEnd = 20, EffectValueOverlay = 21, EffectLastTimeChange = 22, EffectBegin = 23, EffectEnd = 24,
        EffectHit = 25, SkillChange = 26, SkillGuide = 27, CommonCdOver = 28, Die = 29, AtkColliderChange = 30,
        SkillInterrupt = 31, EffBreak = 32, Rush2Space = 33, EffReflex = 34, MissleLockEventStart = 35,
        /// <summary>
        /// The jump from 35 to 46 leaves 36 to 45 without a name here. ELockEvent has members with
        /// those numbers, from Begin = 36 to DelayBornFollow = 45.
        /// </summary>
        MissleLockEventEnd = 46, PassiveSkillStart = 47, PassiveSkillEnd = 48, DoPassiveBehavior = 49,
        StopPassiveBehavior = 50, SummonBorn = 51, SummonBegin = 52, SummonDie = 53, ChangeMpShow = 54, AddMp = 55,
        OnlyHpChange = 56, Heal = 57, AddKillCount = 58, EffectValueDownOverlay = 59, KillChangeMpShow = 60,
        KillFighter = 61, ShowAwaitFighter = 62, AwaitFighterEnter = 63, AwaitFighterRun = 64,
    }

    /// <summary>
    /// This list ends at 62 and the view list at 64, so a cast to ESceneObjectViewEvent turns
    /// OverDamageIn = 61 into KillFighter.
    /// </summary>
    public enum ESceneObjectEvent : uint
    {
        SceneObjectCreate = 1, SceneObjectRemove = 2, SceneObjectReborn = 3, ReadyBehavior = 4, DoBehavior = 5,
        StopBehavior = 6, ReachTargetDoSkill = 7, DoPauseAnim = 8, DoResumeAnim = 9, Dodge = 10, BlockMax = 11,
        Block = 12, Prop = 13, Combo = 14, Gears = 15, Immune = 16, Kill = 17, EffUnDead = 18, SkillStart = 19,
        SkillEnd = 20, EffectValueOverlay = 21, EffectLastTimeChange = 22, EffectBegin = 23, EffectEnd = 24,
        EffectHit = 25, SkillChange = 26, SkillGuide = 27, CommonCdOver = 28, Die = 29, AtkColliderChange = 30,
        SkillInterrupt = 31, EffBreak = 32, Rush2Space = 33, EffReflex = 34, MissleLockEventStart = 35,
        MissleLockEventEnd = 46, PassiveSkillStart = 47, PassiveSkillEnd = 48, DoPassiveBehavior = 49,
        StopPassiveBehavior = 50, SummonBorn = 51, SummonBegin = 52, SummonDie = 53, ChangeMpShow = 54, AddMp = 55,
        OnlyHpChange = 56, Heal = 57, OverHeal = 58, OverHealIn = 59, OverDamage = 60, OverDamageIn = 61, OverMp = 62,
    }

    /// <summary>
    /// The numbers jump from 2 to OnBegin = 100, which is also the number of the one action in
    /// EBehaviorAction. Once cast to an int, the two can't be told apart.
    /// </summary>
    public enum EBehaviorEvent : uint
    {
        None = 0, ChangeEnemy = 1, ChangeSkill = 2, OnBegin = 100,
    }

    public enum EBehaviorAction : uint
    {
        None = 0, RushToNearestFrontBehavior_OnStopRushBehavior = 100,
    }
}
