using System.Buffers.Binary;
using System.Text;

namespace Engine.Fonts;

/// <summary>
/// The stored form of a font: its typefaces, one behind the other, and the path of the font that has what they lack.
/// A plain typeface file is a font of one face.
/// </summary>
public static class FontFile
{
    /// <summary>Each is looked through for every letter that the ones before it lack.</summary>
    private const int MostFaces = 64;

    private static readonly byte[] Mark = "FONTLIST"u8.ToArray();

    public static byte[] Write(IReadOnlyList<byte[]> faces, string fallback = "")
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream, Encoding.UTF8);
        writer.Write(Mark);
        writer.Write(fallback);
        foreach (var face in faces)
        {
            writer.Write(face.Length);
            writer.Write(face);
        }
        return stream.ToArray();
    }

    internal static Func<EngineObject?> ReadAsset(string name, ReadOnlyMemory<byte> file, IAssetLookup assets)
    {
        var faces = new List<ReadOnlyMemory<byte>>();
        var fallback = Read(file, faces);
        return () => new Font(name, faces, fallback == "" ? null : assets.Find(fallback, typeof(Font)) as Font);
    }

    private static string Read(ReadOnlyMemory<byte> file, List<ReadOnlyMemory<byte>> faces)
    {
        if (!file.Span.StartsWith(Mark))
        {
            faces.Add(file);
            return "";
        }
        int length = file.Span[Mark.Length], place = Mark.Length + 1 + length;
        if (length > 127 || place > file.Length) throw new InvalidDataException("The font's list of faces is damaged");
        while (place < file.Length)
        {
            if (faces.Count == MostFaces) throw new InvalidDataException($"The font has more than {MostFaces} faces");
            var size = place + 4 <= file.Length ? BinaryPrimitives.ReadInt32LittleEndian(file.Span[place..]) : -1;
            place += 4;
            if (size < 0 || size > file.Length - place) throw new InvalidDataException("The font's list of faces is damaged");
            faces.Add(file.Slice(place, size));
            place += size;
        }
        return Encoding.UTF8.GetString(file.Span.Slice(Mark.Length + 1, length));
    }
}
