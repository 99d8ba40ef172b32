namespace Game.Story.World;

/// <summary>On the root of a scene that the player walks through: what it is seen with.</summary>
public partial class WorldSetting : Component
{
    public EnvironmentSetting? environmentSetting;
    public WorldCamera? SceneCamera;
}
