namespace Game.Effects.Scripts;

/// <summary>Moves, sizes and turns the mask texture of a picture; the values may be moved by a clip.</summary>
public abstract class UIAlphaMask : Component
{
    private static readonly ShaderProperty MaskTex = "_MaskTex", Turn = "_Rotation";

    public Vector2 Tiling = Vector2.One;
    public Vector2 Offset;
    public float Rotation;

    private Material? _targetMaterial;

    protected override void OnCreate() => _targetMaterial = Node.Get<Image>()?.DrawMaterial;

    protected override void OnFixedStep()
    {
        if (_targetMaterial == null) return;
        _targetMaterial.SetTextureScale(MaskTex, Tiling);
        _targetMaterial.SetTextureOffset(MaskTex, Offset);
        _targetMaterial.Set(Turn, Rotation);
    }
}
