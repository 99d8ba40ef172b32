using System.Collections.Concurrent;

namespace Engine.Assets;

/// <summary>How each kind of stored asset is read. Every engine area adds its own kinds at the start.</summary>
public static class AssetKinds
{
    /// <summary>Three letters of text can become an object of fifty bytes.</summary>
    private const long ObjectGrowth = 16;

    private static readonly ConcurrentDictionary<string, AssetKind> Known = new(StringComparer.Ordinal);

    /// <summary>
    /// <paramref name="type"/> is the class of the asset or the base class of what the kind can hold. <paramref name="countBytes"/> tells
    /// what a file takes once it is decoded, where that is not what the file itself takes.
    /// </summary>
    public static void Add(string kind, Type type, AssetReader reader, Func<ReadOnlyMemory<byte>, long>? countBytes = null) =>
        Known[kind] = new(type, reader, countBytes);

    internal static AssetKind? Find(string kind) => Known.GetValueOrDefault(kind);

    internal static void Reset()
    {
        Known.Clear();
        Add("text", typeof(TextFile), static (_, file, _) => () => new TextFile(file.ToArray()));
        Add("data", typeof(DataAsset), static (_, file, assets) => () => StoredText.Read(file, assets), CountObjects);
        Add("template", typeof(Node), static (_, file, assets) => () => StoredText.Read(file, assets), CountObjects);
    }

    private static long CountObjects(ReadOnlyMemory<byte> file) => file.Length * ObjectGrowth;
}

internal sealed record AssetKind(Type Type, AssetReader Read, Func<ReadOnlyMemory<byte>, long>? CountBytes)
{
    /// <summary>An asset of this kind may turn out to be of that type.</summary>
    public bool CanBe(Type type) => type.IsAssignableFrom(Type) || Type.IsAssignableFrom(type);
}
