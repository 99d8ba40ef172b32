/// <summary>A number that floats, and the pictures it has left.</summary>
public readonly record struct TipsRemoveData(FighterView f, Transform Tips, long frame);
