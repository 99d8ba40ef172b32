/*
 * Swaps the shader of a character's materials for the rock shader on the first update, then writes
 * Value to them each frame. The earlier shaders are kept by material and put back on destruction;
 * merely disabling the component leaves the rock look on.
 */
namespace Game.Story.Cinema;

/// <summary>Turns a character to stone and back, as far as its value says.</summary>
public sealed class CinemaRoleRock : Component
{
    private const string RockShader = "Scene/Toon/Toon - Standard - Rock";
    private static readonly ShaderProperty Amount = "_VEValue", Picture = "_VETex";

    /// <summary>0 as it is, 1 stone.</summary>
    public float Value;
    public Texture? mTexture2D;

    /// <summary>With the shader that each had.</summary>
    private readonly Dictionary<Material, Shader> mAllList = [];

    protected override void OnUpdate()
    {
        // Retried on each update until a material is found, so the character's renderers may
        // arrive late.
        if (mAllList.Count == 0) Begin();
        foreach (var material in mAllList.Keys)
            if (material != null) material.Set(Amount, Value);
    }

    protected override void OnDestroy()
    {
        foreach (var (material, shader) in mAllList)
            if (material != null) material.Shader = shader;
    }

    private void Begin()
    {
        // The shaders are recorded before any is replaced, since OnDestroy needs the earlier ones.
        foreach (var renderer in Node.GetAll<SkinnedRenderer>(Reach.Below))
            foreach (var material in renderer.OwnMaterials)
                if (material != null) mAllList[material] = material.Shader;
        if (Shader.Find(RockShader) is not { } rock) return;
        foreach (var material in mAllList.Keys)
        {
            material.Shader = rock;
            if (mTexture2D != null) material.Set(Picture, mTexture2D);
        }
    }
}
