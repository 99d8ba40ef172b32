/*
 * Copies the active target into a texture of screen size, blurs it through two smaller temporary
 * ones and sets the result as a global texture. The component switches itself off on creation and
 * after each image, and CaptureFrameAndBlur only adds a callback. AfterDraw captures if needed and
 * then calls all who wait. The texture stays on loan until ReleaseRenderTexture or destruction.
 */
namespace Game.Cameras.Captures;

/// <summary>On a camera: takes its next image, blurs it and offers it to all shaders. Asleep until somebody asks.</summary>
public sealed class KawaseBlurCommand : Component, IAfterDraw
{
    private const string BlurShader = "Hidden/RenderFeature/KawaseBlur";
    private static readonly ShaderProperty Offset = "_offset";

    public float blurOffset = 0.05f;

    /// <summary>Each pass reaches farther by this.</summary>
    public float blurRate = 0.1f;
    public int passes = 4;
    public int downsample = 2;
    public string targetName = "_ScreenTex";

    private readonly CommandList mCmd = new(nameof(KawaseBlurCommand));
    private ShaderProperty tmpRT1 = "tmpBlurRT1", tmpRT2 = "tmpBlurRT2";
    private RenderTarget? mRenderTex;
    private Material? mBlurMat;
    private Action? mCaptureAction;

    /// <summary>All who ask before the image is drawn are told.</summary>
    public void CaptureFrameAndBlur(Action? action) => mCaptureAction += action;

    public void ReleaseRenderTexture()
    {
        // Callbacks still waiting are dropped without being called.
        mCaptureAction = null;
        if (mRenderTex != null) RenderTarget.Release(mRenderTex);
        mRenderTex = null;
    }

    void IAfterDraw.AfterDraw(Camera camera)
    {
        // Switched off before the callbacks run, so that one of them can switch it on again for
        // another image.
        Enabled = false;
        // While a window covers the world, its picture stays.
        if (mRenderTex == null || !GraphicsManager.Instance.StopRender) Capture();
        // Emptied before the call, so that a request made inside a callback waits for the next
        // image and is not wiped.
        var call = mCaptureAction;
        mCaptureAction = null;
        call?.Invoke();
    }

    protected override void OnCreate() => Enabled = false;

    protected override void OnDestroy()
    {
        mCmd.Clear();
        ReleaseRenderTexture();
        if (mBlurMat != null) mBlurMat.Destroy();
    }

    private void Capture()
    {
        // The commands change the active target, so it is remembered here and put back after them.
        var active = RenderTarget.Active;
        var format = active == null ? TextureFormat.Rgba8 : active.Format;
        if (mRenderTex == null) mRenderTex = RenderTarget.Take(Screen.Width, Screen.Height, 0, format);
        Record(mRenderTex, format);
        mCmd.Execute();
        RenderTarget.Active = active;
    }

    private void Record(RenderTarget image, TextureFormat format)
    {
        // The manager is there before the game's shaders are.
        if (!ShaderBridge.IsUsable(mBlurMat) && Shader.Find(BlurShader) is { } shader) mBlurMat = new(shader);
        // A downsample of zero or less counts as 1; with 2, 1920 by 1080 is blurred at 960 by 540.
        var (width, height) = (Screen.Width / Math.Max(downsample, 1), Screen.Height / Math.Max(downsample, 1));
        mCmd.Clear();
        mCmd.BeginSample(mCmd.Name);
        mCmd.TakeTemporary(tmpRT1, width, height, 0, TextureFilter.Bilinear, format);
        mCmd.TakeTemporary(tmpRT2, width, height, 0, TextureFilter.Bilinear, format);
        mCmd.SetGlobal(Offset, blurOffset + blurRate);
        mCmd.Copy(TargetRef.Active, image);
        mCmd.Copy(image, tmpRT1, mBlurMat);
        // The first and last blur stand outside the loop, so they run even when passes is below 2.
        // By default the four offsets are 0.15, 0.15, 0.25 and 0.35. After each round the names
        // are swapped, so that tmpRT1 holds the newest picture.
        for (var i = 1; i < passes - 1; i++)
        {
            mCmd.SetGlobal(Offset, blurOffset + blurRate * i);
            mCmd.Copy(tmpRT1, tmpRT2, mBlurMat);
            (tmpRT1, tmpRT2) = (tmpRT2, tmpRT1);
        }
        mCmd.SetGlobal(Offset, blurOffset + blurRate * (passes - 1));
        mCmd.Copy(tmpRT1, tmpRT2, mBlurMat);
        // Without the material this only scales the result back up.
        mCmd.Copy(tmpRT2, image);
        mCmd.SetGlobal(targetName, (TargetRef)image);
        mCmd.EndSample();
        mCmd.ReleaseTemporary(tmpRT1);
        mCmd.ReleaseTemporary(tmpRT2);
    }
}
