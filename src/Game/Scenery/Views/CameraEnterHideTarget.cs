namespace Game.Scenery.Views;

/// <summary>While the camera is inside one of the boxes, the nodes that belong to it are not drawn.</summary>
public class CameraEnterHideTarget : Component
{
    private const string HideLayer = "Hide";

    public Data[] Colliders = [];

    private Transform? mMainCamera;
    private Data? mInCollider;
    private int[] oldLayers = [];
    private int mHideLayer;

    protected override void OnCreate()
    {
        mHideLayer = Layers.Number(HideLayer);
        FindCamera();
    }

    /// <summary>Every second frame is enough.</summary>
    protected override void OnUpdate()
    {
        if (Clock.Frame % 2 == 0 || mMainCamera == null && !FindCamera()) return;
        var place = mMainCamera!.Position;
        if (mInCollider is { } held)
        {
            if (!held.Contains(place)) Show();
            return;
        }
        foreach (var entry in Colliders)
        {
            if (!entry.Contains(place)) continue;
            mInCollider = entry;
            oldLayers = Array.ConvertAll(entry.Hides, static node => node == null ? 0 : node.Layer);
            foreach (var node in entry.Hides)
                if (node != null) node.Layer = mHideLayer;
            return;
        }
    }

    protected override void OnDisable() => Show();

    private bool FindCamera()
    {
        if (GraphicsManager.IsInit() && GraphicsManager.Instance.MainCamera is { } main) mMainCamera = main.Transform;
        return mMainCamera != null;
    }

    private void Show()
    {
        for (var i = 0; i < oldLayers.Length; i++)
            if (mInCollider!.Hides[i] is { } node && node != null) node.Layer = oldLayers[i];
        (mInCollider, oldLayers) = (null, []);
    }

    [Stored]
    public sealed class Data
    {
        public HitShape? Collider;
        public Node[] Hides = [];

        internal bool Contains(Vector3 place) => Collider != null && Collider.Bounds.Contains(place);
    }
}
