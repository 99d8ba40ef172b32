namespace Game.StartUp;

/// <summary>How the design fits the screen.</summary>
public sealed partial class Launcher
{
    private const float DesignFov = 45;
    /// <summary>Of half the design's field of view.</summary>
    private const float Tangent = 0.41421357f;

    private static readonly string[] Layers =
        ["NormalLayer", "SceneLayer", "InfoLayer", "VideoLayer", "GMEUIRoot", "TopLayer", "MaskTipsLayer", "LoadingLayer", "ThreeDLayer"];

    /// <summary>The size of the canvas in its own units.</summary>
    public Vector2 ScreenSize { get; set; }
    public Vector2 DefaultSize { get; private set; }

    /// <summary>How much wider cameras look on screens narrower than the design.</summary>
    public float FovScale { get; private set; } = 1;

    /// <summary>The notch's width in canvas units.</summary>
    public float Woff { get; private set; }

    public void RefreshUIRealSize()
    {
        if (UIScaler == null) return;
        DefaultSize = UIScaler.ReferenceResolution;
        float aspect = (float)Screen.Width / Screen.Height, design = DefaultSize.X / DefaultSize.Y;
        ScreenSize = aspect > design ? new(aspect * DefaultSize.Y, DefaultSize.Y) : new(DefaultSize.X, DefaultSize.X / aspect);
        if (aspect != design) Match(aspect > design ? 1 : 0);
        else ScreenSize = DefaultSize;
        if (AppSetting_DEBUG) Log.Debug("屏幕转换比例宽高" + ScreenSize);

        var widening = Math.Max(1, design / aspect);
        FovScale = float.RadiansToDegrees(2 * MathF.Atan(widening * Tangent)) / DesignFov;
        if (AppSetting_DEBUG) Log.Debug("镜头距离上幅值>>>>>>" + FovScale);
        if (Find("3DUICamera")?.Node.Get<Camera>() is { } camera) camera.FieldOfView = FovScale * DesignFov;
    }

    /// <summary>The notch's width in pixels of the screen; the height does not matter.</summary>
    public void SDKUpdateUIOffset(float w, float h)
    {
        if (AppSetting_DEBUG) GameConsole.Info($"sdk获取刘海信息后>>>>>>>>>Screen.width{Screen.Width}Screen.height{Screen.Height}");
        RefreshUIRealSize();
        GraphicsQualityManager.Instance.UpdateCurrentResolution();
        Woff = w / (Screen.Width / ScreenSize.X);
        ShowBars();
        UpdateUIOffset();
    }

    /// <summary>Keeps the layers clear of the notch and of the bars above and below.</summary>
    public void UpdateUIOffset()
    {
        if (AppSetting_DEBUG) GameConsole.Info("当前刘海占比值>>>>>>>>>" + Woff);
        var inset = new Vector2(Woff, Math.Max(0, (ScreenSize.Y - DefaultSize.Y) / 2));
        foreach (var name in Layers)
        {
            if (Find(name) is UiRect layer) (layer.OffsetMin, layer.OffsetMax) = (inset, -inset);
            else if (name != "ThreeDLayer") GameConsole.Error($"The scene has no layer '{name}'");
        }
    }

    private void Match(float value)
    {
        UIScaler!.MatchValue = value;
        if (TopUIScaler != null) TopUIScaler.MatchValue = value;
    }

    private void ShowBars()
    {
        if (TopUIRoot == null) return;
        foreach (var bar in (string[])["MatchBlack/top", "MatchBlack/bottom"])
        {
            if (TopUIRoot.Transform.Find(bar) is { } found) found.Node.Active = ScreenSize.Y > DefaultSize.Y;
        }
    }

    /// <summary>Anywhere, also what is switched off or has not woken up yet.</summary>
    private static Transform? Find(string name)
    {
        foreach (var root in Scene.Roots)
        {
            foreach (var at in root.Transform.Below(true))
            {
                if (at.Name == name) return at;
            }
        }
        return null;
    }
}
