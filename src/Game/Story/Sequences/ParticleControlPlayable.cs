namespace Game.Story.Sequences;

/// <summary>Keeps a particle system at the time of a sequence, whichever way that jumps.</summary>
public sealed class ParticleControlPlayable : SequenceBehaviour
{
    /// <summary>The last part before the wanted moment is run exactly.</summary>
    private const float ExactSeconds = 2 / 3f;

    private readonly ParticleSystem particleSystem;
    private double m_oldTime;

    private ParticleControlPlayable(ParticleSystem system, uint seed)
    {
        particleSystem = system;
        system.Stop(clear: true);
        foreach (var below in system.Node.GetAll<ParticleSystem>(Reach.Below))
            if (below.AutomaticSeed) (below.AutomaticSeed, below.Seed) = (false, seed++);
    }

    public static ParticleControlPlayable? Create(ParticleSystem? system, uint randomSeed) => system == null ? null : new(system, Math.Max(randomSeed, 1));

    public override void OnFrame(double time)
    {
        if (particleSystem == null) return;
        if (!particleSystem.Node.ActiveInScene)
        {
            m_oldTime = time;
            return;
        }
        var wanted = (float)(time - m_oldTime);
        if (Math.Abs(wanted - particleSystem.Time) <= Math.Max(Clock.FixedStep, 2 * Clock.SmoothDelta)) return;
        Simulate(wanted);
        particleSystem.Play();
    }

    private void Simulate(float time)
    {
        if (time < ExactSeconds)
        {
            particleSystem.Simulate(time);
            return;
        }
        particleSystem.Simulate(time - ExactSeconds, fixedSteps: false);
        particleSystem.Simulate(ExactSeconds, restart: false);
    }
}
