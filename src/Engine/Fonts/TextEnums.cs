namespace Engine.Fonts;

[Flags]
public enum FontStyle { Normal, Bold, Italic, BoldItalic }

/// <summary>Row by row.</summary>
public enum TextAnchor { UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter, LowerRight }

public enum HorizontalOverflow { Wrap, Overflow }

public enum VerticalOverflow { Truncate, Overflow }
