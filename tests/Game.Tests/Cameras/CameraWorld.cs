using Game.Cameras;

namespace Game.Tests.Cameras;

/// <summary>A world with the camera rig, set up as a scene without settings sets it up.</summary>
public sealed class CameraWorld : IDisposable
{
    private readonly GameWorld game = new();

    public CameraWorld()
    {
        GraphicsManager.CreateInstance(null);
        RunFrames();
    }

    public TestWorld World => game.World;
    public GraphicsManager Rig => GraphicsManager.Instance;
    public Camera Main => Rig.MainCamera;

    public void RunFrames(int count = 1) => game.World.RunFrames(count);

    /// <summary>A virtual camera at x, with x as its field of view.</summary>
    public VisualCamera Add(float x, float level = 0)
    {
        var node = new Node("at " + x) { Active = false };
        node.Transform.Position = new(x, 0, 0);
        node.Add<Camera>().FieldOfView = x;
        var camera = node.Add<VisualCamera>();
        camera.Level = level;
        node.Active = true;
        return camera;
    }

    public void Dispose() => game.Dispose();
}
