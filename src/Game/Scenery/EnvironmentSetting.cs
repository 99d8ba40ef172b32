namespace Game.Scenery;

/// <summary>What a scene is seen with.</summary>
public class EnvironmentSetting : Component
{
    public Camera? SceneCamera;
}
