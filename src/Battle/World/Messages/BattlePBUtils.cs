/// <summary>Reads battle messages out of script tables, whose keys are the names of the messages' fields.</summary>
public static partial class BattlePBUtils
{
    /// <summary>The value at a key, or the default when the table lacks it.</summary>
    public static T TryGet<T>(IScriptTable table, string key, T defaultValue)
    {
        if (!table.ContainsKey(key))
            return defaultValue;
        return typeof(T) == typeof(byte[]) ? (T)(object?)table.GetBytes(key)! : To<T>(table.Get(key));
    }

    /// <summary>The values of a list table in their order; null for no table.</summary>
    public static List<T>? AsList<T>(IScriptTable? table) => AsList<T, T>(table, value => value);

    public static List<TResult>? AsList<TMember, TResult>(IScriptTable? table, Func<TMember, TResult> expression)
    {
        if (table == null)
            return null;

        var list = new List<TResult>();
        foreach (var entry in table.Entries)
            list.Add(expression(To<TMember>(entry.Value)));
        return list;
    }

    public static List<TResult>? AsList<TResult>(IScriptTable? table, Func<IScriptTable, TResult> expression) => AsList<IScriptTable, TResult>(table, expression);

    public static void TryAddRange<T>(List<T> list, IEnumerable<T>? other)
    {
        if (other != null)
            list.AddRange(other);
    }

    private static T To<T>(object? value)
    {
        if (value is T same)
            return same;
        if (typeof(T) == typeof(uint))
            return (T)(object)(uint)Integer(value);
        if (typeof(T) == typeof(ulong))
            return (T)(object)(ulong)Integer(value);
        throw new InvalidCastException($"a script value of type {value?.GetType().Name ?? "nil"} is no {typeof(T).Name}");
    }

    private static long Integer(object? value) => value switch
    {
        long number => number,
        double number => (long)number,
        _ => throw new InvalidCastException($"a script value of type {value?.GetType().Name ?? "nil"} is no number"),
    };
}
