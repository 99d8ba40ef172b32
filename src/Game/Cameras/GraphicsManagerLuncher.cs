namespace Game.Cameras;

/// <summary>In a scene: makes the graphics manager and sets it up.</summary>
public class GraphicsManagerLuncher : Component
{
    public Transform? ParentTransformPovit;
    public GraphicsSettingAsset? _GraphicsManagerSetting;

    /// <summary>Full-screen fades are shown below it.</summary>
    public UiRect? _GMEUIRoot;

    public void Init()
    {
        var manager = GraphicsManager.CreateInstance(ParentTransformPovit);
        onManagerBeforeInitialization();
        if (_GMEUIRoot != null) manager.Setup(_GraphicsManagerSetting, _GMEUIRoot);
        else manager.Setup(_GraphicsManagerSetting);
        onManagerAfterInitialization();
    }

    protected virtual void onManagerBeforeInitialization() { }

    protected virtual void onManagerAfterInitialization() { }

    protected override void OnCreate() => Init();
}
