/*
 * Leads the battle picture through the first virtual camera. LoadVirtualCamera copies pose and
 * lens from the stage's camera and turns the scene for a player on the right; this must happen
 * before the teams enter, as startFightLock refuses it afterwards. For the entrance,
 * EntranceCameraInit sets the camera off along its view and EntranceCameraMove brings it to the
 * stored end position. OnLateUpdate fits the lens again whenever the screen changes size.
 */
using static BattleDef;

// The stage's camera lends its pose and lens to the virtual camera that leads the picture.
public sealed partial class BattleView
{
    private Vector3 _cameraEndPosition;
    /// <summary>
    /// The stage camera's own angle, before any fitting. 0 means that no camera has been aligned
    /// yet, and OnLateUpdate then does nothing.
    /// </summary>
    private float stageFieldOfView;
    private Vector2 fittedScreen;

    private static VirtualCamera? Leading => VirtualCamera.All is [var first, ..] ? first : null;

    public void LoadVirtualCamera(Camera? cam)
    {
        if (cam == null || startFightLock || Leading is not { } leading) return;
        Align(leading, cam);
        // HasTurnCamera keeps a second load from turning again: two half turns would bring the
        // stage back to where it was.
        if (!Manager.IsObserverLeft && !Manager.HasTurnCamera) TurnStage(leading);
        if (SkillView != null) SkillView.SetViewPos(leading.Node.GetOrAdd<VisualCamera>().CrrentCamera);
        if (GraphicsManager.Instance != null && GraphicsManager.Instance.MainCamera != null) GraphicsManager.Instance.MainCamera.Node.GetOrAdd<CameraBrain>();
    }

    public static void UnLoadVirtualCamera(Camera? cam)
    {
        if (cam != null && cam.Node.Get<CameraBrain>() is { } brain) brain.DestroyNow();
    }

    /// <summary>Puts the cameras where the entrance begins.</summary>
    public void EntranceCameraInit(Camera cam)
    {
        if (Leading is not { } leading) return;
        if (SkillView != null) SkillView.PlaceNow();
        // A distance of 3 starts the camera three units ahead of its end along the view, a
        // negative one behind it.
        leading.Transform.Position = _cameraEndPosition + leading.Transform.Forward * ReadEntrance()[1];
        cam.Transform.Position = leading.Transform.Position;
    }

    public void EntranceCameraMove()
    {
        if (Leading is not { } leading) return;
        // A move that still runs is stopped first, so that two do not pull at the camera.
        Tweens.Kill(leading.Node);
        leading.Transform.Move(_cameraEndPosition, ReadEntrance()[0]).Eased(Ease.Linear);
    }

    /// <summary>Seconds, then the distance along the view.</summary>
    private static float[] ReadEntrance()
    {
        var numbers = QVUtils.ToFloatArray(ConfigManager.Instance.GetConfigFromDic<battle_define_cfg>((long)DefineCfg.EntranceRunCamera)?.Value, '+');
        // "1.5+4" means 1.5 seconds and 4 units. With fewer than two numbers both are 0: the
        // camera starts at its end and the move takes no time.
        return numbers.Length >= 2 ? numbers : [0, 0];
    }

    /// <summary>The player has made the window wider or narrower: everything is as if the battle had begun in it.</summary>
    protected override void OnLateUpdate()
    {
        if (stageFieldOfView == 0 || Launcher.Inst.ScreenSize == fittedScreen || Leading is not { } leading) return;
        // Fit also stores the new size, so this work is done once for each change.
        Fit(leading);
        if (Manager.SceneTemplate is { } stage && stage != null)
        {
            foreach (var part in stage.GetAll<BattleSceneSizeSet>(Reach.AllBelow)) part.UpdateScale();
        }
        if (SkillView != null) SkillView.SetViewPos(null);
    }

    private void Fit(VirtualCamera leading)
    {
        fittedScreen = Launcher.Inst.ScreenSize;
        // Worked out from the stage's angle and not from the current one, so repeated changes of
        // the window do not add up.
        leading.FieldOfView = Manager.GetBattleCameraFieldOfView(stageFieldOfView);
        if (leading.Node.GetOrAdd<VisualCamera>().CrrentCamera is { } lens) lens.FieldOfView = leading.FieldOfView;
    }

    private void Align(VirtualCamera leading, Camera stage)
    {
        leading.Transform.Position = stage.Transform.Position;
        leading.Transform.Rotation = stage.Transform.Rotation;
        leading.Transform.LocalScale = stage.Transform.LocalScale;
        (leading.Near, leading.Far) = (stage.Near, stage.Far);
        _cameraEndPosition = leading.Transform.Position;
        stageFieldOfView = stage.FieldOfView;
        Fit(leading);
    }

    /// <summary>Who fights on the right sees everything from the other side, and so on the left as well.</summary>
    private static void TurnStage(VirtualCamera leading)
    {
        Manager.HasTurnCamera = true;
        if (Manager.Scene?.Cfg is not { } stage) return;
        var centre = QVUtils.ToVector3U(stage.GetCenterPos());
        // Camera and stage turn about the same centre, so the scenery looks as before from the
        // camera.
        leading.Transform.TurnAround(centre, Vector3.UnitY, 180);
        if (Manager.SceneTemplate != null) Manager.SceneTemplate.Transform.TurnAround(centre, Vector3.UnitY, 180);
    }
}
