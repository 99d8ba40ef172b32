namespace Engine.Graphics;

/// <summary>The stored form of a texture: how it is used, then a picture file.</summary>
public sealed record TextureFile(ReadOnlyMemory<byte> Picture)
{
    private const byte Version = 1;
    private const int HeaderSize = 8;

    private static ReadOnlySpan<byte> Mark => "TXR"u8;
    private static IImageCodec Codec => DeviceMemory.Codec ?? throw new InvalidDataException("there is no picture codec");

    public TextureFormat Format { get; init; } = TextureFormat.Rgba8;
    public bool Mips { get; init; }

    /// <summary>Keeps the pixels in memory, for sprites that look at the alpha under the pointer.</summary>
    public bool Readable { get; init; }
    public TextureFilter Filter { get; init; }
    public TextureWrap Wrap { get; init; }

    public byte[] Write() =>
        [.. Mark, Version, (byte)Format, (byte)((Mips ? 1 : 0) | (Readable ? 2 : 0)), (byte)Filter, (byte)Wrap, .. Picture.Span];

    /// <exception cref="InvalidDataException">This is no stored texture.</exception>
    public static TextureFile Read(ReadOnlyMemory<byte> file)
    {
        var bytes = file.Span;
        if (bytes.Length < HeaderSize || !bytes.StartsWith(Mark) || bytes[3] != Version || !Enum.IsDefined((TextureFormat)bytes[4]))
            throw new InvalidDataException("this is no texture");
        return new TextureFile(file[HeaderSize..])
        {
            Format = (TextureFormat)bytes[4], Mips = (bytes[5] & 1) != 0, Readable = (bytes[5] & 2) != 0,
            Filter = (TextureFilter)bytes[6], Wrap = (TextureWrap)bytes[7],
        };
    }

    /// <summary>What the decoded picture takes.</summary>
    internal static long CountBytes(ReadOnlyMemory<byte> file)
    {
        var stored = Read(file);
        return (long)Codec.CountPoints(stored.Picture.Span) * Math.Max(stored.Format.BytesPerPixel(), 4);
    }

    internal static Func<EngineObject?> ReadAsset(string name, ReadOnlyMemory<byte> file, IAssetLookup assets)
    {
        var stored = Read(file);
        var image = Codec.Decode(stored.Picture.Span);
        for (var i = 0; stored.Mips && i < RenderQuality.MipLimit; i++) image = Mipmaps.Halve(image);
        return () => new Texture(image, stored.Format, stored.Mips, stored.Readable) { Name = name, Filter = stored.Filter, Wrap = stored.Wrap };
    }
}
