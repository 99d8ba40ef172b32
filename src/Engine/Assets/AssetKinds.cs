using System.Collections.Concurrent;

namespace Engine.Assets;

/// <summary>How each kind of stored asset is read. Every engine area adds its own kinds at the start.</summary>
public static class AssetKinds
{
    /// <summary>Three letters can become an object of fifty bytes.</summary>
    private const long ObjectGrowth = 16;

    /// <summary>What an asset takes at least that nobody has given a price: any number of them may name the same empty file.</summary>
    private const long LeastUnknown = 16 << 10;

    /// <summary>A node with its transform, a component or a record; the list around them.</summary>
    private const long BraceBytes = 512, BracketBytes = 128;

    private static readonly ConcurrentDictionary<string, AssetKind> Known = new(StringComparer.Ordinal);

    /// <summary>
    /// <paramref name="type"/> is the class of the asset or the base class of what the kind can hold. <paramref name="countBytes"/> tells
    /// what a file takes once it is decoded; a kind without it is for small files, since it pays the highest price.
    /// </summary>
    public static void Add(string kind, Type type, AssetReader reader, Func<ReadOnlyMemory<byte>, long>? countBytes = null) =>
        Known[kind] = new(type, reader, countBytes ?? CountUnknown);

    internal static AssetKind? Find(string kind) => Known.GetValueOrDefault(kind);

    internal static void Reset()
    {
        Known.Clear();
        Add("text", typeof(TextFile), static (_, file, _) => () => new TextFile(file.ToArray()), CountFile);
        Add("data", typeof(DataAsset), static (_, file, assets) => () => StoredText.Read(file, assets), CountObjects);
        Add("template", typeof(Node), static (_, file, assets) => () => StoredText.Read(file, assets), CountObjects);
    }

    /// <summary>For what stays as it is in the file.</summary>
    internal static long CountFile(ReadOnlyMemory<byte> file) => file.Length;

    /// <summary>For what is made of many small parts.</summary>
    internal static long CountParts(ReadOnlyMemory<byte> file) => file.Length * ObjectGrowth;

    private static long CountObjects(ReadOnlyMemory<byte> file) =>
        CountParts(file) + file.Span.Count((byte)'{') * BraceBytes + file.Span.Count((byte)'[') * BracketBytes;

    /// <summary>Even a reader that looks through the whole file for each thing in it is done after some seconds.</summary>
    private static long CountUnknown(ReadOnlyMemory<byte> file) => LeastUnknown + CountParts(file) + (long)file.Length * file.Length / 256;
}

internal sealed record AssetKind(Type Type, AssetReader Read, Func<ReadOnlyMemory<byte>, long> CountBytes)
{
    /// <summary>An asset of this kind may turn out to be of that type.</summary>
    public bool CanBe(Type type) => type.IsAssignableFrom(Type) || Type.IsAssignableFrom(type);
}
