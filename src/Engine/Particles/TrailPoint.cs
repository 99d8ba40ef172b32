namespace Engine.Particles;

/// <summary>Where something was, and when.</summary>
internal readonly record struct TrailPoint(Vector3 Position, double Time);
