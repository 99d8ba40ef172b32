/*
 * Keeps the trails of all particles in one flat array, a block of TrailPoints slots for each
 * particle index, with the used lengths beside it. A birth begins a block, KeepTrails ages and
 * extends it in each step, and a removal moves the last particle's block along with the particle.
 * Stamps are in the system's Time and must shift when that restarts.
 */
namespace Engine.Particles;

/// <summary>Each particle keeps a few of its earlier places, spread over the trail's lifetime.</summary>
public sealed partial class ParticleSystem
{
    internal const int TrailPoints = 12;

    private TrailPoint[] trails = [];
    private int[] trailLengths = [];

    /// <summary>From the newest to the oldest.</summary>
    internal ReadOnlySpan<TrailPoint> TrailOf(int index) =>
        index < trailLengths.Length ? trails.AsSpan(index * TrailPoints, trailLengths[index]) : default;

    private void GrowTrails(int count)
    {
        if (count <= trailLengths.Length) return;
        Array.Resize(ref trailLengths, count);
        Array.Resize(ref trails, count * TrailPoints);
    }

    private void BeginTrail(int index)
    {
        trailLengths[index] = 1;
        trails[index * TrailPoints] = new TrailPoint(particles[index].Position, Time);
    }

    /// <summary>The clock begins anew under the trails that are there.</summary>
    private void ShiftTrails(float seconds)
    {
        // At Time 8 a point from 7.5 becomes -0.5, so at the new Time 0 it is still half a second
        // old.
        for (var i = 0; i < trails.Length; i++) trails[i] = trails[i] with { Time = trails[i].Time + seconds };
    }

    private void MoveTrail(int from, int to)
    {
        trails.AsSpan(from * TrailPoints, TrailPoints).CopyTo(trails.AsSpan(to * TrailPoints));
        trailLengths[to] = trailLengths[from];
    }

    private void KeepTrails()
    {
        // Twelve points span eleven gaps: a lifetime of 1 puts them about 0.09 seconds apart.
        var apart = TrailLifetime / (TrailPoints - 1);
        // Trails may have been switched on since the last birth, when no room was made for them.
        GrowTrails(particles.Length);
        for (var i = 0; i < Count; i++)
        {
            var trail = trails.AsSpan(i * TrailPoints, TrailPoints);
            ref var length = ref trailLengths[i];
            while (length > 0 && Time - trail[length - 1].Time > TrailLifetime) length--;
            if (length > 0 && Time - trail[0].Time < apart) continue;
            length = Math.Min(length + 1, TrailPoints);
            // In a full block this overwrites the oldest point.
            trail[..(length - 1)].CopyTo(trail[1..]);
            trail[0] = new TrailPoint(particles[i].Position, Time);
        }
    }

    private void IncludeTrails(ref Bounds around)
    {
        for (var i = 0; i < Count; i++)
        {
            var trail = TrailOf(i);
            if (trail.Length > 0) around = around.Include(trail[^1].Position);
        }
    }
}
