/*
 * Keeps a loaded effect running at the speed set on this part. After loading, its animators or
 * clip players and its particle systems are collected once; each update lets the base class place
 * the effect and passes the speed on only when it has changed.
 */
namespace Game.Story.Cinema;

/// <summary>An effect of a cut-scene that runs at its own speed.</summary>
public sealed class CinemaEffect : CinemaObject
{
    public float Speed = 1;

    private Animator[] m_animators = [];
    private ClipPlayer[] m_animations = [];
    private ParticleSystem[] m_particles = [];
    private float m_speed_cache;

    public override void onLoadAssetDone()
    {
        m_animators = m_loaded!.GetAll<Animator>(Reach.AllBelow);
        // Clip players are driven only when the effect has no animator at all.
        m_animations = m_animators.Length > 0 ? [] : m_loaded.GetAll<ClipPlayer>(Reach.AllBelow);
        m_particles = m_loaded.GetAll<ParticleSystem>(Reach.AllBelow);
        ApplySpeed();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (m_loaded != null && Speed != m_speed_cache) ApplySpeed();
    }

    private void ApplySpeed()
    {
        m_speed_cache = Speed;
        foreach (var animator in m_animators)
            if (animator != null) animator.Speed = Speed;
        foreach (var animation in m_animations)
            if (animation != null) updateAnimationSpeed(animation, Speed);
        foreach (var particles in m_particles)
            if (particles != null) particles.SimulationSpeed = Speed;
    }
}
