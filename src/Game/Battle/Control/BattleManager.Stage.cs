/*
 * Carries a battle from the end of resource loading to the point where it can start, and adjusts
 * the cameras for it. OnCacheFinish loads the stage when this manager has to bring it, then
 * OnStageReady loads the teams and binds the interface, and OnLoadFinish reports progress and
 * picks the view's camera. SceneTemplate is the state these steps share. A battle of type AfkDemo
 * starts itself at the end of that path; other types wait for the calls that start them.
 */
using static BattleDef;

// The stage, its cameras, and the moment when everything is loaded.
public sealed partial class BattleManager
{
    private const string StageCamera = "Environment/Parent/Main Camera", StageEnvironment = "Environment", PostProcessing = "Post Processing_",
        InterfacePath = "UIRoot/NormalLayer/BattleView";
    private const float FullWidth = 1560, LeastWidth = 1280;

    /// <summary>Narrow screens see as much of the width as wide ones.</summary>
    public float GetBattleCameraFieldOfView(float fieldOfView)
    {
        var (width, factor) = (Launcher.Inst.ScreenSize.X, Launcher.Inst.FovScale);
        if (width >= FullWidth) return fieldOfView * factor;
        // The tangent is widened, not the angle, because the visible extent grows with the tangent
        // of half the angle. At a width of 1280 the factor is 1560 / 1280 = 1.21875, so 60 degrees
        // become about 70.3. Narrower screens are counted as 1280, which caps the widening there.
        var widening = FullWidth / Math.Max(width, LeastWidth);
        return float.RadiansToDegrees(2 * MathF.Atan(widening * MathF.Tan(float.DegreesToRadians(fieldOfView) / 2))) * factor;
    }

    /// <summary>Hands the main camera over to the stage's camera, or back.</summary>
    public void SetCineAndVisualCam(bool isOpen)
    {
        if (MainCamera is { } camera && camera.Node.Get<CameraBrain>() is { } brain) brain.Enabled = isOpen;
        if (StageVisualCamera is { } visual) visual.Enabled = isOpen;
    }

    /// <summary>Lets something face the player.</summary>
    public void LookAtBattleUICamera(Transform tran, Transform moveTrans)
    {
        if (MainCamera is { } camera) tran.Node.GetOrAdd<LookAtTarget>().SetData(camera.Transform, moveTrans);
    }

    public void UnLoadVirtualCamera() => BattleView.UnLoadVirtualCamera(MainCamera);

    public void SetSceneObjActive(bool isShow)
    {
        if (SceneTemplate != null) SceneTemplate.Active = isShow;
    }

    private static Camera? MainCamera => GraphicsManager.Instance != null && GraphicsManager.Instance.MainCamera is { } camera && camera != null ? camera : null;

    private static VisualCamera? StageVisualCamera => VirtualCamera.All is [var first, ..] ? first.Node.Get<VisualCamera>() : null;

    private bool IsStageOwner => IsTestBattle || IsLoadScne;

    private void OnCacheFinish()
    {
        // Without a stage to load, or with one already in place, the path still has to go on, or
        // loading would never finish.
        if (!IsStageOwner || SceneTemplate != null || !isStageCached || Scene?.Cfg is not { } stage)
        {
            OnStageReady();
            return;
        }
        FPoolManager.Instance.LoadObjectFromPool(stage.ScenePath, SceneRoot, (_, instance) =>
        {
            // A failed load leaves SceneTemplate null and the battle continues without a stage.
            if (instance != null) SceneTemplate = instance.Node;
            OnStageReady();
        }, Def.Pool_Battle_Scene);
    }

    private void OnStageReady()
    {
        if (IsStageOwner && SceneTemplate != null) PrepareStage(SceneTemplate.Transform);
        Scene?.Battle.LoadTeams(true);
        View = Engine.Objects.Scene.Find(InterfacePath) is { } node ? node.GetOrAdd<BattleView>() : null;
        // A missing UiRoot marks a view that still needs Init, so a view kept from an earlier
        // battle is not set up twice.
        if (View != null && View.UiRoot == null) View.Init();
        OnLoadFinish();
    }

    /// <summary>The camera cuts to the stage, and of its looks the one that belongs to the camera is switched on.</summary>
    private void PrepareStage(Transform stage)
    {
        if (stage.Find(StageCamera)?.Node.Get<VisualCamera>() is { } camera) camera.Interpolation = 0;
        if (Scene?.Cfg is not { BattleCamera.Length: > 0 } row || stage.Find(StageEnvironment) is not { } environment) return;
        // Digits are gathered from the whole path and compared as text: "Cam_02" gives "02", which
        // matches "Post Processing_02" but not "Post Processing_2".
        var number = string.Concat(row.BattleCamera.Where(char.IsAsciiDigit));
        for (var i = 0; i < environment.ChildCount; i++)
        {
            var look = environment.Child(i).Node;
            if (look.Name.Contains(PostProcessing)) look.Active = look.Name.Replace(PostProcessing, "") == number;
        }
    }

    private void OnLoadFinish()
    {
        Log.Debug("OnLoadFinish");
        Try(static () => CallLuaProgress?.Invoke(1));
        Try(static () => CallLuaCSBattleAudience?.Invoke());
        if (View != null) View.LoadVirtualCamera(FindStageCamera());
        if (_battleType != BattleType.AfkDemo || Scene is not { } scene) return;
        SetBattleStart();
        scene.Battle.DispatchEvent(EBattleState.StartFight);
        scene.Battle.DispatchEvent(EBattleStateView.StartFight);
        scene.Battle.DispatchEvent(EBattleStateView.ShowExpression, 0);
        // Set last, since OnFixedStep advances the world as soon as this is true.
        IsBegin = true;
    }

    private Camera? FindStageCamera()
    {
        if (SceneTemplate == null || Scene?.Cfg is not { BattleCamera.Length: > 0 } row) return null;
        return SceneTemplate.Transform.Find(row.BattleCamera) is { } place ? place.Node.Get<Camera>() : null;
    }
}
