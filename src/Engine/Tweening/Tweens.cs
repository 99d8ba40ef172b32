/*
 * Creates tweens and keeps those that run in one static list. The public factories wrap getter,
 * setter and end value in a fitting Motion and pass it to Add, which lists the tween at once.
 * Advance then steps all of them and drops the finished ones, while Kill, Pause and Resume search
 * the same list by target. Callbacks may add tweens during these loops, and the loops are built
 * for that.
 */
namespace Engine.Tweening;

/// <summary>
/// Values that move over time. The target decides what <see cref="Kill"/>, <see cref="Pause"/> and <see cref="Resume"/>
/// reach, and its destruction ends the tween; with null a tween belongs to nobody.
/// </summary>
public static class Tweens
{
    private static readonly List<Tween> Running = [];

    public static Tween To(EngineObject? target, Func<float> get, Action<float> set, float end, float seconds) =>
        Add(target, new Motion<float>(get, set, end, float.Lerp, Rounding.Whole), seconds);

    public static Tween To(EngineObject? target, Func<Vector2> get, Action<Vector2> set, Vector2 end, float seconds) =>
        Add(target, new Motion<Vector2>(get, set, end, Vector2.Lerp, Rounding.Whole), seconds);

    public static Tween To(EngineObject? target, Func<Vector3> get, Action<Vector3> set, Vector3 end, float seconds) =>
        Add(target, new Motion<Vector3>(get, set, end, Vector3.Lerp, Rounding.Whole), seconds);

    public static Tween To(EngineObject? target, Func<Vector4> get, Action<Vector4> set, Vector4 end, float seconds) =>
        Add(target, new Motion<Vector4>(get, set, end, Vector4.Lerp, Rounding.Whole), seconds);

    /// <summary>
    /// Colours are not rounded: the last argument returns them unchanged, so Snapped has no effect
    /// here. The same holds for rotations.
    /// </summary>
    public static Tween To(EngineObject? target, Func<Color> get, Action<Color> set, Color end, float seconds) =>
        Add(target, new Motion<Color>(get, set, end, Between, static c => c), seconds);

    /// <summary>Turns the shorter way.</summary>
    public static Tween To(EngineObject? target, Func<Quaternion> get, Action<Quaternion> set, Quaternion end, float seconds) =>
        Add(target, new Motion<Quaternion>(get, set, end, Quaternion.Slerp, static q => q), seconds);

    /// <param name="vibrato">Swings a second.</param>
    /// <param name="randomness">How far a swing may turn away from the straight line, in degrees.</param>
    public static Tween Shake(
        EngineObject? target, Func<Vector3> get, Action<Vector3> set,
        Vector3 strength, float seconds, int vibrato, float randomness = 90, bool fadeOut = true)
    {
        // At least two swings, since the first leads away from the start and the last back to it.
        // A vibrato of 10 gives 5 swings in 0.5 seconds, but 2 instead of 1 in 0.1 seconds.
        var swings = (int)Math.Clamp(vibrato * seconds, 2, 10_000);
        return Add(target, new ShakeMotion(get, set, strength, swings, randomness, fadeOut), seconds);
    }

    /// <summary>At even speed through the present position and all points.</summary>
    public static Tween Path(
        EngineObject? target, Func<Vector3> get, Action<Vector3> set, IReadOnlyList<Vector3> points, float seconds) =>
        Add(target, new PathMotion(get, set, points), seconds);

    public static void Kill(EngineObject target, bool complete = false)
    {
        // Completing runs callbacks that may add tweens, which would make a foreach throw. The
        // count is taken beforehand, so tweens added meanwhile are not killed.
        for (int i = 0, count = Running.Count; i < count; i++)
        {
            if (Belongs(Running[i], target)) Running[i].Kill(complete);
        }
    }

    public static void Pause(EngineObject target)
    {
        foreach (var tween in Running)
        {
            if (Belongs(tween, target)) tween.Pause();
        }
    }

    public static void Resume(EngineObject target)
    {
        foreach (var tween in Running)
        {
            if (Belongs(tween, target)) tween.Resume();
        }
    }

    internal static void Advance()
    {
        // Tweens added by callbacks wait for the next pass. Finished ones are removed after the
        // loop, because the indices hold only while the list does not shrink.
        for (int i = 0, count = Running.Count; i < count; i++) Running[i].Advance();
        Running.RemoveAll(static t => t.IsDone);
    }

    /// <summary>
    /// Drops the tweens without completing them or running their callbacks.
    /// </summary>
    internal static void Clear() => Running.Clear();

    private static bool Belongs(Tween tween, EngineObject target)
    {
        // Tweens without a target belong to nobody, so even a null argument does not match them.
        if (tween.IsDone || tween.Target == null || target == null) return false;
        // A node also reaches the tweens of its own components, but not those of its children; a
        // component reaches just its own.
        return ReferenceEquals(tween.Target, target) || tween.Target is Component component && ReferenceEquals(component.Node, target);
    }

    private static Tween Add(EngineObject? target, Motion motion, float seconds)
    {
        var tween = new Tween(target, motion, seconds);
        Running.Add(tween);
        return tween;
    }

    private static Color Between(Color a, Color b, float t) => Color.From(Vector4.Lerp(a.ToVector4(), b.ToVector4(), t));
}
