using System.Text;
using ContentBuilder.Sounds;

namespace ContentBuilder.Film;

/// <summary>A film of JPEG pictures with a mono sound.</summary>
public static class AviFile
{
    private const int KeyFrame = 0x10, HasIndex = 0x10;

    public static byte[] Write(int width, int height, int rate, IReadOnlyList<byte[]> pictures, Wave sound)
    {
        var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        var index = new List<(string Name, int At, int Length)>();
        var samples = sound.ToWav()[44..];
        int step = Wave.Rate / rate * 2, largest = pictures.Max(picture => picture.Length);
        Chunk(writer, "RIFF", () =>
        {
            Name(writer, "AVI ");
            Chunk(writer, "LIST", () => Headers(writer, width, height, rate, pictures.Count, largest, samples.Length));
            Chunk(writer, "LIST", () =>
            {
                var start = file.Position;
                Name(writer, "movi");
                for (var i = 0; i < pictures.Count; i++)
                {
                    Part("00dc", pictures[i]);
                    int from = Math.Min(i * step, samples.Length), to = i == pictures.Count - 1 ? samples.Length : Math.Min(from + step, samples.Length);
                    Part("01wb", samples[from..to]);
                }

                void Part(string name, byte[] content)
                {
                    index.Add((name, (int)(file.Position - start), content.Length));
                    Chunk(writer, name, () => writer.Write(content));
                }
            });
            Chunk(writer, "idx1", () =>
            {
                foreach ((var name, var at, var length) in index)
                {
                    Name(writer, name);
                    Write(writer, KeyFrame, at, length);
                }
            });
        });
        return file.ToArray();
    }

    private static void Headers(BinaryWriter writer, int width, int height, int rate, int count, int largest, int soundBytes)
    {
        Name(writer, "hdrl");
        Chunk(writer, "avih", () => Write(writer, 1_000_000 / rate, largest * rate, 0, HasIndex, count, 0, 2, largest, width, height, 0, 0, 0, 0));
        Chunk(writer, "LIST", () =>
        {
            Name(writer, "strl");
            Chunk(writer, "strh", () =>
            {
                Name(writer, "vidsMJPG");
                Write(writer, 0, 0, 0, 1, rate, 0, count, largest, -1, 0, 0, width | height << 16);
            });
            Chunk(writer, "strf", () =>
            {
                Write(writer, 40, width, height, 1 | 24 << 16);
                Name(writer, "MJPG");
                Write(writer, width * height * 3, 0, 0, 0, 0);
            });
        });
        Chunk(writer, "LIST", () =>
        {
            Name(writer, "strl");
            Chunk(writer, "strh", () =>
            {
                Name(writer, "auds");
                Write(writer, 0, 0, 0, 0, 2, Wave.Rate * 2, 0, soundBytes / 2, Wave.Rate / rate * 2, -1, 2, 0, 0);
            });
            Chunk(writer, "strf", () => Write(writer, 1 | 1 << 16, Wave.Rate, Wave.Rate * 2, 2 | 16 << 16));
        });
    }

    /// <summary>Its length is written when it is known; odd ones are filled up.</summary>
    private static void Chunk(BinaryWriter writer, string name, Action content)
    {
        Name(writer, name);
        writer.Write(0);
        var start = writer.BaseStream.Position;
        content();
        var end = writer.BaseStream.Position;
        writer.BaseStream.Position = start - 4;
        writer.Write((int)(end - start));
        writer.BaseStream.Position = end;
        if ((end - start) % 2 != 0) writer.Write((byte)0);
    }

    private static void Name(BinaryWriter writer, string name) => writer.Write(Encoding.ASCII.GetBytes(name));

    private static void Write(BinaryWriter writer, params ReadOnlySpan<int> values)
    {
        foreach (var value in values) writer.Write(value);
    }
}
