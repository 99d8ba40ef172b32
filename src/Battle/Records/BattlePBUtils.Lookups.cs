using System.Diagnostics.CodeAnalysis;

/// <summary>Turns script tables into messages; the keys are the names of the fields.</summary>
public static partial class BattlePBUtils
{
    /// <summary>The value at the key, or the given one when the table lacks it.</summary>
    public static T TryGet<T>(IScriptTable table, string key, T defaultValue)
    {
        if (!table.ContainsKey(key)) return defaultValue;
        return typeof(T) == typeof(byte[]) ? (T)(object)table.GetBytes(key)! : As<T>(table.Get(key)); // the table has the key
    }

    /// <summary>The values in the order of the table; null for no table.</summary>
    [return: NotNullIfNotNull(nameof(table))]
    public static List<T>? AsList<T>(IScriptTable? table) => AsList<T, T>(table, value => value);

    [return: NotNullIfNotNull(nameof(table))]
    public static List<TResult>? AsList<TResult>(IScriptTable? table, Func<IScriptTable, TResult> expression) =>
        AsList<IScriptTable, TResult>(table, expression);

    [return: NotNullIfNotNull(nameof(table))]
    public static List<TResult>? AsList<TMember, TResult>(IScriptTable? table, Func<TMember, TResult> expression)
    {
        if (table == null) return null;

        var list = new List<TResult>();
        foreach (var entry in table.Entries) list.Add(expression(As<TMember>(entry.Value)));
        return list;
    }

    public static void TryAddRange<T>(List<T> list, IEnumerable<T>? other)
    {
        if (other != null) list.AddRange(other);
    }

    /// <summary>Scripts know one kind of integer, and write whole numbers as fractions too.</summary>
    private static T As<T>(object? value)
    {
        if (value is T same) return same;

        var number = value switch
        {
            long whole => whole,
            double fraction => (long)fraction,
            _ => throw new InvalidCastException($"A script value of type {value?.GetType().Name ?? "nil"} is no {typeof(T).Name}"),
        };
        if (typeof(T) == typeof(uint)) return (T)(object)(uint)number;
        if (typeof(T) == typeof(ulong)) return (T)(object)(ulong)number;
        if (typeof(T) == typeof(int)) return (T)(object)(int)number;
        if (typeof(T) == typeof(long)) return (T)(object)number;
        throw new InvalidCastException($"A script number is no {typeof(T).Name}");
    }
}
