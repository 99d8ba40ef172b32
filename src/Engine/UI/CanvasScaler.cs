namespace Engine.UI;

/// <summary>Chooses the scale of the canvas on its node, so that a layout fits every window.</summary>
public sealed class CanvasScaler : UiComponent
{
    [Stored] public Vector2 ReferenceResolution { get; set; } = new(1280, 720);
    [Stored] public ScaleMatch Match { get; set; }

    /// <summary>0 follows the width, 1 the height.</summary>
    [Stored] public float MatchValue { get; set; }

    internal float FactorFor(Vector2 pixels)
    {
        var ratio = pixels / Vector2.Max(ReferenceResolution, Vector2.One);
        return Match == ScaleMatch.Expand
            ? Math.Min(ratio.X, ratio.Y)
            : MathF.Pow(ratio.X, 1 - MatchValue) * MathF.Pow(ratio.Y, MatchValue);
    }
}
