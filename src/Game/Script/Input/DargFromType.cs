namespace Game.Script.Input;

/// <summary>Where an item lies: in a list, or in one slot of a row.</summary>
public enum DargFromType { List, Point }
