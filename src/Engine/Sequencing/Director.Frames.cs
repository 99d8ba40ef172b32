/*
 * Carries a built sequence through its frames and calls the behaviours of its tracks and clips.
 * Build makes a Part for each behaviour that they create. Step moves the time on, and Show
 * compares it with the time before to stop, start and update the parts. Dismiss stops and destroys
 * them, after which Step does nothing until Play builds again.
 */
namespace Engine.Sequencing;

public sealed partial class Director
{
    private readonly List<Part> parts = [];
    private bool isBuilt, hasJumped;
    private double duration;

    private enum Moment { Play, Frame, Stop, Destroy }

    internal void Step()
    {
        if (!isBuilt) return;
        var before = time;
        // A chosen moment is shown as it is, before time moves on from it.
        if (IsPlaying && !hasJumped) time += Clock.Delta;
        var isOver = IsPlaying && time >= duration && Wrap == DirectorWrap.None;
        if (time >= duration && Wrap == DirectorWrap.Loop && duration > 0)
        {
            time %= duration;
            LeaveAll();
            // Lies before every start from 0 on, so clips at the very beginning count as newly
            // reached in the next round.
            before = -1;
        }
        time = Math.Min(time, duration);
        // After a jump both times are equal, so short clips that were jumped over don't run.
        if (IsPlaying || hasJumped) Show(hasJumped ? time : before);
        // Asked again because a behaviour may have paused or stopped the director during Show.
        if (isOver && IsPlaying) Stop();
    }

    /// <summary>A moment that was chosen after this frame's step.</summary>
    internal void ShowJump()
    {
        if (isBuilt && hasJumped) Step();
    }

    private void Build(Sequence played)
    {
        isBuilt = true;
        duration = played.Duration;
        foreach (var track in played.Tracks)
        {
            if (track == null) continue;
            var first = parts.Count;
            var whole = Make(track, track.Create);
            foreach (var clip in track.Clips)
                if (clip != null && Make(clip, clip.Create) is { } behaviour) parts.Add(new Part(behaviour, clip));
            // The track's part goes in front of its clips, since Show takes a part without a clip
            // as the start of the next track.
            if (whole is not null) parts.Insert(first, new Part(whole, null));
        }
    }

    private SequenceBehaviour? Make(EngineObject source, Func<Director, SequenceBehaviour?> create)
    {
        try
        {
            return create(this);
        }
        catch (Exception e)
        {
            Boundary.Report(source, "Create", e);
            return null;
        }
    }

    private void Show(double before)
    {
        // Cleared before any behaviour runs, so a Time set by one of them counts as a new jump.
        hasJumped = false;
        // Clips that end are stopped before others start. The loops go by index because a
        // behaviour may call Stop, which empties the list midway.
        for (var i = 0; i < parts.Count; i++)
            if (parts[i] is { IsRunning: true } part && !IsRunningAt(part.Clip!, before)) Leave(part);
        for (var i = 0; i < parts.Count; i++)
            if (parts[i] is { IsRunning: false, Clip: { } clip } part && IsRunningAt(clip, before))
            {
                part.IsRunning = true;
                Call(part, Moment.Play);
            }
        // a track's part stands before those of its clips and comes after them
        Part? whole = null;
        for (var i = 0; i < parts.Count; i++)
        {
            var part = parts[i];
            if (part.Clip is null)
            {
                if (whole is not null) Call(whole, Moment.Frame, time);
                whole = part;
            }
            else if (part.IsRunning) Call(part, Moment.Frame, part.Clip.TimeAt(time));
        }
        if (whole is not null) Call(whole, Moment.Frame, time);
    }

    /// <summary>A clip that begins and ends between two frames runs for one of them.</summary>
    private bool IsRunningAt(SequenceClip clip, double before)
    {
        if (time < clip.Start) return false;
        // A clip from 1.00 to 1.01 with frames at 0.99 and 1.02 runs in the second, as its start
        // lies after the time before, and is left in the next. A clip that reaches the end of the
        // sequence still runs at that last moment, which matters for Hold.
        return time < clip.EndTime || clip.EndTime == duration && time == duration || clip.Start > before;
    }

    private void Leave(Part part)
    {
        part.IsRunning = false;
        Call(part, Moment.Stop);
    }

    private void LeaveAll()
    {
        for (var i = 0; i < parts.Count; i++)
            if (parts[i].IsRunning) Leave(parts[i]);
    }

    private void Dismiss()
    {
        if (!isBuilt) return;
        // Cleared first, so a Stop called from within OnStop or OnDestroy returns here at once.
        isBuilt = false;
        LeaveAll();
        // The list is emptied before the calls, since an OnDestroy that calls Play builds new
        // parts into it.
        Part[] ended = [.. parts];
        parts.Clear();
        foreach (var part in ended) Call(part, Moment.Destroy);
    }

    private void Call(Part part, Moment moment, double at = 0)
    {
        try
        {
            if (moment == Moment.Frame) part.Behaviour.OnFrame(at);
            else if (moment == Moment.Play) part.Behaviour.OnPlay();
            else if (moment == Moment.Stop) part.Behaviour.OnStop();
            else part.Behaviour.OnDestroy();
        }
        catch (Exception e)
        {
            Boundary.Report(this, $"{part.Behaviour.GetType().Name}.On{moment}", e);
        }
    }

    private sealed class Part(SequenceBehaviour behaviour, SequenceClip? clip)
    {
        public readonly SequenceBehaviour Behaviour = behaviour;

        /// <summary>Null: a whole track.</summary>
        public readonly SequenceClip? Clip = clip;
        public bool IsRunning;
    }
}
