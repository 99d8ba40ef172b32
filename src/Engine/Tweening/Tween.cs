/*
 * Drives one Motion through time. Advance, called once per pass, counts the delay, begins the
 * motion, then applies the bent progress until the time is up and Complete sets the end value.
 * Kill can end it early from outside, with or without completing. IsDone is the final state that
 * stops all further work, and exceptions from getters, setters and callbacks are caught and
 * reported here.
 */
namespace Engine.Tweening;

/// <summary>A value on its way. The calls that shape it are made right after its creation.</summary>
public sealed class Tween
{
    private readonly Motion motion;
    private readonly float seconds;
    /// <summary>
    /// Tells a tween created without a target from one whose target has since come to equal null;
    /// only the latter has to end.
    /// </summary>
    private readonly bool hasTarget;
    private Ease ease = Ease.QuadOut;
    private Curve? curve;
    private float delay;
    private bool snapped;
    private bool isReal;
    private bool isPaused;
    /// <summary>
    /// False until the first Advance, which adds no time, so a tween does not count the frame time
    /// that was already running when it was created.
    /// </summary>
    private bool isSeen;
    private bool hasBegun;
    /// <summary>
    /// Counts the delay first and restarts from 0 when the motion begins.
    /// </summary>
    private double elapsed;
    private Action? onPlay, onUpdate, onComplete;

    internal Tween(EngineObject? target, Motion motion, float seconds)
    {
        Target = target;
        hasTarget = target is not null;
        this.motion = motion;
        this.seconds = seconds;
    }

    public bool IsDone { get; private set; }

    internal EngineObject? Target { get; }

    public Tween Eased(Ease bend)
    {
        ease = bend;
        // The curve has precedence in Bend, so it must go for the named ease to take effect.
        curve = null;
        return this;
    }

    /// <summary>The curve gives the progress over 0..1.</summary>
    public Tween Eased(Curve bend)
    {
        curve = bend;
        return this;
    }

    public Tween Delayed(float time)
    {
        delay = time;
        return this;
    }

    /// <summary>Whole numbers only.</summary>
    public Tween Snapped(bool on = true)
    {
        snapped = on;
        return this;
    }

    /// <summary>For controls on panels that open while the game stands still.</summary>
    public Tween InRealTime()
    {
        isReal = true;
        return this;
    }

    public Tween OnPlay(Action? call)
    {
        onPlay = call;
        return this;
    }

    public Tween OnUpdate(Action? call)
    {
        onUpdate = call;
        return this;
    }

    public Tween OnComplete(Action? call)
    {
        onComplete = call;
        return this;
    }

    /// <summary>Leaves the value where it is, or jumps to the end and completes inside the call.</summary>
    public void Kill(bool complete = false)
    {
        if (IsDone) return;
        // Set before the callbacks run, so that a Kill from within them returns at once.
        IsDone = true;
        if (!complete || IsTargetGone) return;
        // A tween still waiting has not read its start value, which the motion may need in order
        // to finish.
        if (!hasBegun && !Try(motion.Begin)) return;
        Complete();
    }

    public void Pause() => isPaused = true;

    public void Resume() => isPaused = false;

    private bool IsTargetGone => hasTarget && Target == null;

    internal void Advance()
    {
        if (IsTargetGone) IsDone = true;
        if (IsDone || isPaused) return;
        if (isSeen) elapsed += isReal ? Clock.RealDelta : Clock.Delta;
        isSeen = true;
        if (!hasBegun && !Begin()) return;
        // Checked before the division below, so a tween of 0 seconds completes in the same call in
        // which it begins.
        if (elapsed >= seconds - Clock.Tolerance)
        {
            IsDone = true;
            Complete();
            return;
        }
        if (Apply(Bend((float)(elapsed / seconds)))) Call(onUpdate, nameof(OnUpdate));
    }

    private bool Begin()
    {
        if (elapsed < delay - Clock.Tolerance) return false;
        hasBegun = true;
        elapsed = 0;
        if (!Try(motion.Begin)) return false;
        Call(onPlay, nameof(OnPlay));
        // OnPlay may have killed the tween or destroyed its target; then no value may be set any
        // more.
        IsDone |= IsTargetGone;
        return !IsDone;
    }

    private void Complete()
    {
        try
        {
            // A curve need not end at 1. One that returns to 0 leaves the value at its start,
            // whereas Finish would jump to the end value.
            if (curve is not null && curve.Evaluate(1) is var last && last != 1) motion.Apply(last, snapped);
            else motion.Finish(snapped);
        }
        catch (Exception e)
        {
            Report("setter", e);
            return;
        }
        Call(onUpdate, nameof(OnUpdate));
        // OnUpdate may just have destroyed the target, in which case OnComplete is left out.
        if (!IsTargetGone) Call(onComplete, nameof(OnComplete));
    }

    private bool Apply(float progress)
    {
        try
        {
            motion.Apply(progress, snapped);
            return true;
        }
        catch (Exception e)
        {
            IsDone = true;
            Report("setter", e);
            return false;
        }
    }

    private bool Try(Action step)
    {
        try
        {
            step();
            return true;
        }
        catch (Exception e)
        {
            IsDone = true;
            Report("getter", e);
            return false;
        }
    }

    /// <summary>
    /// A failing callback is reported but does not end the tween, unlike a failing getter or
    /// setter.
    /// </summary>
    private void Call(Action? call, string name)
    {
        try
        {
            call?.Invoke();
        }
        catch (Exception e)
        {
            Report(name, e);
        }
    }

    private void Report(string what, Exception e) =>
        GameConsole.Error($"The {what} of a tween on {Target?.GetType().Name} {Boundary.PathOf(Target)}: {e}", Target);

    /// <summary>
    /// Halfway, QuadOut gives 1 - 0.5 * 0.5 = 0.75 and CubicOut 0.875: fast at first, then slowing
    /// down.
    /// </summary>
    private float Bend(float progress)
    {
        if (curve is not null) return curve.Evaluate(progress);
        var left = 1 - progress;
        return ease switch
        {
            Ease.Linear => progress,
            Ease.CubicOut => 1 - left * left * left,
            _ => 1 - left * left,
        };
    }
}
