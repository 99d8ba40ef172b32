namespace Game.App;

/// <summary>Events of the whole game.</summary>
public enum eName { OnEscClicked = 1 }
