using Engine.Navigation;

namespace Game.Story.World;

/// <summary>The root of a world map: its camera, its ground and what the scripts may change of it.</summary>
public sealed class WorldSetting : Component
{
    private const float Reachable = 50;
    private const string PostProcessing = "Post Processing_", ShadowPlane = "Static/Plane_jq", UsualLayer = "Default";

    public EnvironmentSetting? environmentSetting;
    public WorldCamera? SceneCamera;
    public Animator? CameraAnimator;

    private Camera? View => SceneCamera != null && SceneCamera.UniCam != null ? SceneCamera.UniCam : environmentSetting == null ? null : environmentSetting.SceneCamera;

    public void Init()
    {
        environmentSetting = FindEnvironment();
        if (environmentSetting is { SceneCamera: not null }) SceneCamera = null;
        InitCamera();
        Ground.Clear();
        if (environmentSetting is { NavMesh: { } ground } && ground != null) Ground.Add(ground, Transform.Position);
    }

    /// <summary>What is still missing of environment and camera.</summary>
    public void InitCamera()
    {
        environmentSetting = FindEnvironment();
        if (SceneCamera == null && environmentSetting is { SceneCamera: { } camera } && camera != null) SceneCamera = camera.Node.GetOrAdd<WorldCamera>();
    }

    /// <summary>The height of the ground; 0 where there is none.</summary>
    public float GetY(float x, float z) => Ground.Nearest(new(x, 0, z), Reachable, out var found) ? found.Y : 0;

    /// <summary>From now on it is turned as the camera is.</summary>
    public void TranLookAtCamera(Transform tran, Transform? moveTrans)
    {
        var camera = GraphicsManager.Instance != null && GraphicsManager.Instance.MainCamera != null ? GraphicsManager.Instance.MainCamera
            : environmentSetting == null ? null : environmentSetting.SceneCamera;
        if (camera != null) tran.GetOrAddComponent<LookAtTarget>().SetData(camera.Transform, moveTrans);
    }

    /// <summary>What lies under the pointer.</summary>
    public Node? ClickWorldObject(string[]? layers)
    {
        if (View is not { } camera || camera == null) return null;
        var mask = Layers.Mask(layers is { Length: > 0 } ? layers : [UsualLayer]);
        return Rays.First(camera.ScreenToRay(Pointer.Position), out var hit, Reachable, mask) ? hit.Shape.Node : null;
    }

    public void EnableCameraAnimator(bool enable)
    {
        if (CameraAnimator != null) CameraAnimator.Enabled = enable;
    }

    /// <summary>The world is seen from a camera of the scene, with the effects of that number.</summary>
    public void ChangeCameraParams(string path, int num)
    {
        if (string.IsNullOrEmpty(path) || Transform.Find(path) is not { } place) return;
        InitCamera();
        var preset = place.Node.Get<Camera>() ?? throw new InvalidOperationException($"{path} is no camera of {Node.Name}");
        if (place.Node.Get<EnvironmentFogSetting>() is { } fog) fog.SetFog();
        if (environmentSetting != null)
        {
            for (var i = 0; i < environmentSetting.Transform.ChildCount; i++)
            {
                var child = environmentSetting.Transform.Child(i).Node;
                if (child.Name.Contains(PostProcessing)) child.Active = child.Name.EndsWith(num.ToString(), StringComparison.Ordinal);
            }
        }
        if (SceneCamera == null) return;
        var (at, turn) = (place.Position, place.Rotation);
        SceneCamera.SetCameraParams(at.X, at.Y, at.Z, turn.X, turn.Y, turn.Z, turn.W, preset.FieldOfView);
        SceneCamera.UpdatePos(true);
    }

    public void OpenShadowPlane(int show)
    {
        if (Transform.Find(ShadowPlane) is { } plane) plane.Node.Active = show == 1;
    }

    private EnvironmentSetting? FindEnvironment() => environmentSetting != null ? environmentSetting : Node.Get<EnvironmentSetting>(Reach.AllBelow);
}
