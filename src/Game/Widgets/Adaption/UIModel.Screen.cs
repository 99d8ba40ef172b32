namespace Game.Widgets.Adaption;

/// <summary>Measures the screen, and looks for a notch.</summary>
public partial class UIModel
{
    private const float Wide = 1.8f, WithNotch = 2.1f, Narrow = 1.6f, IosNotch = 120;
    private const int NotchTable = 2;
    /// <summary>Matches any machine while the game is being made.</summary>
    private const string TestDevice = "TestPC";

    /// <summary>The screen is much wider than high.</summary>
    public bool IsNeedAdapter { get; set; }
    public bool IsNotchScreen { get; set; }
    /// <summary>For the screens.</summary>
    public string NotchScreenMsg { get; set; } = "-1";
    /// <summary>In units of the canvas.</summary>
    public float NotchScreenPixel { get; set; }

    private static bool IsBeingMade => Application.Platform == Platform.Editor;

    /// <summary>Once more after the screen has changed. What it was before leaves no trace.</summary>
    public void RefreshUIRealSize()
    {
        if (UIScaler == null) return;
        var design = UIScaler.ReferenceResolution;
        var (aspect, designed) = ((float)Screen.Width / Screen.Height, design.X / design.Y);
        ScreenSize = aspect > designed ? new(design.Y * aspect, design.Y) : new(design.X, design.X / aspect);
        (NotchScreenPixel, CameraFovScale) = (0, aspect >= Wide ? ScreenSize.X / design.X : 1);
        CameraFovHeightScale = aspect <= Narrow ? ScreenSize.Y / design.Y : 1;
        Log.Debug($"缺省尺寸:{design},屏幕尺寸:{ScreenSize}，宽高比:{aspect},fov倍率:{CameraFovScale}");

        (IsNeedAdapter, IsNotchScreen) = (aspect >= Wide, false);
        if (aspect >= WithNotch) FindNotch();
        ShowNotch(aspect >= Wide && IsNotchScreen);
        foreach (var area in NeedAdapterRects)
            if (area != null) area.SizeDelta = new(MathF.Round(-NotchScreenPixel), 0);
        foreach (var background in Node.GetAll<BackgroundScaler>(Reach.Below)) background.ChangeSize();
    }

    private void FindNotch()
    {
        IsNotchScreen = Application.Platform == Platform.Ios;
        if (IsNotchScreen)
        {
            NotchScreenPixel = IosNotch;
            return;
        }
        var (model, name) = (Device.Current.Model, $"{Device.Current.Model}_{Device.Current.Name}");
        foreach (var entry in GlobalConfig.get(NotchTable).Split('|', StringSplitOptions.RemoveEmptyEntries))
        {
            if (entry.Split('&') is not [{ Length: > 0 } key, var width, ..] || !name.Contains(key) && !(IsBeingMade && key == TestDevice)) continue;
            (IsNotchScreen, NotchScreenPixel) = (true, QVUtils.ToFloat(width));
            Log.Debug($"刘海屏>>>>>>>>>>型号：{model}, DeviceName：{name},像素：{width}");
            return;
        }
        Log.Debug("全面屏!!!");
    }
}
