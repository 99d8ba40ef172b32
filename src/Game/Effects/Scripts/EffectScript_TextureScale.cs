/*
 * Adds up the frame time since OnEnable and lets Process read both curves at that age and scale
 * the material's main texture.
 */
namespace Game.Effects.Scripts;

/// <summary>Zooms a texture about its middle.</summary>
public sealed class EffectScript_TextureScale : Component
{
    private static readonly ShaderProperty MainTex = "_MainTex";

    /// <summary>Over the seconds since the start.</summary>
    public Curve curveX = new();
    public Curve curveY = new();
    public Material? mat;

    private float mTime;

    public void Process(float time)
    {
        if (mat == null) return;
        var scale = new Vector2(curveX.Evaluate(time), curveY.Evaluate(time));
        mat.SetTextureScale(MainTex, scale);
        // Each side gets half of what the scale leaves of 1, so the middle stays put: scale 0.5
        // gives offset 0.25, and 0.5 * 0.5 + 0.25 is 0.5 again.
        mat.SetTextureOffset(MainTex, (Vector2.One - scale) / 2);
    }

    protected override void OnEnable()
    {
        mTime = 0;
        if (mat == null) mat = Node.Get<Renderer>()?.OwnMaterial;
    }

    protected override void OnUpdate()
    {
        mTime += Clock.Delta;
        Process(mTime);
    }
}
