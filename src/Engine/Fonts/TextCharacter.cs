namespace Engine.Fonts;

/// <summary>The cursor stands at the left edge of the character, at the top of its line.</summary>
public record struct TextCharacter(Vector2 Cursor, float Width);

/// <summary>The first unit of a line and the whole pixels down to the next one.</summary>
public record struct TextLine(int Start, int Height);
