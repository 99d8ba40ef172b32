namespace Game.Widgets.Texts;

/// <summary>Colours of links, by the names that the colour tag knows.</summary>
public enum HrefColor { blue = 0, red = 1, green = 2 }
