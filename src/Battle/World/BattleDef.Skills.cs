public static partial class BattleDef
{
    /// <summary>
    /// Two property ranges of EFightProp follow this order from PuTong to GhostSkill, so a number
    /// changed or put in between here breaks that match.
    /// </summary>
    public enum ESkillType : uint
    {
        None = 0, PuTong = 1, Skill1 = 2, Skill2 = 3, Skill3 = 4, Skill4 = 5, Skill5 = 6, Skill6 = 7, Skill7 = 8,
        Skill8 = 9, Skill9 = 10, MasterSkill = 11, GhostSkill = 12, PetSkill = 13,
    }

    public enum ESkillType1 : uint
    {
        None = 0, WuLi = 1, FaShu = 2,
    }

    public enum ESkillControlType : uint
    {
        None = 0, Normal = 1, Skill = 2, MasterSkill = 3, JointSkill = 4, PassiveSkill = 5,
    }

    /// <summary>
    /// The order differs from ESkillType: MasterSkill is 1 here and 11 there, where 1 is PuTong.
    /// Convert by name.
    /// </summary>
    public enum ECardSkillType : uint
    {
        None = 0, MasterSkill = 1, PuTong = 2, Skill1 = 3, Skill2 = 4, GhostSkill = 5,
    }

    public enum ESkillType2 : uint
    {
        None = 0, QuanTi = 1, DiMian = 2, FeiXing = 3,
    }

    /// <summary>
    /// The number is the one in the queue's name, except that 6 is Parallel2. There is no Queue6,
    /// so a test for "at least Queue1" takes in the parallel one too.
    /// </summary>
    public enum ESkillType3 : uint
    {
        None = 0, Queue1 = 1, Queue2 = 2, Queue3 = 3, Queue4 = 4, Queue5 = 5, Parallel2 = 6, Queue7 = 7,
    }

    public enum ESkillCDType : uint
    {
        None = 0, BeforeSkill = 1, AfterSklill = 2,
    }

    public enum SkillSign : uint
    {
        None = 0, Fire = 1, Blade = 2,
    }

    public enum EReadingBarType : uint
    {
        None = 0, Reserve = 1, Guide = 2,
    }

    /// <summary>
    /// The underlying type is int here, unlike the uint of the enums around it. Zero is Own, so a
    /// value that was never set means Own.
    /// </summary>
    public enum ETriggerUnit
    {
        Own = 0, AllOfUs = 1, AllOfEnemy = 2, OwnOrGhost = 3,
    }

    public enum ESkillTriggerTime : uint
    {
        Any = 0, Damage = 1, Die = 2, DoDamage = 3, HpChange = 4, Dodge = 5, BuffOverlayChange = 6, EnterScene = 7,
        /// <summary>
        /// Each skill's block starts at a multiple of ten and adds 0 for Start, 1 Release, 2 Hit, 3
        /// Cri, 4 Kill, 5 NotHit and 6 NotCri. For PuTong that gives 10 to 16.
        /// </summary>
        DeadDamage = 8, MpChange = 9, StartOfSkillPuTong = 10, ReleaseOfSkillPuTong = 11, HitOfSkillPuTong = 12,
        CriOfSkillPuTong = 13, KillOfSkillPuTong = 14, NotHitOfSkillPuTong = 15, NotCriOfSkillPuTong = 16,
        /// <summary>
        /// Master and Ghost share the twenties with five numbers each, from 20 and from 25, so
        /// their NotHit and NotCri are elsewhere: 17 and 18 for Master, 37 and 38 for Ghost. The
        /// sums of the other blocks fail for them: 20 + 5 is StartOfSkillGhost.
        /// </summary>
        NotHitOfSkillMaster = 17, NotCriOfSkillMaster = 18, StartOfSkillMaster = 20, ReleaseOfSkillMaster = 21,
        HitOfSkillMaster = 22, CriOfSkillMaster = 23, KillOfSkillMaster = 24, StartOfSkillGhost = 25,
        ReleaseOfSkillGhost = 26, HitOfSkillGhost = 27, CriOfSkillGhost = 28, KillOfSkillGhost = 29,
        /// <summary>
        /// Skills 1 to 3 start at 10 * (n + 2), so Skill3 starts at 50. The sixties hold effect and
        /// count triggers, which moves skills 4 to 9 to 10 * (n + 3): Skill4 starts at 70 and
        /// Skill9 at 120.
        /// </summary>
        StartOfSkill1 = 30, ReleaseOfSkill1 = 31, HitOfSkill1 = 32, CriOfSkill1 = 33, KillOfSkill1 = 34,
        NotHitOfSkill1 = 35, NotCriOfSkill1 = 36, NotHitOfSkillGhost = 37, NotCriOfSkillGhost = 38,
        StartOfSkill2 = 40, ReleaseOfSkill2 = 41, HitOfSkill2 = 42, CriOfSkill2 = 43, KillOfSkill2 = 44,
        NotHitOfSkill2 = 45, NotCriOfSkill2 = 46, StartOfSkill3 = 50, ReleaseOfSkill3 = 51, HitOfSkill3 = 52,
        CriOfSkill3 = 53, KillOfSkill3 = 54, NotHitOfSkill3 = 55, NotCriOfSkill3 = 56, BeginOfEff = 61, EndOfEff = 62,
        TakeEff = 63, EffDispel = 64, GuardBreak = 65, TimeOver = 66, CountOver = 67, SaveTriggerType = 68,
        CountTrigger = 69, StartOfSkill4 = 70, ReleaseOfSkill4 = 71, HitOfSkill4 = 72, CriOfSkill4 = 73,
        KillOfSkill4 = 74, NotHitOfSkill4 = 75, NotCriOfSkill4 = 76, StartOfSkill5 = 80, ReleaseOfSkill5 = 81,
        HitOfSkill5 = 82, CriOfSkill5 = 83, KillOfSkill5 = 84, NotHitOfSkill5 = 85, NotCriOfSkill5 = 86,
        StartOfSkill6 = 90, ReleaseOfSkill6 = 91, HitOfSkill6 = 92, CriOfSkill6 = 93, KillOfSkill6 = 94,
        NotHitOfSkill6 = 95, NotCriOfSkill6 = 96, StartOfSkill7 = 100, ReleaseOfSkill7 = 101, HitOfSkill7 = 102,
        CriOfSkill7 = 103, KillOfSkill7 = 104, NotHitOfSkill7 = 105, NotCriOfSkill7 = 106, StartOfSkill8 = 110,
        ReleaseOfSkill8 = 111, HitOfSkill8 = 112, CriOfSkill8 = 113, KillOfSkill8 = 114, NotHitOfSkill8 = 115,
        NotCriOfSkill8 = 116, StartOfSkill9 = 120, ReleaseOfSkill9 = 121, HitOfSkill9 = 122, CriOfSkill9 = 123,
        /// <summary>
        /// From 200 the five outcomes come without a skill in their name, in the order the skill
        /// blocks use: Hit, Cri, Kill, NotHit, NotCri.
        /// </summary>
        KillOfSkill9 = 124, NotHitOfSkill9 = 125, NotCriOfSkill9 = 126, Hit = 200, Cri = 201, Kill = 202,
        NotHit = 203, NotCri = 204, AddBuff = 210, DeleteBuff = 211, TransChange = 212, AddBuffFresh = 213,
        /// <summary>
        /// From here a block holds one event for all skills, in the order PuTong, Master, Ghost,
        /// Skill1 to Skill9. Skill n is 222 + n for DoDamage, 235 + n for DoDeadDamage and 248 + n
        /// for BeforeHit, so Skill4 gives 226, 239 and 252.
        /// </summary>
        BuffDispel = 214, DoDamageOfSkillPuTong = 220, DoDamageOfSkillMaster = 221, DoDamageOfSkillGhost = 222,
        DoDamageOfSkill1 = 223, DoDamageOfSkill2 = 224, DoDamageOfSkill3 = 225, DoDamageOfSkill4 = 226,
        DoDamageOfSkill5 = 227, DoDamageOfSkill6 = 228, DoDamageOfSkill7 = 229, DoDamageOfSkill8 = 230,
        DoDamageOfSkill9 = 231, DoDeadDamage = 232, DoDeadDamageOfSkillPuTong = 233, DoDeadDamageOfSkillMaster = 234,
        DoDeadDamageOfSkillGhost = 235, DoDeadDamageOfSkill1 = 236, DoDeadDamageOfSkill2 = 237,
        DoDeadDamageOfSkill3 = 238, DoDeadDamageOfSkill4 = 239, DoDeadDamageOfSkill5 = 240,
        DoDeadDamageOfSkill6 = 241, DoDeadDamageOfSkill7 = 242, DoDeadDamageOfSkill8 = 243,
        DoDeadDamageOfSkill9 = 244, BeforeHit = 245, BeforeHitOfSkillPuTong = 246, BeforeHitOfSkillMaster = 247,
        BeforeHitOfSkillGhost = 248, BeforeHitOfSkill1 = 249, BeforeHitOfSkill2 = 250, BeforeHitOfSkill3 = 251,
        BeforeHitOfSkill4 = 252, BeforeHitOfSkill5 = 253, BeforeHitOfSkill6 = 254, BeforeHitOfSkill7 = 255,
        /// <summary>
        /// The Break block has another order: Master comes before PuTong and there is no Ghost, so
        /// skill n is 261 + n and Skill4 gives 265.
        /// </summary>
        BeforeHitOfSkill8 = 256, BeforeHitOfSkill9 = 257, DefenseBeforeHit = 258, BreakOfMasterSkill = 260,
        BreakOfSkillPuTong = 261, BreakOfSkill1 = 262, BreakOfSkill2 = 263, BreakOfSkill3 = 264, BreakOfSkill4 = 265,
        BreakOfSkill5 = 266, BreakOfSkill6 = 267, BreakOfSkill7 = 268, BreakOfSkill8 = 269, BreakOfSkill9 = 270,
        BreakOfAnySkill = 271, HpChangeDown = 300, HpChangeUp = 301, AttackerHpRecover = 302, DefenderHpRecover = 303,
        BeforeDie = 304, DoDamageOfBleed = 305, DoDamageOfPoisoning = 306, DoDamageOfFire = 307,
        /// <summary>
        /// The element pairs put the Do member on the odd number and its partner on the next even
        /// one. Their order is Water, Fire, Earth, Air, Thd and not that of EffectFive, so an
        /// element's number can't be used as an offset.
        /// </summary>
        GetDamageOfBleed = 308, GetDamageOfPoisoning = 309, GetDamageOfFire = 310, DoWaterDamage = 311,
        WaterDamage = 312, DoFireDamage = 313, FireDamage = 314, DoEarthDamage = 315, EarthDamage = 316,
        DoAirDamage = 317, AirDamage = 318, DoThdDamage = 319, ThdDamage = 320, CriDamage = 321, UnCriDamage = 322,
        SummonBornAndBegin = 323, NearDeath = 324,
    }

    /// <summary>
    /// None = 0 and NoArea = 8 are separate values, so a test for one doesn't cover the other.
    /// </summary>
    public enum EAttackRangeType : uint
    {
        None = 0, Circle = 1, Fan = 2, Rect = 3, Missle = 4, Single = 5, Target = 6, Column = 7, NoArea = 8,
        Chain = 9, AllFighter = 10, SummonFighter = 11, NormalFighter = 12,
    }

    public enum EEffectPos : uint
    {
        Attacker = 0, Target = 1, Center = 2, Random = 3, MainMissle = 4, Missle = 5, Single = 6, OrginAttacker = 7,
        Wall = 8, SceneFaceByTarget = 9, SkillFirstFighter = 10,
    }

    /// <summary>
    /// Zero has no name here, so a value that was never set matches neither member.
    /// </summary>
    public enum CDControlType : uint
    {
        IgnoreEffect = 1, IgnoreSkillSpeedPercent = 2,
    }
}
