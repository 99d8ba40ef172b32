namespace Game.Scenery.Views;

/// <summary>A painted shadow that can become paler and shorter.</summary>
public class SimpleShadowCtl : Component
{
    public static float BaseShadowLen = 0.25f;

    private static readonly ShaderProperty Tint = "_Color";

    [Stored] private float _shadowAlpha = 0.5f;
    [Stored] private float _shadowLen = 1;
    private Material[]? _materials;
    private float _shadowAlphaCache = -1;
    private float _shadowLenCache = -1;

    public float shadowAlpha
    {
        get => _shadowAlpha;
        set => _shadowAlpha = Math.Clamp(value, 0, 1);
    }

    public float shadowLen
    {
        get => _shadowLen;
        set => _shadowLen = Math.Clamp(value, 0, 1);
    }

    public void updateMaterials()
    {
        if (_materials is null) return;
        if (_shadowAlphaCache != _shadowAlpha)
        {
            _shadowAlphaCache = _shadowAlpha;
            foreach (var material in _materials) material.Set(Tint, new Color(0, 0, 0, _shadowAlpha));
        }
        if (_shadowLenCache == _shadowLen) return;
        _shadowLenCache = _shadowLen;
        Transform.LocalScale = new(1, _shadowLen * BaseShadowLen, 1);
    }

    protected override void OnCreate()
    {
        if (Node.Get<MeshRenderer>() is not { } renderer) return;
        _materials = [.. renderer.Materials.OfType<Material>().Select(static material => new Material(material) { Name = material.Name + "_shadow" })];
        renderer.Materials = _materials;
    }

    protected override void OnUpdate() => updateMaterials();
}
