namespace Engine.Animation;

/// <summary>A state that runs: how far it is, and which events it passes.</summary>
internal struct PlayedState
{
    /// <summary>In one step. A clip may be as short as it likes, and a round has looked at each of its events.</summary>
    private const int MostRounds = 100, MostLooks = 10_000;

    private static readonly LimitNote many = new("A clip goes round so often in one step that events are left out");

    private BoundClip? bound;
    private double time;
    private bool isAtStart;

    public PlayedState(ClipState state, float start)
    {
        State = state;
        time = Math.Max(start, 0) * (double)state.Length;
        isAtStart = time == 0;
    }

    public ClipState? State { get; }

    public readonly StateInfo Info
    {
        get
        {
            if (State is not { } state) return default;
            var length = state.Length;
            return new StateInfo(length, length > 0 ? (float)(time / length) : 1, ((StateName)state.Name).Hash);
        }
    }

    public readonly bool IsOver => State is not { Clip: { } clip } || clip == null || !clip.Loop && time >= clip.Length;

    public void Advance(double seconds, List<ClipEvent> due)
    {
        if (State is not { Clip: { } clip } state || clip == null) return;
        var from = time;
        time += seconds * Math.Max(state.Speed, 0);
        if (!clip.Loop || clip.Length <= 0) time = Math.Min(time, Math.Max(clip.Length, from));
        if (clip.Events.Length > 0) Collect(from, due);
        isAtStart = false;
    }

    public void MixInto(Rig rig, float share, float shareOverLast)
    {
        if (State is not { Clip: { } clip } || clip == null) return;
        if (bound is null || !ReferenceEquals(bound.Clip, clip)) bound = rig.Bind(clip);
        rig.Mix(bound, MomentOf(clip, time), share, shareOverLast);
    }

    /// <summary>Seconds from the start of the clip; the end of a round is its last moment, not the first of the next.</summary>
    public static float MomentOf(AnimationClip clip, double time)
    {
        double length = clip.Length;
        if (time <= length || length <= 0) return (float)Math.Max(time, 0);
        var rest = clip.Loop ? time % length : length;
        return (float)(rest == 0 ? length : rest);
    }

    private readonly void Collect(double from, List<ClipEvent> due)
    {
        var clip = State!.Clip!;
        var events = bound?.Events ?? clip.Events;
        double length = clip.Length;
        var round = clip.Loop && length > 0 ? Math.Max(Math.Floor(from / length) - 1, 0) : 0;
        var left = Math.Clamp(MostLooks / events.Length, 3, MostRounds);
        do
        {
            foreach (var mark in events)
            {
                var at = round * length + mark.Time;
                if (at <= time && (at > from || isAtStart && at == 0)) due.Add(mark);
            }
            round++;
        }
        while (--left > 0 && clip.Loop && length > 0 && round * length <= time);
        if (left == 0 && clip.Loop && round * length <= time) many.Tell(clip);
    }
}
