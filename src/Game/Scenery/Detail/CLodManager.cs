namespace Game.Scenery.Detail;

/// <summary>One for each scene: looks after the groups that can be seen, some in each frame.</summary>
public sealed class CLodManager : Component
{
    private static readonly PerWorld<CLodManager?> s_Instance = new();

    [Stored] private Transform? m_trTarget;
    private readonly Dictionary<int, CAgentLod> m_dicVisibleAgents = [];
    private readonly List<CAgentLod> m_listVisibleAgents = [];
    private int m_iRefreshGroupIndex;

    /// <summary>Null in a scene without one.</summary>
    public static CLodManager? instance => s_Instance.Value == null ? null : s_Instance.Value;

    /// <summary>What the levels share among them.</summary>
    [Stored] public float lod_max_dis { get; set; } = 30;

    /// <summary>Farther groups show their placeholder.</summary>
    [Stored] public float visible_max_dis { get; set; } = 30;
    [Stored] public int refresh_per_frame { get; set; } = 100;

    /// <summary>Distances are measured from here.</summary>
    public Transform? target
    {
        get => m_trTarget == null ? null : m_trTarget;
        set => m_trTarget = value;
    }

    public ISwitchLevelAction? switch_level_action { get; private set; }
    public int visible_agents_count => m_dicVisibleAgents.Count;

    public void RegisterSwitchLevelAction(ISwitchLevelAction? action) => switch_level_action = action;

    public void RefreshGroup(CLodGroup group)
    {
        if (target is { } place) switch_level_action?.Update(group, place);
    }

    public void AddVisibleAgent(CAgentLod agent) => m_dicVisibleAgents[agent.InstanceId] = agent;

    public void RemoveVisibleAgent(CAgentLod agent) => m_dicVisibleAgents.Remove(agent.InstanceId);

    protected override void OnCreate()
    {
        s_Instance.Value = this;
        switch_level_action = new CFullViewSwitchLevelAction();
    }

    /// <summary>Goes on where the last frame stopped. At the end of the list it starts again in the next frame.</summary>
    protected override void OnUpdate()
    {
        if (m_dicVisibleAgents.Count == 0) return;
        m_listVisibleAgents.Clear();
        foreach (var agent in m_dicVisibleAgents.Values) m_listVisibleAgents.Add(agent);
        for (var i = 0; i < refresh_per_frame; i++)
        {
            if (m_iRefreshGroupIndex + i >= m_listVisibleAgents.Count)
            {
                m_iRefreshGroupIndex = 0;
                return;
            }
            var agent = m_listVisibleAgents[m_iRefreshGroupIndex + i];
            if (agent != null && agent.lod_group is { } group && group != null) RefreshGroup(group);
        }
        m_iRefreshGroupIndex += Math.Max(refresh_per_frame, 0);
    }
}
