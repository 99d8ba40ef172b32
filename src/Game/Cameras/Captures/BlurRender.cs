/*
 * Sends the camera's image three times through a blur material: into a small texture, back into
 * the source and on to the destination. Init requests the material on enabling, and IsIdle stays
 * true until it is usable. Disabling gives back the small texture but keeps the material, which
 * Dispose destroys.
 */
namespace Game.Cameras.Captures;

/// <summary>Blurs everything that its camera sees.</summary>
public sealed class BlurRender : Component, IImageEffect
{
    private const int Reduction = 4;
    private const float OffsetOfPower = 0.01f;
    private static readonly ShaderProperty Offset = "_Offset";

    public float Power = 1;

    private RenderTarget? _temp;
    private Material? renderMat;

    bool IImageEffect.IsIdle => !ShaderBridge.IsUsable(renderMat);

    public void Init()
    {
        if (!ShaderBridge.IsUsable(renderMat)) ShaderModel.Inst.CreateMaterial("TempBlurRenderMat", "Hidden/PostEffect/GaussBlur", made => renderMat = made);
    }

    public void Dispose()
    {
        OnDisable();
        if (renderMat != null) renderMat.DestroyNow();
        renderMat = null;
    }

    void IImageEffect.DrawImage(RenderTarget source, RenderTarget destination)
    {
        renderMat!.Set(Offset, Power * OffsetOfPower);
        // Taken at the first image and kept until disabling; 1920 by 1080 gives 480 by 270.
        if (_temp == null) _temp = RenderTextureUtility.New(source.Width / Reduction, source.Height / Reduction, source.DepthBits);
        Draw.Copy(source, _temp, renderMat);
        // The source serves as scratch space, so its sharp picture is gone from here on.
        Draw.Copy(_temp, source, renderMat);
        Draw.Copy(source, destination, renderMat);
    }

    protected override void OnEnable() => Init();

    protected override void OnDisable()
    {
        if (_temp != null) RenderTextureUtility.Release(_temp);
        _temp = null;
    }
}
