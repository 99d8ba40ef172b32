namespace Engine.Graphics;

/// <summary>A picture that shaders read. Rows count from the bottom.</summary>
public class Texture : EngineObject
{
    private static Texture? white, black, grey, flatNormal;

    private byte[]? pixels;
    private readonly int mips = 1;
    private int dirtyFrom, dirtyTo;
    private TextureHandle handle;
    private int generation;

    public Texture(int width, int height, TextureFormat format = TextureFormat.Rgba8, bool mips = false)
        : this(width, height, format, mips, null)
    {
        IsReadable = true;
    }

    /// <summary>From a file, whose pixels it takes over: unless marked readable, they leave memory once the device has them.</summary>
    internal Texture(in ImageData image, TextureFormat format, bool mips, bool readable)
        : this(image.Width, image.Height, format, mips, format.BytesPerPixel() == 4 ? image.Pixels : null)
    {
        IsReadable = readable;
        if (ReferenceEquals(pixels, image.Pixels)) return;
        var size = format.BytesPerPixel();
        for (var i = 0; i < Width * Height; i++)
            format.WritePixel(pixels.AsSpan(i * size, size), TextureFormat.Rgba8.ReadPixel(image.Pixels.AsSpan(i * 4, 4)));
    }

    private Texture(int width, int height, TextureFormat format, bool mips, byte[]? pixels) : this(width, height, format)
    {
        this.pixels = pixels ?? new byte[Width * Height * format.BytesPerPixel()];
        if (mips) this.mips = 1 + (int)Math.Log2(Math.Max(Width, Height));
        dirtyTo = Height;
    }

    private protected Texture(int width, int height, TextureFormat format)
    {
        (Width, Height, Format) = (Math.Max(width, 1), Math.Max(height, 1), format);
    }

    ~Texture() => Free();

    public static Texture White => white == null ? white = Plain("White", Color.White) : white;
    public static Texture Black => black == null ? black = Plain("Black", new Color(0, 0, 0, 1)) : black;
    public static Texture Grey => grey == null ? grey = Plain("Grey", new Color(0.5f, 0.5f, 0.5f, 1)) : grey;
    public static Texture FlatNormal => flatNormal == null ? flatNormal = Plain("FlatNormal", new Color(0.5f, 0.5f, 1, 1)) : flatNormal;

    public int Width { get; private protected set; }
    public int Height { get; private protected set; }
    public TextureFormat Format { get; }
    public bool IsReadable { get; private protected init; }
    public TextureFilter Filter { get; set; }
    public TextureWrap Wrap { get; set; }

    /// <summary>The device's texture with everything written so far.</summary>
    internal virtual TextureHandle Handle
    {
        get
        {
            if (generation != DeviceMemory.Generation) Create();
            if (dirtyFrom < dirtyTo) Upload();
            return handle;
        }
    }

    /// <summary>Tightly packed rows in this texture's format; parts beyond the edges are left out.</summary>
    public void Write(PixelRect area, ReadOnlySpan<byte> data)
    {
        var size = Format.BytesPerPixel();
        if (pixels == null || data.Length < area.Width * area.Height * size)
        {
            GameConsole.Error($"Texture {Name}: cannot write {area.Width} x {area.Height} pixels", this);
            return;
        }
        var inside = area.Clip(Width, Height);
        if (inside.IsEmpty) return;
        for (var y = inside.Y; y < inside.Y + inside.Height; y++)
            data.Slice(((y - area.Y) * area.Width + inside.X - area.X) * size, inside.Width * size)
                .CopyTo(pixels.AsSpan((y * Width + inside.X) * size));
        MarkRows(inside.Y, inside.Y + inside.Height);
    }

