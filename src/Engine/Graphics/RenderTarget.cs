/*
 * Gives a texture that can be drawn into its device textures and recycles temporary ones through a
 * static pool. The device textures are made only when a handle is asked for, by Prepare, and made
 * anew once DeviceMemory.Generation has moved on. Drawing goes to DrawColor and DrawDepth,
 * MarkDrawn then notes that samples wait, and the next read of Handle copies them into the plain
 * colour texture. Take and Release move targets out of and into the pool, and AgePool destroys
 * those left there too long.
 */
namespace Engine.Graphics;

/// <summary>A texture that can be drawn into.</summary>
public sealed class RenderTarget : Texture
{
    private const int UnusedFrames = 15;
    private static readonly List<RenderTarget> Pool = [];
    private static RenderTarget? active;

    private TextureHandle color, depth, multisampled;
    /// <summary>
    /// The device generation that the handles belong to, and the number of AgePool calls since the
    /// target was released.
    /// </summary>
    private int generation, idle;
    /// <summary>
    /// The first is true only between Take and Release; the second while the multisampled texture
    /// holds drawing that the colour texture lacks.
    /// </summary>
    private bool taken, unresolved;

    public RenderTarget(int width, int height, int depthBits = 0, TextureFormat format = TextureFormat.Default, int samples = 1)
        : base(width, height, format)
    {
        // A depth format has no colour texture, so with 0 depth bits Prepare would create nothing
        // at all; 24 stands in.
        DepthBits = format == TextureFormat.Depth && depthBits == 0 ? 24 : depthBits;
        Samples = Math.Max(samples, 1);
        Wrap = TextureWrap.Clamp;
        Name = "RenderTarget";
    }

    /// <summary>What is drawn into now; null is the picture.</summary>
    public static RenderTarget? Active
    {
        get => active == null ? null : active;
        set => active = value;
    }

    public int DepthBits { get; }
    public int Samples { get; }

    internal static RenderTarget? ActiveOrPicture => active == null ? RenderPipeline.Picture : active;

    internal override TextureHandle Handle
    {
        get
        {
            // Must come before the test, because Prepare clears the flag when it replaces the
            // textures. The copy then runs once per drawing, however often the handle is read.
            Prepare();
            if (unresolved)
            {
                unresolved = false;
                DeviceMemory.Device.Copy(multisampled, color);
            }
            // A depth target has no colour texture, so its depth is what gets sampled.
            return color.Exists ? color : depth;
        }
    }

    /// <summary>A free target of exactly this description, or a new one. Its contents are undefined.</summary>
    public static RenderTarget Take(int width, int height, int depthBits = 0, TextureFormat format = TextureFormat.Default, int samples = 1)
    {
        (width, height, samples) = (Math.Max(width, 1), Math.Max(height, 1), Math.Max(samples, 1));
        // The same rule as in the constructor; without it a request for 0 bits would never match a
        // pooled depth target, which says 24.
        if (format == TextureFormat.Depth && depthBits == 0) depthBits = 24;
        // From the end, so the target released last is reused first.
        for (var i = Pool.Count - 1; i >= 0; i--)
        {
            var free = Pool[i];
            // Samples is compared as it was asked for, not as the device limited it.
            if (free.Width != width || free.Height != height || free.DepthBits != depthBits || free.Format != format || free.Samples != samples) continue;
            Pool.RemoveAt(i);
            // The last user may have changed filter and wrap, so both go back to fixed values
            // here.
            free.taken = true;
            (free.Filter, free.Wrap) = (TextureFilter.Bilinear, TextureWrap.Clamp);
            return free;
        }
        return new RenderTarget(width, height, depthBits, format, samples) { taken = true, Name = "Temporary" };
    }

    public static void Release(RenderTarget? target)
    {
        if (target == null) return;
        if (!target.taken)
        {
            // Covers targets made with the constructor and second releases. Pooling one twice
            // would hand the same target to two takers.
            GameConsole.Error($"RenderTarget {target.Name}: released without having been taken", target);
            return;
        }
        target.taken = false;
        target.idle = 0;
        Pool.Add(target);
    }

