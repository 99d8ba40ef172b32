/*
 * Keeps the list of sub cameras, filled by init and AddSubCamera. Being children of the main
 * camera, they move with it, and process calls CopyLens for each one at every step.
 */
namespace Game.Cameras;

// Cameras that stand where the main one stands and see as it sees.
public sealed partial class GraphicsManager
{
    private readonly List<Camera> SubCameras = [];

    /// <summary>
    /// The first camera of that name wins; null if there is none.
    /// </summary>
    public Camera? GetSubCamera(string name)
    {
        foreach (var camera in SubCameras)
            if (camera.Name == name) return camera;
        return null;
    }

    public int GetSubCameraLength() => SubCameras.Count;

    public string[] GetSubCameraNames() => [.. SubCameras.Select(static camera => camera.Name)];

    public void AddSubCamera(Camera camera)
    {
        if (SubCameras.Contains(camera)) return;
        SubCameras.Add(camera);
        // Needs the main camera, so the set-up must come first. The local pose is kept and now
        // counts from the main camera.
        camera.Transform.SetParent(MainCamera.Transform, keepWorld: false);
    }

    /// <summary>Its node goes with it.</summary>
    public void RemoveSubCamera(Camera camera)
    {
        // A camera that is not in the list is left untouched.
        if (SubCameras.Remove(camera)) camera.Node.Dispose();
    }

    private static void CopyLens(Camera from, Camera to)
    {
        if (to.RenderingPath != from.RenderingPath) to.RenderingPath = from.RenderingPath;
        (to.OrthographicSize, to.Orthographic, to.FieldOfView) = (from.OrthographicSize, from.Orthographic, from.FieldOfView);
        (to.OcclusionCulling, to.AllowHdr, to.AllowSamples) = (from.OcclusionCulling, from.AllowHdr, from.AllowSamples);
        to.Projection = from.Projection;
    }
}
