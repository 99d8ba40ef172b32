public static partial class BattleDef
{
    public enum ESummonParent : uint
    {
        Attacker = 0, Defender = 1,
    }

    /// <summary>
    /// Attacker and target each have a RealTime member followed by an Origin one, at 1 and 2 and at
    /// 3 and 4. Zero falls to InheritMonster.
    /// </summary>
    public enum ESummonAttr : uint
    {
        InheritMonster = 0, InheritAttackerRealTime = 1, InheritAttackerOrigin = 2, InheritTargetRealTime = 3,
        InheritTargetOrigin = 4,
    }

    public enum ESummonReplace : uint
    {
        RemoveEarly = 0, RemoveHpLowest = 1, Ignore = 2,
    }
}
