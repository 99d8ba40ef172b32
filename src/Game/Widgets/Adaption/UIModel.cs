namespace Game.Widgets.Adaption;

/// <summary>The root of the interface: its cameras and layers, and how it fits screens of other shapes.</summary>
[OwnContentOnly]
public partial class UIModel : Component
{
    private const string BlurShader = "UI/BackBlur";

    private static readonly PerWorld<UIModel?> inst = new();

    public Canvas? UIRootCanvas;
    public UiRect? UIRootRect;
    public CanvasScaler? UIScaler;
    /// <summary>Leave the notch free.</summary>
    public UiRect[] NeedAdapterRects = [];
    public Camera? BgCamera;
    public Node? GMEUILayer, SceneLayer, ResBg, CaptureBg;
    /// <summary>Shows the blurred background.</summary>
    public Node? BlurBg;
    public Camera? UICamera;
    public Node? MainLayer, EventLayer, NormalLayer;
    public Camera? TopCamera;
    public Node? InfoLayer, TopLayer, LoadingLayer, VideoLayer, SystemLayer;
    public BlurRender? UIBlur;
    public Node? ItemRoot, PowerTipsRoot, ScrollerRoot, FloatTipsRoot, TopRoot;

    public static UIModel? Inst => inst.Value != null ? inst.Value : null;

    /// <summary>Of the canvas, in its own units.</summary>
    public Vector2 ScreenSize { get; set; }
    /// <summary>How much farther than designed cameras look to the sides on wide screens, and up and down on narrow ones.</summary>
    public float CameraFovScale { get; set; } = 1;
    public float CameraFovHeightScale { get; set; } = 1;

    public void Init()
    {
        if (UIBlur != null) UIBlur.Init();
        if (BlurBg != null && BlurBg.Get<LumoRawImage>() is { } background) ShaderModel.Inst.CreateMaterial("TempBackBlurMat", BlurShader, made => background.Material = made);
        RefreshUIRealSize();
    }

    public void Dispose()
    {
        if (UIBlur != null) UIBlur.Dispose();
        if (BlurBg != null && BlurBg.Get<LumoRawImage>() is { Material: { } material } background && material.Shader.Name == BlurShader)
        {
            background.Material = null;
            ShaderModel.Inst.DisposeMaterial(material);
        }
        foreach (var layer in (ReadOnlySpan<Node?>)[
            GMEUILayer, SceneLayer, ResBg, CaptureBg, BlurBg, MainLayer, EventLayer, NormalLayer, InfoLayer, TopLayer, VideoLayer, SystemLayer, LoadingLayer])
        {
            if (layer != null) layer.DisposeChildren();
        }
    }

    protected override void OnCreate() => inst.Value = this;
}
