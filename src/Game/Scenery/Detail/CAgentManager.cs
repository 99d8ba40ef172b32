/*
 * Creates agents as children of its own node, hands out copies of the placeholder, and clears away
 * deleted agents. DeleteAgent only marks and queues an agent; OnUpdate asks each queued one in
 * every frame whether it could go. The manager and its placeholder template are set up on the
 * first use of instance.
 */
namespace Game.Scenery.Detail;

/// <summary>All agents live below its node, which outlives the scenes. One that is not needed any more goes when its load has been answered.</summary>
public sealed class CAgentManager : Component
{
    private const string PlaceholderPath = "DefaultAgentObject";

    private static readonly PerWorld<CAgentManager?> s_Instance = new();

    private readonly List<CAgent> m_listDeletedWaiting = [];
    private Node? m_goDefault;

    /// <summary>Made when first asked for.</summary>
    public static CAgentManager instance
    {
        get
        {
            // A reference to the world's slot, so the assignment below stores the new manager
            // there.
            ref var manager = ref s_Instance.Value;
            if (manager != null) return manager;
            manager = new Node(nameof(CAgentManager)) { Persistent = true }.Add<CAgentManager>();
            manager.m_goDefault = BuiltIn.Load<Node>(PlaceholderPath);
            return manager;
        }
    }

    public T CreateAgent<T>(string name, string graphic_id) where T : CAgent, new()
    {
        var agent = new Node(name, Transform).Add<T>();
        agent.LoadGraphic(graphic_id);
        return agent;
    }

    /// <summary>Shows the placeholder.</summary>
    public T CreateAgent<T>(string name) where T : CAgent, new()
    {
        var agent = new Node(name, Transform).Add<T>();
        // Nothing is loaded: CAgentLod takes the empty id with a null node as the wish for a
        // placeholder.
        agent.OnObjectLoadAccomplish("", null, true);
        return agent;
    }

    public void DeleteAgent(CAgent agent)
    {
        agent.is_deleted = true;
        m_listDeletedWaiting.Add(agent);
    }

    /// <summary>
    /// A copy for each caller, so the template itself is not shown or changed.
    /// </summary>
    public Node? GetInstanceDefaultNode() => m_goDefault == null ? null : m_goDefault.Clone();

    protected override void OnUpdate()
    {
        // Backwards, because RemoveAt moves the later entries. An agent may have destroyed itself
        // when its load was answered, so null is checked before CheckDestroy.
        for (var i = m_listDeletedWaiting.Count - 1; i >= 0; i--)
            if (m_listDeletedWaiting[i] == null || m_listDeletedWaiting[i].CheckDestroy()) m_listDeletedWaiting.RemoveAt(i);
    }

    protected override void OnDestroy() => m_goDefault = null;
}
