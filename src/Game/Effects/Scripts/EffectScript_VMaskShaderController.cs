namespace Game.Effects.Scripts;

/// <summary>How much of an effect its mask lets through; the value may be moved by a clip.</summary>
public sealed class EffectScript_VMaskShaderController : Component
{
    private static readonly ShaderProperty Amount = "_VEValue";

    /// <summary>From 0 to 1.</summary>
    public float VMaskValue;

    private Renderer? _renderer;
    private Material? _material;
    private bool _isStarted;

    public void init()
    {
        _renderer = Node.Get<Renderer>();
        _material = _renderer?.OwnMaterial;
        _isStarted = true;
    }

    public void Process(float time)
    {
        if (!_isStarted) init();
        VMaskValue = Math.Clamp(VMaskValue, 0, 1);
        _material?.Set(Amount, VMaskValue);
    }

    protected override void OnEnable()
    {
        if (!_isStarted) init();
    }

    protected override void OnUpdate()
    {
        if (_material != null && _renderer != null) Process(0);
    }

    protected override void OnDestroy() => (_material, _renderer) = (null, null);
}
