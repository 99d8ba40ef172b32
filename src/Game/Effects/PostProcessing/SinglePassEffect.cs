/*
 * Carries the effects that draw the image once through one material. A subclass gives the end of
 * the shader's name to the constructor and its values in Bind. The three quality callbacks lead to
 * the same Setup, which finds the material and has it filled before it records the copy.
 */
namespace Game.Effects.PostProcessing;

/// <summary>One pass over the whole image, the same at every quality.</summary>
public abstract class SinglePassEffect : APostProcessing
{
    protected static readonly ShaderProperty MainTex = "_MainTex";

    private readonly string shader;

    /// <summary>
    /// "RainDrop", for instance, becomes "Hidden/PostProcessing/RainDrop".
    /// </summary>
    private protected SinglePassEffect(string shader) => this.shader = "Hidden/PostProcessing/" + shader;

    public override void OnInitialized() => CreateCommandBuffer(GetIdentify() + ".OnRender()");

    public override void OnRenderLevelHigh(CPostProcessRenderContext context) => Setup(context);
    public override void OnRenderLevelMedium(CPostProcessRenderContext context) => Setup(context);
    public override void OnRenderLevelLow(CPostProcessRenderContext context) => Setup(context);

    public void Setup(CPostProcessRenderContext context)
    {
        if (!FindMaterial(shader, context, out var material)) return;
        command.SetGlobal(MainTex, context.source);
        // Commands run in the order they are recorded, so globals that Bind sets on the command
        // buffer must come before the copy.
        Bind(material, context);
        command.Copy(context.source, context.destination, material);
    }

    /// <summary>Gives the pass what it reads.</summary>
    private protected abstract void Bind(Material material, CPostProcessRenderContext context);
}
