namespace Engine.Tweening;

/// <summary>How a tween's progress bends.</summary>
public enum Ease { Linear, QuadOut, CubicOut }
