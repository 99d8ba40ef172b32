using System.Text;

namespace Engine.Desktop.Tests.Video;

/// <summary>
/// Writes an AVI film whose pictures tell their number: picture n is n * 2 in grey, with a white lower left quarter.
/// A tone of 500 Hz goes with it.
/// </summary>
internal static class SmallFilm
{
    public const int Width = 64, Height = 48, Rate = 30;
    private const int SoundRate = 24000, SoundBytes = SoundRate / Rate * 2;

    public static void Write(string file, int pictures)
    {
        using var writer = new BinaryWriter(File.Create(file));
        var picture = new byte[Width * Height * 3];
        Chunk(writer, "RIFF", () =>
        {
            Name(writer, "AVI ");
            Chunk(writer, "LIST", () => WriteHeaders(writer, pictures));
            Chunk(writer, "LIST", () =>
            {
                Name(writer, "movi");
                for (var i = 0; i < pictures; i++)
                {
                    Draw(picture, i);
                    Chunk(writer, "00db", () => writer.Write(picture));
                    Chunk(writer, "01wb", () => WriteTone(writer, i));
                }
            });
            Chunk(writer, "idx1", () =>
            {
                for (int i = 0, at = 4; i < pictures; i++)
                {
                    foreach (var (name, length) in new[] { ("00db", picture.Length), ("01wb", SoundBytes) })
                    {
                        Name(writer, name);
                        Write(writer, 0x10, at, length);
                        at += length + 8;
                    }
                }
            });
        });
    }

    private static void WriteHeaders(BinaryWriter writer, int pictures)
    {
        const int pictureBytes = Width * Height * 3;
        Name(writer, "hdrl");
        Chunk(writer, "avih", () => Write(writer, 1_000_000 / Rate, pictureBytes * Rate, 0, 0x10, pictures, 0, 2, pictureBytes, Width, Height, 0, 0, 0, 0));
        Chunk(writer, "LIST", () =>
        {
            Name(writer, "strl");
            Chunk(writer, "strh", () =>
            {
                Name(writer, "vidsDIB ");
                Write(writer, 0, 0, 0, 1, Rate, 0, pictures, pictureBytes, -1, 0, 0, Width | Height << 16);
            });
            Chunk(writer, "strf", () => Write(writer, 40, Width, Height, 1 | 24 << 16, 0, pictureBytes, 0, 0, 0, 0));
        });
        Chunk(writer, "LIST", () =>
        {
            Name(writer, "strl");
            Chunk(writer, "strh", () =>
            {
                Name(writer, "auds");
                Write(writer, 0, 0, 0, 0, 2, SoundRate * 2, 0, pictures * SoundBytes / 2, SoundBytes, -1, 2, 0, 0);
            });
            Chunk(writer, "strf", () => Write(writer, 1 | 1 << 16, SoundRate, SoundRate * 2, 2 | 16 << 16));
        });
    }

    private static void Draw(byte[] picture, int number)
    {
        Array.Fill(picture, (byte)(number * 2));
        // Rows count from the bottom in this format too.
        for (var y = 0; y < Height / 2; y++) picture.AsSpan(y * Width * 3, Width / 2 * 3).Fill(255);
    }

    private static void WriteTone(BinaryWriter writer, int picture)
    {
        for (var i = 0; i < SoundBytes / 2; i++)
            writer.Write((short)(16000 * Math.Sin((picture * SoundBytes / 2 + i) * 500 * 2 * Math.PI / SoundRate)));
    }

    private static void Chunk(BinaryWriter writer, string name, Action content)
    {
        Name(writer, name);
        writer.Write(0);
        writer.Flush();
        var start = writer.BaseStream.Position;
        content();
        writer.Flush();
        var end = writer.BaseStream.Position;
        writer.BaseStream.Position = start - 4;
        writer.Write((int)(end - start));
        writer.Flush();
        writer.BaseStream.Position = end;
    }

    private static void Name(BinaryWriter writer, string name) => writer.Write(Encoding.ASCII.GetBytes(name));

    private static void Write(BinaryWriter writer, params int[] values)
    {
        foreach (var value in values) writer.Write(value);
    }
}
