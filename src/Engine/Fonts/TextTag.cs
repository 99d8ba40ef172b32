namespace Engine.Fonts;

internal enum TagKind : byte { Bold, Italic, Size, Color, Quad }

/// <summary>One tag of a rich text, with its length in units.</summary>
internal readonly record struct TextTag(TagKind Kind, bool IsClosing, int Length, float Size, Color Color);
