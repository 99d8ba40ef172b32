/*
 * Describes one curve point, level there unless slopes are given.
 */
namespace Engine.Values;

[Stored]
public record struct CurveKey(
    [property: Stored] float Time,
    [property: Stored] float Value,
    [property: Stored] float InSlope = 0,
    [property: Stored] float OutSlope = 0);
