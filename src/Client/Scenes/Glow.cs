/*
 * Adds a bloom to the camera's picture with a command list that is recorded once for each picture
 * size and replayed on every draw. The commands name _GlowSource instead of holding the source, so
 * another target of the same size needs no new recording. Three ever smaller levels are blurred in
 * turn, each from the one before.
 */
namespace Client.Scenes;

/// <summary>Lets lamps and flames shine over their edges.</summary>
internal sealed class Glow : Component, IImageEffect
{
    private const int First = 1, Last = 3;
    private static readonly ShaderProperty MainTexture = "_MainTex", Offsets = "_Offsets";

    private readonly CommandList commands = new("Glow");
    private readonly Material material = Stage.Material("Hidden/PostProcessing/Bloom");
    private (int, int) size;

    public float Threshold { get; set; } = 0.96f;
    public float Intensity { get; set; } = 0.085f;

    public void DrawImage(RenderTarget source, RenderTarget destination)
    {
        // Size starts as (0, 0), so the first picture always records.
        if (size != (source.Width, source.Height)) Record(source);
        Shader.Globals.Set("_Threshold", Threshold);
        Shader.Globals.Set("_Intensity", Intensity);
        Shader.Globals.Set("_Saturation", 0.1f);
        // The last recorded copy goes to the active target, so this must come before Execute.
        RenderTarget.Active = destination;
        Shader.Globals.Set("_GlowSource", source);
        commands.Execute();
    }

    private void Record(RenderTarget source)
    {
        size = (source.Width, source.Height);
        commands.Clear();
        for (int level = First; level <= Last; level++)
            foreach (string name in (string[])[Level(level, 0), Level(level, 1)])
                commands.TakeTemporary(name, source.Width >> level + 1, source.Height >> level + 1, 0, TextureFilter.Bilinear, TextureFormat.Rgb11Float);
        commands.Copy("_GlowSource", Level(First, 0), material, 0);
        string from = Level(First, 0);
        for (int level = First; level <= Last; level++)
        {
            // At 1920 x 1080 level 1 is 480 x 270. The step is 0.00625, and the factor height /
            // width below makes it cover about 1.7 texels both ways.
            float step = 3f / (source.Width >> level + 1);
            commands.SetGlobal(Offsets, new Vector4(0, step, 0, 0));
            commands.Copy(from, Level(level, 1), material, 1);
            commands.SetGlobal(Offsets, new Vector4(step * source.Height / source.Width, 0, 0, 0));
            commands.Copy(Level(level, 1), Level(level, 0), material, 1);
            from = Level(level, 0);
        }
        commands.Copy("_GlowSource", TargetRef.Active, material, 3);
    }

    private static string Level(int level, int part) => $"_rtTemp{level}_{part}";
}
