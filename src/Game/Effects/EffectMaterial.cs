namespace Game.Effects;

/// <summary>The shared materials of the figures' parts on and below its node, one entry for each part.</summary>
public sealed class EffectMaterial : Component
{
    private readonly List<Material> gomaterial = [];
    private SkinnedRenderer[] skinnedMeshRenderers = [];

    public List<Material> GetMaterials() => gomaterial;

    public SkinnedRenderer[] GetSkinnedMeshRenderers() => skinnedMeshRenderers;

    public void Clear()
    {
        gomaterial.Clear();
        skinnedMeshRenderers = [];
    }

    /// <summary>Unless it knows them already.</summary>
    internal void Collect()
    {
        if (gomaterial.Count > 0) return;
        skinnedMeshRenderers = Node.GetAll<SkinnedRenderer>(Reach.Below);
        foreach (var renderer in skinnedMeshRenderers)
            if (renderer.Material is { } material) gomaterial.Add(material);
    }

    protected override void OnCreate() => Collect();
}
