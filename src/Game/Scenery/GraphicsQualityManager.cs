namespace Game.Scenery;

/// <summary>Chooses how well the game is drawn: as a whole, or part by part.</summary>
public partial class GraphicsQualityManager : ComponentSingleton<GraphicsQualityManager>
{
    // The density of a screen that each level is enough for, and how much of the screen's own size it draws at most.
    public int DpiHigh = 350;
    public int DpiMidle = 300;
    public int DpiLow = 250;
    public int IOSDpiHigh = 400;
    public int IOSDpiMidle = 350;
    public int IOSDpiLow = 300;
    public float RenderScaleHigh = 0.85f;
    public float RenderScaleMiddle = 0.68f;
    public float RenderScaleLow = 0.68f;

    [Stored] private LevelTemplate _uitraLevel = new();
    [Stored] private LevelTemplate _highLevel = new();
    [Stored] private LevelTemplate _midleLevel = new();
    [Stored] private LevelTemplate _lowLevel = new();
    private (int Width, int Height) _defaultResolution;

    public LevelTemplate UItraLevel => _uitraLevel;
    public LevelTemplate HighLevel => _highLevel;
    public LevelTemplate MidleLevel => _midleLevel;
    public LevelTemplate LowLevel => _lowLevel;

    public static bool IsSimulator() => Device.Current.Processor.StartsWith("x86", StringComparison.OrdinalIgnoreCase);

    public override void Init() => UpdateCurrentResolution();

    /// <summary>The window's own size, from which levels take their share.</summary>
    public void UpdateCurrentResolution() => _defaultResolution = (Screen.WindowWidth, Screen.WindowHeight);

    /// <summary>0 is the best, 2 the last but one; any other number is the plainest.</summary>
    public void SetTemplateLevel(int level)
    {
        var chosen = level switch { 0 => _uitraLevel, 1 => _highLevel, 2 => _midleLevel, _ => _lowLevel };
        SetTextureLevel(chosen.Texture);
        SetEffectLevel(chosen.Effect);
        SetResolutionLevel(chosen.Resolution);
        SetModelLevel(chosen.Model);
        SetWaterLevel(chosen.Water);
        SetAntiAliasingLevel(chosen.AntiAliasing);
        SetShadowLevel(chosen.Shadow);
        SetPostProcessLevel(chosen.PostProcess);
        SetGrassEnable(chosen.Grass);
        SetHDREnable(chosen.HDR);
    }

    public int GetLevel(int level) => level is >= -1 and <= 2 ? level : (int)EQualityLevel.Low;

    public void SetGameFPS(int fps) => Clock.TargetRate = fps;

    /// <summary>Screens with fine pixels are drawn with fewer of them.</summary>
    public void SetResolutionLevel(EQualityLevel level)
    {
        var dpi = Math.Max(Screen.Dpi, 1);
        var scale = level switch
        {
            EQualityLevel.UItra => 1,
            EQualityLevel.High => Math.Min(DpiHigh / dpi, RenderScaleHigh),
            EQualityLevel.Middle => Math.Min(DpiMidle / dpi, RenderScaleMiddle),
            EQualityLevel.Low or EQualityLevel.None => Math.Min(DpiLow / dpi, RenderScaleLow),
            _ => RenderScaleLow,
        };
        if (Launcher.Inst is { } launcher && launcher != null && launcher.AppSetting_DEBUG)
        {
            GameConsole.Info("SetResolutionLevel========>curDpi = " + dpi);
            GameConsole.Info("SetResolutionLevel========>level = " + level);
            GameConsole.Info("SetResolutionLevel========>scale = " + scale);
            GameConsole.Info("SetResolutionLevel========>_defaultResolution.width = " + _defaultResolution.Width);
            GameConsole.Info("SetResolutionLevel========>_defaultResolution.height = " + _defaultResolution.Height);
        }
        Screen.SetSize((int)(scale * _defaultResolution.Width), (int)(scale * _defaultResolution.Height));
    }
}
