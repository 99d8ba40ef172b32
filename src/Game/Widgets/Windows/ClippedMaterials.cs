namespace Game.Widgets.Windows;

/// <summary>Private copies of renderers' materials that draw only within a rectangle of the world.</summary>
internal sealed class ClippedMaterials
{
    private static readonly ShaderProperty ClipRect = "_ClipRect", UseClipRect = "_UseClipRect";

    private readonly List<Renderer> renderers = [];
    private readonly Dictionary<Renderer, (Material Shared, Material Own)> copies = [];

    /// <summary>Finds everything below a node that the masks of the interface do not cut.</summary>
    public void Collect(Node node)
    {
        renderers.Clear();
        node.GetAll(renderers, Reach.AllBelow);
        for (var i = renderers.Count - 1; i >= 0; i--)
        {
            if (renderers[i] is not (ParticleRenderer or SpriteRenderer or MeshRenderer) || renderers[i].Material == null) renderers.RemoveAt(i);
        }
    }

    /// <param name="margin">Taken off at each side.</param>
    public void Clip(UiRect mask, Vector2 margin = default)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        mask.GetWorldCorners(corners);
        var area = new Vector4(corners[0].X + margin.X, corners[0].Y + margin.Y, corners[2].X - margin.X, corners[2].Y - margin.Y);
        foreach (var renderer in renderers)
        {
            if (renderer == null) continue;
            if (!copies.TryGetValue(renderer, out var copy) || copy.Own == null)
            {
                var shared = copy.Shared ?? renderer.Material!;
                copies[renderer] = copy = (shared, new(shared) { Name = shared.Name });
            }
            copy.Own.Set(ClipRect, area);
            copy.Own.Set(UseClipRect, 1f);
            renderer.Material = copy.Own;
            Move(renderer, copy.Own);
        }
    }

    /// <summary>Renderers that live on, as pooled effects do, are whole again.</summary>
    public void Release()
    {
        foreach (var (renderer, copy) in copies)
        {
            if (renderer != null)
            {
                renderer.Material = copy.Shared;
                Move(renderer, null);
            }
            copy.Own.Destroy();
        }
        copies.Clear();
    }

    /// <summary>A texture that runs over its thing goes on doing so.</summary>
    private static void Move(Renderer renderer, Material? material) => renderer.Node.Get<EffectScriptTextureOffset>()?.SetMat(material);
}
