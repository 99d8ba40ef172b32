/*
 * Shakes a position around the value read in Begin, which also rolls one random turn per swing.
 * Apply finds the swing that the progress falls into and interpolates from the previous turn to
 * its own; the first swing leaves from zero and the last returns there.
 */
namespace Engine.Tweening;

/// <summary>Swings to alternating sides of the start value, and ends exactly there.</summary>
internal sealed class ShakeMotion(
    Func<Vector3> get, Action<Vector3> set, Vector3 strength, int swings, float randomness, bool fadeOut) : Motion
{
    private readonly Vector3[] turns = new Vector3[swings];
    private Vector3 start;

    public override void Begin()
    {
        start = get();
        for (var i = 0; i < swings; i++) turns[i] = Swing(i);
    }

    public override void Apply(float progress, bool snapped)
    {
        var at = Math.Clamp(progress, 0, 1) * swings;
        // Progress 1 gives swings itself, one past the last index, hence the limit.
        var swing = Math.Min((int)at, swings - 1);
        var from = swing == 0 ? Vector3.Zero : turns[swing - 1];
        var to = swing == swings - 1 ? Vector3.Zero : turns[swing];
        Set(start + Vector3.Lerp(from, to, at - swing), snapped);
    }

    /// <summary>
    /// Not rounded even when snapped, so a fractional start value comes back unchanged.
    /// </summary>
    public override void Finish(bool snapped) => set(start);

    private void Set(Vector3 value, bool snapped) => set(snapped ? Rounding.Whole(value) : value);

    /// <summary>Turned away from the straight line at random, but within the strength on each axis.</summary>
    private Vector3 Swing(int number)
    {
        var side = number % 2 == 0 ? 1 : -1;
        // With four swings the sizes fade as 1, 0.75, 0.5, 0.25.
        var size = fadeOut ? 1 - (float)number / swings : 1;
        var angles = new Vector3(Angle(), Angle(), Angle());
        return strength * side * size * angles;
    }

    /// <summary>
    /// A cosine does not exceed 1 in size, which keeps the turn within the strength.
    /// </summary>
    private float Angle() => MathF.Cos(SharedRandom.Next(-randomness, randomness) * MathF.PI / 180);
}
