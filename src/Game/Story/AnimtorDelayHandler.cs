/*
 * Each time it is enabled, freezes the node's animator at the start of the state recorded on
 * creation and counts frame time up to DelaySeconds. It then plays that state from the start at
 * speed 1 and disables itself, so enabling it again repeats the delay.
 */
namespace Game.Story;

/// <summary>Holds an animator at the start of its first state for a moment.</summary>
public sealed class AnimtorDelayHandler : Component
{
    public float DelaySeconds = 0.5f;

    private Animator? m_animator;
    private int m_defaultStateHash;
    private float m_counter;

    protected override void OnCreate()
    {
        m_animator = Node.Get<Animator>();
        if (m_animator != null) m_defaultStateHash = m_animator.GetCurrent(0).Hash;
    }

    protected override void OnEnable()
    {
        if (m_animator == null || !m_animator.Enabled) return;
        m_animator.Speed = 0;
        m_animator.Play(m_defaultStateHash, 0, 0);
        m_counter = 0;
    }

    protected override void OnUpdate()
    {
        if (m_animator == null) return;
        m_counter += Clock.Delta;
        if (m_counter < DelaySeconds) return;
        m_animator.Speed = 1;
        m_animator.Play(m_defaultStateHash, 0, 0);
        Enabled = false;
    }
}
