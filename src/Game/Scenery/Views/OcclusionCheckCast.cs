namespace Game.Scenery.Views;

/// <summary>Whatever stands between this node and the camera becomes see-through, if it is marked.</summary>
public class OcclusionCheckCast : Component
{
    private const int MostHits = 32;

    /// <summary>Where the camera is.</summary>
    [NotStored] public Transform? monitor;

    /// <summary>Frames between two looks. Fading goes on in all of them.</summary>
    public int frequency = 5;
    public float minAlpha = 0.2f;

    /// <summary>Of fading, a second.</summary>
    public float speed = 1;
    public int layermask = 1 << 9;

    private readonly List<OcclusionCheckTag> tags = [];
    private readonly RayHit[] hits = new RayHit[MostHits];
    private int frameCount;

    /// <summary>Looks anew.</summary>
    public void ProcessTransarent()
    {
        if (monitor == null) return;
        tags.RemoveAll(static tag => tag == null || !tag.Running);
        foreach (var tag in tags) tag.shouldTransparent = false;
        var way = monitor.Position - Transform.Position;
        var found = Rays.All(new(Transform.Position, way), hits, way.Length(), layermask);
        for (var i = 0; i < found; i++)
        {
            var tag = hits[i].Shape.Node.Get<OcclusionCheckTag>(Reach.AllAbove);
            if (tag == null || !tag.Running) continue;
            tag.shouldTransparent = true;
            if (tags.Contains(tag)) continue;
            tags.Add(tag);
            tag.InitTransparent();
        }
        UpdateAlpha();
    }

    public void UpdateAlpha()
    {
        for (var i = 0; i < tags.Count; i++)
        {
            var tag = tags[i];
            if (tag != null && tag.Running)
            {
                var isBack = tag.SetAlpha(minAlpha, Clock.Delta * speed);
                if (tag.shouldTransparent || !isBack) continue;
                tag.ClearTransparent();
            }
            tags.RemoveAt(i--);
        }
    }

    protected override void OnCreate()
    {
        var camera = GraphicsManager.IsInit() ? GraphicsManager.Instance.MainCamera : Camera.Main;
        if (camera != null) monitor = camera.Transform;
    }

    protected override void OnLateUpdate()
    {
        if (monitor == null) return;
        if (frequency > 1 && ++frameCount <= frequency) UpdateAlpha();
        else
        {
            frameCount = 0;
            ProcessTransarent();
        }
    }

    protected override void OnDisable()
    {
        foreach (var tag in tags)
            if (tag != null) tag.ClearTransparent();
        tags.Clear();
    }
}
