/*
 * Records where its node has been in the world and draws a ribbon through those places. Follow has
 * to be called as time goes on: it drops expired points, adds one when the node has gone far
 * enough and measures the bounds. AddDraws only reads the points and builds the ribbon for one
 * camera. The points lie oldest first, while the ribbon runs from the node back to the oldest.
 */
namespace Engine.Particles;

/// <summary>A ribbon along the way that its node has taken.</summary>
public sealed class TrailRenderer : Renderer
{
    private readonly FacingMesh ribbon = new("Trail");
    private readonly List<TrailPoint> points = [];
    private RibbonPoint[] corners = [];
    private Bounds bounds;

    public TrailRenderer() => CastsShadows = false;

    /// <summary>In seconds.</summary>
    [Stored] public float Lifetime { get; set; } = 5;

    /// <summary>From 0, the node, to 1, the end.</summary>
    [Stored] public Curve Width { get; set; } = Curve.Linear(0, 1, 1, 1);
    [Stored] public ColorKeys Color { get; set; } = new();

    /// <summary>The node has to go this far for a new point.</summary>
    [Stored] public float MinimumDistance { get; set; } = 0.1f;

    internal override Mesh? DrawnMesh => null;
    private protected override Transform? BoundsSpace => null;
    private protected override Bounds LocalBounds => bounds;

    /// <summary>After the node was put somewhere else: no streak leads there.</summary>
    public void Clear()
    {
        points.Clear();
        bounds = new Bounds(Transform.Position, default);
    }

    public override void AddDraws(Camera? camera, DrawList list)
    {
        if (camera == null || points.Count == 0 || Material is not { } material || material == null) return;
        // One more than the points, for the node itself: 20 points need 21 corners and get 32,
        // which keeps new arrays rare.
        if (corners.Length < points.Count + 1) corners = new RibbonPoint[(int)BitOperations.RoundUpToPowerOf2((uint)points.Count + 1)];
        corners[0] = At(Transform.Position, 0);
        for (var i = 0; i < points.Count; i++)
        {
            // Read from the back, newest first. With a Lifetime of 5, a point 2 seconds old gets
            // the share 0.4.
            var point = points[points.Count - 1 - i];
            corners[i + 1] = At(point.Position, Math.Clamp((float)(Clock.Now - point.Time) / Lifetime, 0, 1));
        }
        FacingMesh.Begin(camera);
        FacingMesh.AddRibbon(corners.AsSpan(0, points.Count + 1));
        if (ribbon.Write(camera) is { } mesh) list.Add(mesh, 0, material, Matrix4x4.Identity, GetOptions(camera));
    }

    internal void Follow()
    {
        var now = Clock.Now;
        var old = 0;
        while (old < points.Count && now - points[old].Time > Lifetime) old++;
        // Points are added in order of time, so the expired ones are all in front. Dropping them
        // before the distance test gives a node at rest a fresh point when its last one expires.
        points.RemoveRange(0, old);
        var here = Transform.Position;
        if (points.Count == 0 || Vector3.DistanceSquared(points[^1].Position, here) >= MinimumDistance * MinimumDistance)
            points.Add(new TrailPoint(here, now));
        MeasureBounds(here);
    }

    /// <summary>
    /// Begins without the old points, or the ribbon would join the place of switching off to the
    /// new one.
    /// </summary>
    protected override void OnEnable()
    {
        base.OnEnable();
        Clear();
        ParticleLoop.Trails.Join(this);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        ParticleLoop.Trails.Leave(this);
    }

    protected override void OnDestroy() => ribbon.Destroy();

    private RibbonPoint At(Vector3 position, float share) => new(position, Width.Evaluate(share), Color.At(share), share);

    private void MeasureBounds(Vector3 here)
    {
        // Begins at the node, because the ribbon reaches it ahead of the newest point.
        Vector3 min = here, max = here;
        foreach (var point in points) (min, max) = (Vector3.Min(min, point.Position), Vector3.Max(max, point.Position));
        bounds = Bounds.FromCorners(min, max);
        bounds.Extents += new Vector3(Width.Evaluate(0));
    }
}
