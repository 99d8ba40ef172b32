/// <summary>A boss's hit points, cut into layers. The top one holds what is left over, all below it are of one size.</summary>
internal readonly record struct BossLayers(long Size, long Count, long Top)
{
    /// <summary>The hit points below the top layer.</summary>
    public long BelowTop => Size * (Count - 1);

    public static BossLayers Of(long health, long wanted)
    {
        var size = Parts(health, Math.Max(wanted, 1));
        var count = Parts(health, size);
        return new(size, count, health - size * (count - 1));
    }

    /// <summary>Health between two layers belongs to the lower one.</summary>
    public long LayerOf(long health) => health > BelowTop ? Count : Parts(health, Size);

    private static long Parts(long whole, long size) => whole / size + (whole % size > 0 ? 1 : 0);
}
