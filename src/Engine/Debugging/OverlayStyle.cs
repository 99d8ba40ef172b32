/*
 * Holds the look of an overlay widget; omitted arguments take defaults.
 */
namespace Engine.Debugging;

public sealed record OverlayStyle(int FontSize = 13, Color? Color = null, TextAnchor Anchor = TextAnchor.UpperLeft, Vector2 Size = default);
