namespace Game.Effects.PostProcessing;

/// <summary>Whether the device can draw into all textures that bright colours need.</summary>
internal static class HdrSupport
{
    private static readonly TextureFormat[] Needed = [TextureFormat.DefaultHdr, TextureFormat.Rgb11Float, TextureFormat.RgbaHalf];

    public static bool Check()
    {
        foreach (var format in Needed)
        {
            if (RenderPipeline.Device.Supports(format)) continue;
            GameConsole.Warning("Not Supported : " + format);
            return false;
        }
        return true;
    }
}
