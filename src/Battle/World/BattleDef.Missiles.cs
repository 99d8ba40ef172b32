public static partial class BattleDef
{
    /// <summary>
    /// None is 35 and not 0, the number of MissleLockEventStart in both scene object event enums. A
    /// zeroed value is therefore no member, not even None.
    /// </summary>
    public enum ELockEvent : uint
    {
        None = 35, Begin = 36, Hit = 37, HitOnce = 38, Time = 39, SearchWhenDie = 40, ArriveDestruct = 41,
        ColliderFirstTargetFollow = 42, BornFollow = 43, Delay = 44, DelayBornFollow = 45, BeginMove = 46,
        DelayMove = 47, HitPriority = 48, Count = 46,
    }

    public enum EBulletMove : uint
    {
        Line = 0, Trace = 1, ParaCurve = 2, Wall = 3, Chain = 4,
    }

    public enum EBulletEndPoint : uint
    {
        Chest = 0, Foot = 1,
    }
}
