/*
 * Keeps the registered virtual cameras in order, picks the leader and makes the main camera follow
 * it. The pose is written by _updateMainCameraPos in the late update, the lens by process in the
 * frame or fixed step. Registering, unregistering and refreshing run choice, placement and process
 * at once, in that order. Before the set-up there is no main camera, so a registration then picks
 * a leader but moves nothing.
 */
namespace Game.Cameras;

// Which virtual camera leads, and how the main camera follows it.
public sealed partial class GraphicsManager
{
    private static readonly Vector3 _customLightEuler = new(34.5f, 32, 0), _customDialogueLightEuler = new(43, -33, 0);

    public event Action<VisualCamera>? UnregisterCameraEvent;
    public event Action<VisualCamera>? RegisterCameraEvent;

    /// <summary>The leading virtual camera also decides about the lens.</summary>
    public bool AllowVisualCameraParamCover = true;

    /// <summary>Leading ones first; of equal ones the latest.</summary>
    private readonly List<VisualCamera> VisualCameras = [];
    private VisualCamera? _currentVisualCamera;
    /// <summary>
    /// The followed pose without the shake, which PlaceMainCamera adds on top.
    /// </summary>
    private Vector3 _baseMainCameraPos;
    private Quaternion _baseMainCameraRotate;

    /// <summary>The one that is followed. The last one to leave stays until another comes.</summary>
    public VisualCamera? CurrentVisualCamera => _currentVisualCamera == null ? null : _currentVisualCamera;

    public void RegisterVisualCamera(VisualCamera camera)
    {
        if (VisualCameras.Contains(camera)) return;
        // Put in front, because the sort keeps the order of equals and so the latest stays ahead
        // of them.
        VisualCameras.Insert(0, camera);
        // Comes before the event, so listeners already see the new leader.
        RefreshCurrentVisualCamera();
        RegisterCameraEvent?.Invoke(camera);
        if (CustomLightManager.isExist) CustomLightManager.Instance.Update();
    }

    public void UnregisterVisualCamera(VisualCamera camera)
    {
        if (!VisualCameras.Remove(camera)) return;
        RefreshCurrentVisualCamera();
        UnregisterCameraEvent?.Invoke(camera);
        if (CustomLightManager.isExist) CustomLightManager.Instance.Update();
    }

    /// <summary>Chooses anew who leads, and moves the main camera there.</summary>
    public void RefreshCurrentVisualCamera()
    {
        _SortAndGetCurrentVisualCamera();
        _updateMainCameraPos();
        process();
    }

    /// <summary>A cut, whatever the leading camera says about easing.</summary>
    public void UpdateMainCameraPosImmediate()
    {
        if (CurrentVisualCamera is not { } leader || _mainCamera == null) return;
        (_baseMainCameraRotate, _baseMainCameraPos) = (leader.Transform.Rotation, leader.Transform.Position);
        PlaceMainCamera(_mainCamera.Transform);
    }

    private void _SortAndGetCurrentVisualCamera()
    {
        // An empty list leaves the old leader and Camera.Current in place.
        if (VisualCameras.Count == 0) return;
        // An insertion sort, highest level first. The strict comparison keeps equals in order,
        // which List.Sort does not promise: levels 5 (new), 10, 5 (old) become 10, 5 (new), 5
        // (old).
        for (var i = 1; i < VisualCameras.Count; i++)
        {
            var camera = VisualCameras[i];
            var place = i;
            for (; place > 0 && VisualCameras[place - 1].Level < camera.Level; place--) VisualCameras[place] = VisualCameras[place - 1];
            VisualCameras[place] = camera;
        }
        // The first Solo camera leads even over higher levels. If there is none, FindIndex gives
        // -1 and Max turns it into 0, the top of the list.
        _currentVisualCamera = VisualCameras[Math.Max(0, VisualCameras.FindIndex(static camera => camera.Solo))];
        Camera.Current = _currentVisualCamera.CrrentCamera;
    }

    /// <summary>One step of the whole rig.</summary>
    private void process()
    {
        _catchExHandleEvents();
        if (_mainCamera == null) return;
        // Counted by index, since a foreach would throw if an extension registered or removed a
        // camera meanwhile.
        for (var i = 0; i < VisualCameras.Count; i++) VisualCameras[i].UpdateExtension(_deltaTime);
        if (AllowVisualCameraParamCover && CurrentVisualCamera is { } leader && leader.CrrentCamera is { } lens) CoverLens(_mainCamera, leader, lens);
        // Comes after CoverLens, so the sub cameras get the lens of this same step.
        foreach (var camera in SubCameras) CopyLens(_mainCamera, camera);
    }

