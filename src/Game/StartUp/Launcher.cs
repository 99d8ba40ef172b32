namespace Game.StartUp;

/// <summary>The root of the first scene: its settings and the measured screen are read everywhere.</summary>
public sealed partial class Launcher : Component
{
    [NotStored] public LauncherLoading? loadingWin;
    /// <summary>1: under review by a store, which skips the hot update.</summary>
    [NotStored] public int IsArraigned;
    /// <summary>The hot update's version.</summary>
    [NotStored] public string SdkUpdateVersion = "";
    [NotStored] public bool IsShowSplashOver;

    /// <summary>Null before the first scene.</summary>
    public static Launcher Inst { get; private set; } = null!;

    /// <summary>The size of the canvas in its own units.</summary>
    public Vector2 ScreenSize { get; set; }
    public Vector2 DefaultSize { get; private set; }

    /// <summary>How much wider cameras look on screens narrower than the design.</summary>
    public float FovScale { get; private set; } = 1;

    /// <summary>The notch's width in canvas units.</summary>
    public float Woff { get; private set; }
}
