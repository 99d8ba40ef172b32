namespace Game.Scenery.Lights;

/// <summary>
/// Lights one figure. While the scene has no directional light, it shines from a side that depends on where the camera looks from.
/// </summary>
public class CustomRoleLight : Component
{
    private const float FullTurn = 360, Jump = 100, Arrived = 1;

    private static readonly ShaderProperty FakePos = "_FakeLightPos", FakeScale = "_FakeLightScale", FakeColor = "_FakeLightColor",
        FakeStart = "_FakeLightAttenStart", FakeEnd = "_FakeLightAttenEnd", DirectionalDir = "_DirectionalLightDir",
        DirectionalColor = "_DirectionalLightColor", Ambient = "_AmbientColor";
    private static readonly ShaderProperty[] OfLamp = [FakePos, FakeScale, FakeColor, FakeStart, FakeEnd], OfSun = [DirectionalDir, DirectionalColor, Ambient];

    public bool isAutoRotate = true;

    /// <summary>In ascending degrees: where each sector of the camera's view begins, and how the light stands in it.</summary>
    public float[] startAngles = [];
    public Vector3[] LightDirs = [];

    /// <summary>The greatest share of the way that it turns in one frame.</summary>
    public float rotationSpeed = 0.3f;

    /// <summary>These colours instead of those of the scene.</summary>
    public bool isOverrideScenceColorSetting;
    public Color lightColor = Color.White;
    public float intensity = 1;
    public Color ambientColor = Color.White;

    /// <summary>The figure.</summary>
    public Transform? target;

    /// <summary>Where a lamp seems to stand; its colour fades between the two distances.</summary>
    public Transform? fakeGradualPos;
    public Color fakeGradualColor = Color.White;
    public float fakeGradualStart;
    public float fakeGradualEnd = 10;

    /// <summary>Counts instead of the main camera.</summary>
    public Transform? OverrideCamDir;

    private readonly ShaderValues block = new();
    private bool isControlDirAndColor = true;
    private Renderer[] renderers = [];
    private EnvironmentSetting? curSetting;
    private VisualCamera? curVCam;
    private int oldRotIndex;
    private float mTotalAngle;
    private float curSpeed;

    /// <summary>False while the scene's directional light decides about direction and colour.</summary>
    public void SetControlDir(bool control) => isControlDirAndColor = control;

    public void UpdateLight()
    {
        if (target == null) return;
        UpdateLightDir(true);
        SetMaterialProperty();
    }

    /// <summary>The sector from which the camera looks.</summary>
    public int GetCurRotIndex()
    {
        var isRigReady = GraphicsManager.IsInit();
        if (startAngles.Length == 0 || !isRigReady && OverrideCamDir == null) return 0;
        var seen = -(OverrideCamDir != null ? OverrideCamDir : GraphicsManager.Instance.MainCamera.Transform).Forward;
        if (Transform.Parent != null) seen = Transform.Parent.DirectionToLocal(seen);
        var angle = float.RadiansToDegrees(MathF.Atan2(seen.Z, seen.X));
        if (angle < 0) angle += FullTurn;
        for (var i = startAngles.Length - 1; i >= 0; i--)
            if (angle >= startAngles[i]) return i;
        return startAngles.Length - 1;
    }

    public void UpdateLightDir(bool isLerp)
    {
        if (!isAutoRotate || !isControlDirAndColor || LightDirs.Length == 0) return;
        var cur = Math.Min(GetCurRotIndex(), LightDirs.Length - 1);
        if (cur != oldRotIndex) BeginTurn(cur);
        if (OverrideCamDir == null && GraphicsManager.IsInit() && GraphicsManager.Instance.CurrentVisualCamera != curVCam)
        {
            curSpeed = Jump;
            curVCam = GraphicsManager.Instance.CurrentVisualCamera;
        }
        var goal = Rotations.FromEuler(LightDirs[cur]);
        Transform.LocalRotation = Quaternion.Slerp(Transform.LocalRotation, goal, Math.Clamp(curSpeed, 0, 1));
        if (AngleBetween(Transform.LocalRotation, goal) < Arrived) mTotalAngle = 0;
    }

    public void SetMaterialProperty()
    {
        var (color, ambient) = ChooseColors();
        foreach (var renderer in renderers)
            if (renderer != null) Light(renderer, color, ambient);
    }

    /// <summary>The renderer's other values stay.</summary>
    private void Light(Renderer renderer, Color color, Color ambient)
    {
        renderer.GetValues(block);
        block.Set(FakePos, fakeGradualPos == null ? Vector4.Zero : new(fakeGradualPos.Position, 0));
        block.Set(FakeScale, target == null ? Vector4.One : new(target.WorldScale, 0));
        block.Set(FakeColor, fakeGradualColor);
        block.Set(FakeStart, fakeGradualStart);
        block.Set(FakeEnd, fakeGradualEnd);
        if (isControlDirAndColor)
        {
            block.Set(DirectionalDir, new Vector4(-Transform.Forward, intensity));
            block.Set(DirectionalColor, color);
            block.Set(Ambient, ambient);
        }
        else Remove(OfSun);
        renderer.SetValues(block);
    }

    private void Remove(ShaderProperty[] names)
    {
        foreach (var name in names) block.Remove(name);
    }

    protected override void OnEnable()
    {
        CustomLightManager.Instance.AddRoleLight(this);
        curSetting = EnvironmentSetting.GetCurrentEnvironmentSetting();
        if (target != null) renderers = target.Node.GetAll<Renderer>(Reach.AllBelow);
        UpdateLightDir(false);
        SetMaterialProperty();
    }

    protected override void OnDisable()
    {
        foreach (var renderer in renderers)
        {
            if (renderer == null) continue;
            renderer.GetValues(block);
            Remove(OfLamp);
            Remove(OfSun);
            renderer.SetValues(block);
        }
        if (CustomLightManager.isExist) CustomLightManager.Instance.RemoveRoleLight(this);
    }

    /// <summary>The farther it is, the faster it goes.</summary>
    private void BeginTurn(int cur)
    {
        var (low, high) = (Math.Min(cur, oldRotIndex), Math.Max(cur, oldRotIndex));
        var between = startAngles[high] - startAngles[low];
        if (high - low > startAngles.Length + low - high) between = FullTurn - between;
        mTotalAngle += Math.Abs(between);
        curSpeed = Math.Min(mTotalAngle / FullTurn, 1) * rotationSpeed;
        oldRotIndex = cur;
    }

    private (Color Color, Color Ambient) ChooseColors()
    {
        if (isOverrideScenceColorSetting) return (lightColor with { A = lightColor.A * intensity }, ambientColor);
        if (curSetting == null) return default;
        var figure = curSetting.CharacterLightColor;
        return (figure with { A = figure.A * curSetting.CharacterLightIntensity }, curSetting.CharacterAmbientColor);
    }

    private static float AngleBetween(Quaternion a, Quaternion b) =>
        2 * float.RadiansToDegrees(MathF.Acos(Math.Min(Math.Abs(Quaternion.Dot(a, b)), 1)));
}
