namespace Engine.Rendering;

public enum ShadowDetail { Low, Medium, High }

/// <summary>What the player's machine can bear.</summary>
public static class RenderQuality
{
    public static int Level { get; set; }
    public static bool Shadows { get; set; } = true;

    /// <summary>Shadow maps of 1024, 2048 or 4096 pixels.</summary>
    public static ShadowDetail ShadowDetail { get; set; } = ShadowDetail.High;
    public static float ShadowDistance { get; set; } = 45;

    /// <summary>1 leaves out the largest mip of each texture loaded from then on.</summary>
    public static int MipLimit { get; set; }

    /// <summary>0, 2 or 4.</summary>
    public static int Samples { get; set; } = 2;

    /// <summary>Blocks of passes up to this level are used.</summary>
    public static int ShaderDetail { get; set; } = 230;

    internal static void Reset() =>
        (Level, Shadows, ShadowDetail, ShadowDistance, MipLimit, Samples, ShaderDetail) = (0, true, ShadowDetail.High, 45, 0, 2, 230);
}
