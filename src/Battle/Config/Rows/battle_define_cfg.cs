/// <summary>A tunable number or list of the battle; the id names it.</summary>
public sealed class battle_define_cfg : Config
{
    private const int SummonPosition = 254;

    public readonly string Value = "";

    // Built completely, then published by one assignment: battles on several threads share the row.
    private volatile int[]? types;
    private volatile int[]? pos;
    private volatile int spareType = -1;
    private volatile long[]? Params;

    public int[] InitType() => types ??= Split(Value, QVUtils.ToInt);

    /// <summary>
    /// The number for a position: 1 is the first. Summons (254) and the sides' own fighters (255) have the sixth and the
    /// seventh. -1 when there is none.
    /// </summary>
    public int GetType(int id)
    {
        var numbers = InitType();
        var index = id >= SummonPosition ? id - SummonPosition + 5 : id - 1;
        return index >= 0 && index < numbers.Length ? numbers[index] : -1;
    }

    /// <summary>Reads the second part of the value as positions and the third as the type to fall back on.</summary>
    public int[] initPos()
    {
        if (pos is { } built) return built;

        var parts = Value.Split('|');
        if (parts.Length > 2) spareType = QVUtils.ToInt(parts[2]);
        return pos = parts.Length > 1 ? Split(parts[1], QVUtils.ToInt) : [];
    }

    public int[] GetTargetPos() => initPos();

    /// <summary>-1 when the row names none.</summary>
    public int GetSpareType()
    {
        initPos();
        return spareType;
    }

    public long[] GetParams() => Params ??= Split(Value, QVUtils.ToLong);

    /// <summary>An empty text is one number, 0.</summary>
    private static T[] Split<T>(string text, Func<string?, T> parse) => Array.ConvertAll(text.Split('#'), part => parse(part));
}
