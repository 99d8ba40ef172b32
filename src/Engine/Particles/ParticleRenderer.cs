/*
 * Turns the particles of the system on the same node into geometry for the camera at hand.
 * AddDraws looks up the system, writes the pictures and then the trail ribbons, and hands each
 * mesh to the draw list with its own material. Both passes go through the static FacingMesh.Begin
 * and end with Write, so one must be finished before the other begins.
 */
namespace Engine.Particles;

/// <summary>Draws the particles of the system on its node.</summary>
public sealed partial class ParticleRenderer : Renderer
{
    private readonly FacingMesh pictures = new("Particles"), ribbons = new("Particle trails");
    private ParticleSystem? system;

    public ParticleRenderer() => CastsShadows = false;

    [Stored] public ParticleMode Mode { get; set; }

    /// <summary>For <see cref="ParticleMode.Mesh"/>.</summary>
    [Stored] public Mesh? Mesh { get; set; }
    [Stored] public Material? TrailMaterial { get; set; }

    /// <summary>How long a stretched one is, in its widths.</summary>
    [Stored] public float Stretch { get; set; } = 4;

    internal override Mesh? DrawnMesh => null;
    private protected override Transform? BoundsSpace => System?.ParticleSpaceNode;
    private protected override Bounds LocalBounds => System is { } found ? found.ParticleBounds : new Bounds(Transform.Position, default);

    /// <summary>
    /// Looked up on the node and kept until it is gone; while none is found, each call searches
    /// again.
    /// </summary>
    private ParticleSystem? System => system is { IsGone: false } ? system : system = Node.Get<ParticleSystem>();

    public override void AddDraws(Camera? camera, DrawList list)
    {
        if (camera == null || System is not { Count: > 0 } living) return;
        if (Material is { } material && material != null)
        {
            FacingMesh.Begin(camera);
            AddParticles(living);
            if (pictures.Write(camera) is { } mesh) list.Add(mesh, 0, material, Matrix4x4.Identity, GetOptions(camera));
        }
        if (living.Trails && TrailMaterial is { } trail && trail != null)
        {
            FacingMesh.Begin(camera);
            AddTrails(living);
            if (ribbons.Write(camera) is { } mesh) list.Add(mesh, 0, trail, Matrix4x4.Identity, GetOptions(camera));
        }
    }

    /// <summary>
    /// The system also calls this when it gives up a large particle buffer, so a renderer that
    /// lives on must be able to write both meshes again.
    /// </summary>
    internal void DropMeshes()
    {
        pictures.Destroy();
        ribbons.Destroy();
    }

    protected override void OnDestroy() => DropMeshes();
}