    /// <summary>Copies an area of the active target, or of the picture, to (x, y); what lies outside of it stays.</summary>
    public void ReadTarget(PixelRect area, int x = 0, int y = 0)
    {
        var source = RenderTarget.ActiveOrPicture;
        if (source == null || pixels == null) return;
        var from = area.Clip(source.Width, source.Height);
        var to = new PixelRect(x + from.X - area.X, y + from.Y - area.Y, from.Width, from.Height).Clip(Width, Height);
        if (to.IsEmpty) return;
        var read = new byte[from.Width * from.Height * 4];
        RenderPipeline.EndPass();
        DeviceMemory.Device.Read(source.Handle, from, read);
        var size = Format.BytesPerPixel();
        for (var row = 0; row < to.Height; row++)
            for (var column = 0; column < to.Width; column++)
                Format.WritePixel(pixels.AsSpan(((to.Y + row) * Width + to.X + column) * size, size),
                    TextureFormat.Rgba8.ReadPixel(read.AsSpan((row * from.Width + column) * 4, 4)));
        MarkRows(to.Y, to.Y + to.Height);
    }

    /// <summary>Bilinear, within the texture's wrapping.</summary>
    public Color Sample(float u, float v)
    {
        if (!IsReadable || pixels == null) throw new InvalidOperationException($"Texture {Name} is not readable");
        float x = u * Width - 0.5f, y = v * Height - 0.5f;
        int left = (int)MathF.Floor(x), bottom = (int)MathF.Floor(y);
        var low = Color.Lerp(Pixel(left, bottom), Pixel(left + 1, bottom), x - left);
        var high = Color.Lerp(Pixel(left, bottom + 1), Pixel(left + 1, bottom + 1), x - left);
        return Color.Lerp(low, high, y - bottom);
    }

    public byte[] EncodePng()
    {
        if (DeviceMemory.Codec == null) throw new InvalidOperationException("No picture codec was started");
        return DeviceMemory.Codec.EncodePng(new ImageData(Width, Height, ReadPixels()));
    }

    internal byte[] ReadPixels()
    {
        var rgba = new byte[Width * Height * 4];
        if (pixels == null)
        {
            RenderPipeline.EndPass();
            DeviceMemory.Device.Read(Handle, new PixelRect(0, 0, Width, Height), rgba);
            return rgba;
        }
        var size = Format.BytesPerPixel();
        for (var i = 0; i < Width * Height; i++)
            TextureFormat.Rgba8.WritePixel(rgba.AsSpan(i * 4, 4), Format.ReadPixel(pixels.AsSpan(i * size, size)));
        return rgba;
    }

    protected override void OnDestroy()
    {
        Free();
        pixels = null;
    }

    private protected virtual void Free()
    {
        DeviceMemory.Release(generation, handle);
        handle = default;
        generation = 0;
    }

    private static Texture Plain(string name, Color color)
    {
        var texture = new Texture(4, 4) { Name = name };
        for (var i = 0; i < 16; i++) TextureFormat.Rgba8.WritePixel(texture.pixels.AsSpan(i * 4, 4), color);
        return texture;
    }

    private Color Pixel(int x, int y)
    {
        (x, y) = Wrap == TextureWrap.Clamp
            ? (Math.Clamp(x, 0, Width - 1), Math.Clamp(y, 0, Height - 1))
            : (((x % Width) + Width) % Width, ((y % Height) + Height) % Height);
        var size = Format.BytesPerPixel();
        return Format.ReadPixel(pixels.AsSpan((y * Width + x) * size, size));
    }

    private void MarkRows(int from, int to)
    {
        if (dirtyFrom >= dirtyTo) (dirtyFrom, dirtyTo) = (from, to);
        else (dirtyFrom, dirtyTo) = (Math.Min(dirtyFrom, from), Math.Max(dirtyTo, to));
    }

    private void Create()
    {
        handle = DeviceMemory.Device.CreateTexture(new TextureInfo(Name, Width, Height, Format.Plain()) { Mips = mips });
        generation = DeviceMemory.Generation;
        (dirtyFrom, dirtyTo) = (0, Height);
    }

    private void Upload()
    {
        (var from, var to) = (dirtyFrom, dirtyTo);
        dirtyFrom = dirtyTo = 0;
        if (pixels == null) return;
        var row = Width * Format.BytesPerPixel();
        DeviceMemory.Device.Write(handle, 0, 0, new PixelRect(0, from, Width, to - from), pixels.AsSpan(from * row, (to - from) * row));
        if (mips > 1) Mipmaps.Write(handle, pixels, Width, Height, Format, mips);
        if (!IsReadable) pixels = null;
    }
}
