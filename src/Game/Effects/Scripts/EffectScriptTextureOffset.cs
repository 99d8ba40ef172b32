namespace Game.Effects.Scripts;

/// <summary>Lets a texture run over its thing by the game's clock, so that several run together.</summary>
public sealed class EffectScriptTextureOffset : Component
{
    private static readonly ShaderProperty MainTex = "_MainTex";

    /// <summary>Textures a second.</summary>
    public float SpeedX = 0.25f;
    public float SpeedY = 0.25f;

    private Renderer? _render;
    private Material? mat;

    /// <summary>From now on this material moves, and goes with the component.</summary>
    public void SetMat(Material? mat) => this.mat = mat;

    protected override void OnFixedStep()
    {
        if (_render == null) _render = Node.Get<Renderer>();
        if (mat == null && _render != null) mat = _render.OwnMaterial;
        if (mat != null) mat.SetTextureOffset(MainTex, new((float)(-Clock.Now * SpeedX), (float)(-Clock.Now * SpeedY)));
    }

    protected override void OnDestroy()
    {
        if (mat != null) mat.Destroy();
    }
}
