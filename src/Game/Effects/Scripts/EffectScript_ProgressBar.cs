/*
 * Shortens a thing along one axis and its texture tilings by the same factor. OnCreate keeps the
 * full scale and tilings and begins at 0. SetProgress multiplies these kept values each time, so
 * repeated calls don't add up.
 */
namespace Game.Effects.Scripts;

/// <summary>A gauge in the scene: the thing grows with its textures, so that nothing is stretched.</summary>
public sealed class EffectScript_ProgressBar : Component
{
    private static readonly ShaderProperty[] Textures = ["_MainTex", "_DetailTex", "_MaskTex", "_DistortTex"];

    public bool IsHorizontal;

    private readonly Vector2[] tilings = new Vector2[Textures.Length];
    private Renderer? _renderer;
    private Vector3 Scale;

    /// <summary>From 0 to 1.</summary>
    public void SetProgress(float progress)
    {
        if (_renderer is not { OwnMaterial: not null }) return;
        for (var i = 0; i < Textures.Length; i++) SetTextureScale(Textures[i], tilings[i], progress);
        // Half progress turns a kept width of 2 into 1, and the loop above has turned a tiling of
        // 4 into 2, so the texture keeps its density.
        Transform.LocalScale = IsHorizontal ? Scale with { X = Scale.X * progress } : Scale with { Y = Scale.Y * progress };
    }

    public void SetTextureScale(ShaderProperty name, Vector2 Tiling, float progress) =>
        _renderer?.OwnMaterial?.SetTextureScale(name, IsHorizontal ? Tiling with { X = Tiling.X * progress } : Tiling with { Y = Tiling.Y * progress });

    /// <summary>
    /// The cast is what picks the other overload; without it the method would call itself without
    /// end.
    /// </summary>
    public void SetTextureScale(string name, Vector2 Tiling, float progress) => SetTextureScale((ShaderProperty)name, Tiling, progress);

    protected override void OnCreate()
    {
        _renderer = Node.Get<Renderer>();
        if (_renderer is { Material: { } material })
            for (var i = 0; i < Textures.Length; i++) tilings[i] = material.GetTextureScale(Textures[i]);
        // Must be kept before SetProgress(0), which flattens the node along the axis.
        Scale = Transform.LocalScale;
        SetProgress(0);
    }
}
