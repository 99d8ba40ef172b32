/// <summary>Maps of maps.</summary>
public static partial class BattleStatusticsUtils
{
    public static Dictionary<TSub, TValue>? GetOrCreate<TKey, TSub, TValue>(Dictionary<TKey, Dictionary<TSub, TValue>> dict, TKey key, bool create)
        where TKey : notnull where TSub : notnull
    {
        // Without create, a missing key yields null; with it, the new map is stored, so writes to
        // it reach dict.
        if (!dict.TryGetValue(key, out var sub) && create) dict.Add(key, sub = []);
        return sub;
    }
}
