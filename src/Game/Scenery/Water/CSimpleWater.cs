namespace Game.Scenery.Water;

/// <summary>A mirror that moves. The quality levels choose how much its shader does.</summary>
public class CSimpleWater : CMirrorReflection
{
    private static readonly PerWorld<List<CSimpleWater>> _SimpleWaterList = new(static () => []);

    public static bool IsCameraDepthEnable = true;
    public static int LOD = 300;
    public static int TextureSize = 1024;

    public Material? WaterMat;

    private static Camera? Main => GraphicsManager.Instance == null ? null : GraphicsManager.Instance.MainCamera;

    public static void SetWaterLevel(int lod, int rtSize, bool isEnableCameraDepth)
    {
        (LOD, TextureSize, IsCameraDepthEnable) = (lod, rtSize, isEnableCameraDepth);
        foreach (var water in _SimpleWaterList.Value) water.SetQuality();
    }

    public void SetQuality()
    {
        if (WaterMat == null) return;
        WaterMat.Shader.DetailLimit = LOD;
        m_TextureSize = TextureSize;
    }

    /// <summary>Water that knows how deep it is needs the depth of the scene.</summary>
    public override void BeforeDraw(Camera camera)
    {
        base.BeforeDraw(camera);
        SetDepth(IsCameraDepthEnable);
    }

    protected override void OnCreate()
    {
        _SimpleWaterList.Value.Add(this);
        SetQuality();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        SetDepth(false);
    }

    protected override void OnDestroy()
    {
        WaterMat = null;
        SetDepth(false);
        _SimpleWaterList.Value.Remove(this);
    }

    /// <summary>Effects on the picture may need it too.</summary>
    private static void SetDepth(bool on)
    {
        if (Main is { } main) main.DepthTexture = on || CPostProcessManager.instance.is_need_camera_depth;
    }
}
