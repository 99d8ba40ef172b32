namespace TamselCore;

/// <summary>
/// A table that a script hands over, read without knowing the script runtime. Values are long, double, bool, string,
/// byte[] or another table; 64-bit integers arrive exactly.
/// </summary>
public interface IScriptTable
{
    /// <summary>The entries: a sequence's in the order of its keys (long, from 1), others with string keys.</summary>
    IEnumerable<KeyValuePair<object, object>> Entries { get; }

    bool ContainsKey(string key);

    object? Get(string key);

    /// <summary>A script text as the bytes it was made of.</summary>
    byte[]? GetBytes(string key);
}
