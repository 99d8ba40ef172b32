/*
 * Writes its public fields to the draw material of the RawImage on the same node at every fixed
 * step, so a changed field shows from the next step on. The material is fetched once, in OnCreate;
 * without a RawImage it stays null and the steps do nothing.
 */
namespace Game.Effects.Scripts;

/// <summary>Moves, sizes and turns a raw picture and its mask.</summary>
public sealed class EffectScript_UIRawImageAlphaMask : Component
{
    private static readonly ShaderProperty MainTex = "_MainTex", MainTurn = "_Main_Rotation", MaskTex = "_MaskTex", MaskTurn = "_Mask_Rotation";

    public Vector2 Main_Tiling = Vector2.One;
    public Vector2 Main_Offset;
    public float Main_Rotation;
    public Vector2 Mask_Tiling = Vector2.One;
    public Vector2 Mask_Offset;
    public float Mask_Rotation;

    private Material? _targetMaterial;

    protected override void OnCreate() => _targetMaterial = Node.Get<RawImage>()?.DrawMaterial;

    protected override void OnFixedStep()
    {
        if (_targetMaterial == null) return;
        _targetMaterial.SetTextureScale(MainTex, Main_Tiling);
        _targetMaterial.SetTextureOffset(MainTex, Main_Offset);
        _targetMaterial.Set(MainTurn, Main_Rotation);
        _targetMaterial.SetTextureScale(MaskTex, Mask_Tiling);
        _targetMaterial.SetTextureOffset(MaskTex, Mask_Offset);
        _targetMaterial.Set(MaskTurn, Mask_Rotation);
    }
}
