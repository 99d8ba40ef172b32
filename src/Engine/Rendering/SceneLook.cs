/*
 * Holds the look of the open scene as static state that drawing reads when it needs it. The shadow
 * pass asks for Sun, and renderers fetch their light map by index through GetLightmap.
 * RenderPipeline.Start calls Reset, so settings do not outlive a restart of drawing.
 */
namespace Engine.Rendering;

public enum FogKind { Linear = 1, Exponential = 2, ExponentialSquared = 3 }

public sealed record LightmapEntry(Texture? Color, Texture? Direction = null, Texture? ShadowMask = null);

/// <summary>Sky, sun, fog and light maps of the open scene.</summary>
public static class SceneLook
{
    private static LightmapEntry[] lightmaps = [];
    private static Material? sky;
    private static Light? sun;

    public static Material? Sky
    {
        // Whatever == counts as null is handed out as a real null, which pattern tests recognise.
        get => sky == null ? null : sky;
        set => sky = value;
    }

    public static Light? Sun
    {
        get => sun == null ? null : sun;
        set => sun = value;
    }

    public static Color Ambient { get; set; } = Color.Black;
    public static bool Fog { get; set; }
    public static Color FogColor { get; set; } = new(0.5f, 0.5f, 0.5f);
    public static FogKind FogKind { get; set; } = FogKind.Linear;
    public static float FogDensity { get; set; } = 0.01f;
    public static float FogStart { get; set; }
    public static float FogEnd { get; set; } = 300;

    /// <summary>0 plain, 1 and 2 directional.</summary>
    public static int LightmapMode { get; set; }

    public static LightmapEntry[] Lightmaps
    {
        // A copy, so changing the returned array has no effect until it is assigned back.
        get => [.. lightmaps];
        set => lightmaps = [.. value];
    }

    /// <summary>
    /// As uint, -1 becomes 4294967295, so one comparison rejects negative and too large indices.
    /// </summary>
    internal static LightmapEntry? GetLightmap(int index) => (uint)index < (uint)lightmaps.Length ? lightmaps[index] : null;

    /// <summary>
    /// Repeats the initial values above; a default has to be changed in both places.
    /// </summary>
    internal static void Reset()
    {
        (Sky, Sun, Ambient, Fog, FogColor) = (null, null, Color.Black, false, new Color(0.5f, 0.5f, 0.5f));
        (FogKind, FogDensity, FogStart, FogEnd, LightmapMode, lightmaps) = (FogKind.Linear, 0.01f, 0, 300, 0, []);
    }
}
