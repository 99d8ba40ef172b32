/*
 * Raises the draw order of a character's materials while enabled and puts it back when disabled.
 * The first enabling records the materials below the node with their queues, and the renderers
 * using them; later ones reuse that record, so the raised value is not mistaken for the first one.
 */
namespace Game.Story.Cinema;

/// <summary>While it is on, a character is drawn over the transparent things of the scene.</summary>
public sealed class CinemaRoleRenderqueue : Component
{
    private const int LastOpaque = 2499, Lifted = 2999;
    private const string FillerShader = "Unlit/Unlit - Discard";

    private readonly Dictionary<Material, int> mAllList = [];
    private readonly List<Renderer> rendList = [];
    private Material? depthMat;

    protected override void OnEnable()
    {
        if (mAllList.Count == 0) Prepare();
        foreach (var material in mAllList.Keys)
            if (material != null) material.Queue = Lifted;
        foreach (var renderer in rendList)
            if (renderer != null && renderer.MaterialCount > 0) renderer.Materials = [.. renderer.Materials, depthMat];
    }

    protected override void OnDisable()
    {
        foreach (var (material, queue) in mAllList)
            if (material != null) material.Queue = queue;
        // Takes off the material that OnEnable added at the end, so nothing else may append to the
        // list in between.
        foreach (var renderer in rendList)
            if (renderer != null && renderer.MaterialCount > 1) renderer.Materials = renderer.Materials[..^1];
    }

    private void Prepare()
    {
        if (ShaderBridge.Find(FillerShader) is { } shader) depthMat = new(shader);
        foreach (var renderer in Node.GetAll<SkinnedRenderer>(Reach.Below))
        {
            var isLifted = false;
            // A material at 2000 is recorded and lifted to 2999; one at 2500 or above stays as it
            // is. A renderer is listed only if it brought a new material.
            foreach (var material in renderer.OwnMaterials)
                if (material != null && material.Queue <= LastOpaque) isLifted |= mAllList.TryAdd(material, material.Queue);
            if (isLifted) rendList.Add(renderer);
        }
    }
}
