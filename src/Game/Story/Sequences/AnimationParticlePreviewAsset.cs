namespace Game.Story.Sequences;

/// <summary>Shows authors particles along a sequence. In the game it plays nothing.</summary>
public sealed class AnimationParticlePreviewAsset : SequenceClip
{
    private const int k_MaxRandInt = 10000;
    private const double UsualDuration = 5, Tick = 1e-12;

    public double m_Duration = UsualDuration;

    /// <summary>0 is replaced when the asset is loaded.</summary>
    public uint particleRandomSeed;
    public bool m_SupportLoop;

    public override SequenceBehaviour? Create(Director director) => null;

    /// <summary>As long as the longest of them; a loop if any of them is one.</summary>
    public void UpdateDurationAndLoopStatus(IReadOnlyCollection<Director> directors, IReadOnlyCollection<ParticleSystem> systems)
    {
        if (directors.Count == 0 && systems.Count == 0) return;
        double longest = 0;
        m_SupportLoop = false;
        foreach (var director in directors)
        {
            if (director.Sequence is not { } played || played == null) continue;
            if (played.Duration > 0) longest = Math.Max(longest, FromTicks(ToTicks(played.Duration) + 1));
            m_SupportLoop |= director.Wrap == DirectorWrap.Loop;
        }
        foreach (var system in systems)
        {
            longest = Math.Max(longest, system.Duration);
            m_SupportLoop |= system.Loop;
        }
        m_Duration = longest > 0 ? longest : UsualDuration;
    }

    public static long ToTicks(double seconds)
    {
        var ticks = seconds / Tick + 0.5;
        if (!(ticks > long.MinValue && ticks < long.MaxValue)) throw new ArgumentException("Time is over the discrete range.");
        return (long)ticks;
    }

    public static double FromTicks(long ticks) => ticks * Tick;

    protected override void OnEnable()
    {
        if (particleRandomSeed == 0) particleRandomSeed = (uint)SharedRandom.Next(1, k_MaxRandInt);
    }
}
