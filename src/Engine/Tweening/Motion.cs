namespace Engine.Tweening;

/// <summary>What a tween moves, seen as a function of its progress.</summary>
internal abstract class Motion
{
    /// <summary>Reads the value to start from.</summary>
    public abstract void Begin();
    public abstract void Apply(float progress, bool snapped);
    public abstract void Finish(bool snapped);
}

/// <summary>From the present value to an end value.</summary>
internal sealed class Motion<T>(Func<T> get, Action<T> set, T end, Func<T, T, float, T> between, Func<T, T> round) : Motion
{
    private T start = default!;

    public override void Begin() => start = get();
    public override void Apply(float progress, bool snapped) => Set(between(start, end, progress), snapped);
    public override void Finish(bool snapped) => Set(end, snapped);

    private void Set(T value, bool snapped) => set(snapped ? round(value) : value);
}
