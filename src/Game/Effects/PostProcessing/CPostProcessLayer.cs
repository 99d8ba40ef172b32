/*
 * Ties a camera's images to the shared manager. Enabling loads the quality settings and registers
 * the layer; for each image DrawImage lets the manager choose the effects and then draw them, with
 * camera and textures in one context that is kept and refilled. AfterDraw lets the manager give
 * the camera's depth back.
 */
namespace Game.Effects.PostProcessing;

/// <summary>On a camera's node: lets the enabled effects work on its images. One layer is current; the main one keeps all others off.</summary>
public sealed class CPostProcessLayer : Component, IImageEffect, IAfterDraw
{
    private const string AssetName = "PostProcessingAsset";

    public Quality m_Quality;
    public string[] m_SpecificName = [];
    public Quality[] m_SpecificQuality = [];

    private Camera? m_CurrentCamera;
    private CPostProcessRenderContext? m_RenderRenderContext;

    public enum Quality
    {
        High = 0,
        Medium = 1,
        Low = 2,
        None = 3,
    }

    public bool is_main_layer { get; set; }

    /// <summary>
    /// Asking also rebuilds the manager's list of chosen effects, which EndImage reads later.
    /// </summary>
    bool IImageEffect.IsIdle => CPostProcessManager.instance.IsIdle(m_Quality);

    public void UpdateContext(RenderTarget source, RenderTarget destination)
    {
        // Filled anew for each image, since the manager changes source and destination while it
        // passes the image along.
        var context = m_RenderRenderContext ??= new();
        (context.current_camera, context.source, context.destination) = (FindCamera()!, source, destination);
    }

    void IImageEffect.DrawImage(RenderTarget source, RenderTarget destination)
    {
        RenderTarget.Active = destination;
        UpdateContext(source, destination);
        // OnRender draws only what is chosen here and thins that list out, so it has to be filled
        // again each time.
        CPostProcessManager.instance.checkSpecificList(m_Quality);
        CPostProcessManager.instance.OnRender(m_RenderRenderContext!, m_Quality);
    }

    void IAfterDraw.AfterDraw(Camera camera) => CPostProcessManager.instance.EndImage(camera);

    protected override void OnEnable()
    {
        // Must come before registering, which copies names and qualities into the manager, paired
        // by index. A name already known there keeps its earlier quality.
        if (BuiltIn.Load<PostProcessAsset>(AssetName) is { } asset)
            (m_SpecificName, m_SpecificQuality) = (asset.postProcessData.m_SpecificName, asset.postProcessData.m_SpecificQuality);
        CPostProcessManager.instance.RegisterPostProcessLayer(this);
    }

    protected override void OnStart()
    {
        if (FindCamera() == null)
        {
            GameConsole.Error("CPostProcessLayer.Start fail. not find camera component", this);
            Enabled = false;
        }
        CPostProcessManager.instance.Initialize();
    }

    protected override void OnDisable() => CPostProcessManager.instance.UnRegisterPostProcessLayer(this);

    protected override void OnDestroy() => (m_CurrentCamera, m_RenderRenderContext) = (null, null);

    /// <summary>The first image may come before the first frame.</summary>
    private Camera? FindCamera() => m_CurrentCamera == null ? m_CurrentCamera = Node.Get<Camera>() : m_CurrentCamera;
}
