namespace Game.Story.Paths;

/// <summary>For authors: which scene to try, and where the player begins.</summary>
public sealed class RunTestScene : Component
{
    public static Action<string>? CallLuaGotoTestScene;

    public Node? SceneTemplate;
    public string SceneName = "";
    public Vector3 PlayerPos;
    public string TestSceneSid = "100000001";
}
