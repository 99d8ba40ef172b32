namespace Engine.Values;

[Stored]
public record struct CurveKey(float Time, float Value, float InSlope = 0, float OutSlope = 0);
