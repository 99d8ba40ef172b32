namespace Game.Story.World;

/// <summary>The camera that follows the player through a scene.</summary>
public partial class WorldCamera : Component
{
    public Camera? UniCam;

    protected override void OnCreate()
    {
        if (UniCam == null) UniCam = Node.Get<Camera>();
    }
}
