/*
 * Writes the intensity and tint from data into the materials of the skinned renderers below, on
 * every update, so a change to data shows while the role is active.
 */
namespace Game.Story.Roles;

/// <summary>Gives a role a light of its own.</summary>
public sealed class ModifyRoleMaterial : Component
{
    private static readonly ShaderProperty Intensity = "_MainLightIntensity", Tint = "_Color";

    public ModifyRoleMaterialSO? data;

    private SkinnedRenderer[] skinnedMeshRenderers = [];

    public void Init(ModifyRoleMaterialSO data) => this.data = data;

    /// <summary>
    /// Renderers are collected only here; those added later are not lit until the next enabling.
    /// </summary>
    protected override void OnEnable() => skinnedMeshRenderers = Node.GetAll<SkinnedRenderer>(Reach.AllBelow);

    protected override void OnUpdate()
    {
        if (data == null) return;
        foreach (var renderer in skinnedMeshRenderers)
        {
            if (renderer == null || renderer.OwnMaterial is not { } material) continue;
            material.Set(Intensity, data.MainLightIntensity);
            material.Set(Tint, data.MixColor);
        }
    }
}
