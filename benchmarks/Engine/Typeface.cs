namespace Benchmarks.Engine;

/// <summary>The face that the game's texts are written in.</summary>
internal static class Typeface
{
    public const string File = "/usr/share/fonts/truetype/wqy/wqy-microhei.ttc";

    public static Font Load() => new("Default", [System.IO.File.ReadAllBytes(File)]);
}