    private void _catchExHandleEvents()
    {
        if (RenderQuality.Level == _qualityLevelCache) return;
        // Stored before the call, so a listener that refreshes the cameras does not set off the
        // same report again.
        _qualityLevelCache = RenderQuality.Level;
        OnQualityLevelChanged?.Invoke(_qualityLevelCache);
    }

    /// <summary>Each value comes from the leader if it wants so, else from the settings.</summary>
    private void CoverLens(Camera main, VisualCamera leader, Camera lens)
    {
        var settings = mainCameraDesInfo.lensSetting;
        // The part of the remaining way covered in one step, not scaled by time. With
        // Interpolation 0.25 a field of view going from 60 to 40 becomes 55, then 51.25. Zero
        // means no easing, so the value jumps.
        var share = leader.IgnoreInterpolationOnce || leader.Interpolation == 0 ? 1 : Math.Min(leader.Interpolation, 1);

        main.Clear = leader.OverrideClearFlags ? lens.Clear : (CameraClear)settings.ClearFlags;
        main.Background = Color.Lerp(main.Background, leader.OverrideBackground ? lens.Background : settings.BackgroundColor, share);
        main.Orthographic = leader.OverrideOrthographic ? lens.Orthographic : settings.isOrthographicCamera;
        main.OrthographicSize = Ease(main.OrthographicSize, leader.OverrideOrthographic ? lens.OrthographicSize : settings.OrthographicSize, share);
        main.FieldOfView = Ease(main.FieldOfView, leader.OverrideFieldOfView ? lens.FieldOfView : settings.FieldOfView, share);
        main.Near = Ease(main.Near, leader.OverrideNearPlane ? lens.Near : settings.NearClipPlane, share);
        main.Far = Ease(main.Far, leader.OverrideFarPlane ? lens.Far : settings.FarClipPlane, share);
        main.RenderingPath = leader.OverrideRenderingPath ? lens.RenderingPath : settings.RenderingPath;
        main.OcclusionCulling = leader.OverrideOcclusionCulling ? lens.OcclusionCulling : settings.UseOcclusionCulling;
    }

    /// <summary>Ends on the very value.</summary>
    private static float Ease(float from, float to, float share) => share >= 1 ? to : Maths.Lerp(from, to, share);

    // The flag counts the other way round than for the lens: where poses are eased, lenses jump.
    private void _updateMainCameraPos()
    {
        if (CurrentVisualCamera is not { } leader || _mainCamera == null) return;
        var (main, place) = (_mainCamera.Transform, leader.Transform);
        // With Interpolation 0.25 and the flag set, a camera at 0 heading for 8 moves to 2; with
        // the flag clear it goes straight to 8.
        var share = !leader.IgnoreInterpolationOnce || leader.Interpolation == 0 ? 1 : Math.Min(leader.Interpolation, 1);
        _baseMainCameraRotate = share >= 1 ? place.Rotation : Quaternion.Lerp(main.Rotation, place.Rotation, share);
        _baseMainCameraPos = share >= 1 ? place.Position : Vector3.Lerp(main.Position, place.Position, share);
        PlaceMainCamera(main);
        // Last, because the light takes its angle from the pose just written.
        TurnDirectionalLight(_mainCamera);
    }

    private void PlaceMainCamera(Transform main)
    {
        main.Rotation = _baseMainCameraRotate;
        main.Position = _baseMainCameraPos + Effect.CamShakeOffset;
    }

    private static void TurnDirectionalLight(Camera main)
    {
        var light = CustomLightManager.Instance.CustomDirectionLight;
        if (light == null) return;
        if (light.IsDialogueAutoAngle)
        {
            // A fixed direction as seen from the camera. CameraToWorld turns it into the world, so
            // the light keeps its angle to the view; TransformNormal leaves the camera's position
            // out.
            var seen = Vector3.Transform(Vector3.UnitZ, Rotations.FromEuler(new Vector3(0, 180, 0) + _customDialogueLightEuler));
            light.Transform.Rotation = Rotations.Look(Vector3.TransformNormal(seen, main.CameraToWorld), Vector3.UnitY);
        }
        // Runs second, so it wins when both flags are set. Angles are added one by one: a camera
        // at (10, 90, 0) gives a light at (44.5, 122, 0).
        if (light.IsAutoAngle) light.Transform.Euler = main.Transform.Euler + _customLightEuler;
    }
}
