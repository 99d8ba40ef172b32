using System.Numerics;

public static partial class CollectionForeachSyncUtility
{
    /// <summary>The smallest power of two that is not below the value; 0 for 0 and less.</summary>
    public static int FindNextPowerOfTwo(int v) => v <= 0 ? 0 : (int)BitOperations.RoundUpToPowerOf2((uint)v);
}
