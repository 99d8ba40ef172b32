namespace Game.Effects.Scripts;

/// <summary>Lets a texture run over its thing from the moment that it comes on.</summary>
public sealed class EffectScript_TextureOffset : Component
{
    private static readonly ShaderProperty MainTex = "_MainTex";

    /// <summary>Textures a second.</summary>
    public float SpeedX = 0.25f;
    public float SpeedY = 0.25f;

    private Renderer? _Render;
    private float _time;

    public Renderer? Render => _Render == null ? _Render = Node.Get<Renderer>() : _Render;

    public void Process(float time)
    {
        if (Render is { OwnMaterial: { } material }) material.SetTextureOffset(MainTex, new(-SpeedX * time, -SpeedY * time));
    }

    protected override void OnEnable() => _time = 0;

    protected override void OnUpdate()
    {
        _time += Clock.Delta;
        Process(_time);
    }
}
