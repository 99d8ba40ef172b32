namespace Engine.Animation;

/// <summary>The state that a layer shows, and the one that it is fading to.</summary>
internal sealed class LayerPlay
{
    private PlayedState current, next;
    private double fadeSeconds, faded;
    private float lastShare;
    private bool fadesFromPose;

    public ClipState? Current => current.State;
    public ClipState? Next => next.State;
    public bool IsFading => next.State != null;

    /// <summary>What was asked for last.</summary>
    public ClipState? Target => next.State ?? current.State;
    public StateInfo CurrentInfo => current.Info;
    public StateInfo NextInfo => next.Info;
    public bool IsOver => !IsFading && current.IsOver;

    public void Play(ClipState? state, float start = 0)
    {
        current = state == null ? default : new PlayedState(state, start);
        next = default;
    }

    /// <summary>A fade that is running goes on from the pose that it has reached.</summary>
    public void Fade(ClipState state, double seconds, float start = 0)
    {
        if (Current == null || seconds <= 0)
        {
            Play(state, start);
            return;
        }
        fadesFromPose = IsFading;
        if (IsFading) current = next;
        next = new PlayedState(state, start);
        (fadeSeconds, faded, lastShare) = (seconds, 0, 0);
    }

    /// <summary>True when this ended a fade: the earlier state is left.</summary>
    public bool Advance(double seconds, List<ClipEvent> due)
    {
        current.Advance(seconds, due);
        if (!IsFading) return false;
        next.Advance(seconds, due);
        faded += seconds;
        if (faded < fadeSeconds) return false;
        (current, next) = (next, default);
        return true;
    }

    public void MixInto(Rig rig, float weight)
    {
        if (!IsFading)
        {
            current.MixInto(rig, weight, 1);
            return;
        }
        var share = (float)Math.Min(faded / fadeSeconds, 0.9999);
        if (!fadesFromPose) current.MixInto(rig, weight * (1 - share) / (1 - weight * share), 1);
        // what nothing else drives moves on from where the last step left it
        next.MixInto(rig, weight * share, (share - lastShare) / (1 - lastShare));
        lastShare = share;
    }
}