    internal TextureHandle DrawColor
    {
        get
        {
            Prepare();
            return multisampled.Exists ? multisampled : color;
        }
    }

    internal TextureHandle DrawDepth
    {
        get
        {
            Prepare();
            return depth;
        }
    }

    /// <summary>
    /// Without a multisampled texture the drawing went straight into the colour texture and nothing
    /// is left to copy.
    /// </summary>
    internal void MarkDrawn() => unresolved = multisampled.Exists;

    /// <summary>Image effects end in another colour texture; the depth stays with the picture.</summary>
    internal void SwapDepth(RenderTarget other)
    {
        // Both must be current before the exchange: a later Prepare on an outdated one would drop
        // the handle it had just received.
        Prepare();
        other.Prepare();
        (depth, other.depth) = (other.depth, depth);
    }

    /// <summary>Once a frame: targets that nobody wanted for a while go.</summary>
    internal static void AgePool()
    {
        // Backwards, since RemoveAt shifts what follows. Release sets idle to 0, so a target
        // survives 15 calls and goes at the 16th.
        for (var i = Pool.Count - 1; i >= 0; i--)
            if (Pool[i] == null || ++Pool[i].idle > UnusedFrames)
            {
                var old = Pool[i];
                Pool.RemoveAt(i);
                if (old != null) old.DestroyNow();
            }
    }

    /// <summary>
    /// Empties the pool without destroying what is in it.
    /// </summary>
    internal static void ResetPool()
    {
        Pool.Clear();
        active = null;
    }

    private protected override void Free()
    {
        DeviceMemory.Release(generation, color);
        DeviceMemory.Release(generation, depth);
        DeviceMemory.Release(generation, multisampled);
        (color, depth, multisampled, generation) = (default, default, default, 0);
    }

    /// <summary>
    /// Handles of an older generation are forgotten, not released, and the contents start undefined
    /// again.
    /// </summary>
    private void Prepare()
    {
        if (generation == DeviceMemory.Generation) return;
        var device = DeviceMemory.Device;
        generation = DeviceMemory.Generation;
        (color, depth, multisampled, unresolved) = (default, default, default, false);
        // Asked for 8 where the device allows 4, this gives 4; Samples still says 8.
        var samples = Math.Min(Samples, device.Info.MaxSamples);
        var info = new TextureInfo(Name, Width, Height, DeviceFormat(device)) { IsTarget = true };
        if (Format != TextureFormat.Depth)
        {
            color = device.CreateTexture(info);
            if (samples > 1) multisampled = device.CreateTexture(info with { Samples = samples });
        }
        // Colour and depth drawn together need equal sample counts, so depth is multisampled only
        // beside a multisampled colour texture.
        if (DepthBits > 0)
            depth = device.CreateTexture(info with { Format = TextureFormat.Depth, DepthBits = DepthBits, Samples = multisampled.Exists ? samples : 1 });
    }

    /// <summary>What was asked for, or the next larger format that the device can draw into.</summary>
    private TextureFormat DeviceFormat(IGraphicsDevice device)
    {
        // An unsupported Alpha8 tries Rgb8 and then Rgba8; formats outside the small group try
        // RgbaHalf, then RgbaFloat. Rgba8 is the last resort for both.
        var wanted = Format.Plain();
        if (device.Supports(wanted)) return wanted;
        ReadOnlySpan<TextureFormat> larger = wanted is TextureFormat.Alpha8 or TextureFormat.Rgb565 or TextureFormat.Rgb8
            ? [TextureFormat.Rgb8, TextureFormat.Rgba8]
            : [TextureFormat.RgbaHalf, TextureFormat.RgbaFloat];
        foreach (var format in larger)
            if (device.Supports(format)) return format;
        return TextureFormat.Rgba8;
    }
}
