namespace Game.Widgets.Lists;

/// <summary>How many entries a list would make in a frame; it always makes all of them.</summary>
public enum ScrollItemLoadType { Single = 0, Line = 1, All = 2 }
