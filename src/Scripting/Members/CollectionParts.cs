/*
 * Offers as static methods what C# writes as indexers, struct defaults, enum casts and foreach, so
 * that they can be found by name and called like other members. The item methods take the
 * collection first, which lets ScriptClass wrap them as helper forms. Entry and Number methods do
 * the same work for reference and value types, whose null needs different constraints.
 */
using System.Collections;

namespace Scripting.Members;

/// <summary>What scripts use of arrays, dictionaries and enums, where C# has syntax instead of members.</summary>
internal static class CollectionParts
{
    public static T GetItem<T>(T[] array, int index) => array[index];

    public static void SetItem<T>(T[] array, int index, T value) => array[index] = value;

    /// <summary>A missing entry is nil, and setting nil removes one.</summary>
    public static TValue? GetEntry<TKey, TValue>(IDictionary<TKey, TValue> map, TKey key) where TValue : class =>
        map.TryGetValue(key, out var value) ? value : null;

    public static void SetEntry<TKey, TValue>(IDictionary<TKey, TValue> map, TKey key, TValue? value) where TValue : class
    {
        if (value == null) map.Remove(key);
        else map[key] = value;
    }

    /// <summary>
    /// With a struct constraint the result is Nullable, so a missing number comes back as null and
    /// not as 0.
    /// </summary>
    public static TValue? GetNumber<TKey, TValue>(IDictionary<TKey, TValue> map, TKey key) where TValue : struct =>
        map.TryGetValue(key, out var value) ? value : null;

    public static void SetNumber<TKey, TValue>(IDictionary<TKey, TValue> map, TKey key, TValue? value) where TValue : struct
    {
        if (value is { } present) map[key] = present;
        else map.Remove(key);
    }

    public static T Default<T>() where T : struct => default;

    /// <summary>
    /// Gives the enum's number boxed in its underlying type, so an enum based on byte yields a
    /// byte.
    /// </summary>
    public static object Value(Enum value) => Convert.ChangeType(value, Enum.GetUnderlyingType(value.GetType()));

    public static string Name(Enum value) => value.ToString();

    /// <summary>Key, value, key, value; other collections count from 0.</summary>
    public static List<object?> Entries(object collection)
    {
        var entries = new List<object?>();
        // Tested before the plain loop, because a dictionary is enumerable too and would otherwise
        // give whole pairs under counted keys.
        if (collection is IDictionary map)
        {
            foreach (DictionaryEntry entry in map)
            {
                entries.Add(entry.Key);
                entries.Add(entry.Value);
            }
            return entries;
        }
        // A list of a and b becomes 0, a, 1, b.
        long index = 0;
        foreach (var item in (IEnumerable)collection)
        {
            entries.Add(index++);
            entries.Add(item);
        }
        return entries;
    }
}
