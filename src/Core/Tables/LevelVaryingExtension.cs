namespace TamselCore;

/// <summary>The variant of a row for certain levels; the first one is used by level-dependent numbers.</summary>
public class LevelVaryingExtension(int[] levels) : VaryingExtension
{
    public readonly int[] Lv = levels;

    public override bool Equals(object? obj) =>
        obj is LevelVaryingExtension other && other.GetType() == GetType() && Lv.AsSpan().SequenceEqual(other.Lv);

    public override int GetHashCode()
    {
        var hash = 17;
        foreach (var level in Lv) hash = unchecked((hash * 3) + level);
        return hash;
    }
}
