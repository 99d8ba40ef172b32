namespace Game.Cameras;

/// <summary>A pose and a lens that the main camera may take over.</summary>
public class VisualCamera : Component
{
    private Camera? _currentCam;

    /// <summary>The camera on the same node.</summary>
    public Camera? CrrentCamera => _currentCam == null ? _currentCam = Node.Get<Camera>() : _currentCam;
}
