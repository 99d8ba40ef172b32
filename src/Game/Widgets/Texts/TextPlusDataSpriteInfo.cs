namespace Game.Widgets.Texts;

/// <summary>A picture in a text: where its tag stands, and what it asks for.</summary>
public readonly record struct TextPlusDataSpriteInfo(int index, int length, string name);
