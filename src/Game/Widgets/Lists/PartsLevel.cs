namespace Game.Widgets.Lists;

/// <summary>How deep a node of a folding tree stands.</summary>
public enum PartsLevel { None, First, Second, Third }
