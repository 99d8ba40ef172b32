namespace Game.Scenery.Detail;

/// <summary>An object of the scene with a model for each distance. Models are loaded when they are first wanted; until then there is a placeholder.</summary>
public sealed class CLodGroup : Component
{
    public const int Placeholder = -1;

    [Stored] private List<CLodLevel> m_listLevels = [];
    private CAgentLod? m_Default;
    private int m_iCurrentActiveLevelIndex = Placeholder;

    /// <summary>Nearest first.</summary>
    public List<CLodLevel> levels => m_listLevels;

    public void OnSwitchTo(int iTargetLevelIndex)
    {
        if (iTargetLevelIndex >= levels.Count || iTargetLevelIndex == m_iCurrentActiveLevelIndex) return;
        if (iTargetLevelIndex == Placeholder)
        {
            if (m_Default != null) m_Default.Node.Active = true;
            DropLevels();
        }
        else
        {
            var level = levels[iTargetLevelIndex];
            if (level.agent == null) level.agent = MakeAgent("Lod level:" + iTargetLevelIndex, level.graphic_id);
            var last = m_iCurrentActiveLevelIndex == Placeholder ? m_Default : levels[m_iCurrentActiveLevelIndex].agent;
            if (last != null) last.Node.Active = false;
            level.agent.Node.Active = true;
        }
        m_iCurrentActiveLevelIndex = iTargetLevelIndex;
    }

    protected override void OnStart()
    {
        m_Default = MakeAgent("Lod level:default", null);
        m_Default.Transform.LocalScale = Transform.LocalScale;
    }

    protected override void OnDestroy()
    {
        if (m_Default != null)
        {
            CLodManager.instance?.RemoveVisibleAgent(m_Default);
            m_Default.Node.DestroyNow();
            m_Default = null;
        }
        DropLevels();
        levels.Clear();
    }

    private CAgentLod MakeAgent(string name, string? graphic_id)
    {
        var agents = CAgentManager.instance;
        var agent = graphic_id is null ? agents.CreateAgent<CAgentLod>(name) : agents.CreateAgent<CAgentLod>(name, graphic_id);
        (agent.lod_group, agent.position) = (this, Transform.Position);
        return agent;
    }

    private void DropLevels()
    {
        foreach (var level in levels)
        {
            if (level.agent == null) continue;
            CAgentManager.instance.DeleteAgent(level.agent);
            CLodManager.instance?.RemoveVisibleAgent(level.agent);
            level.agent = null;
        }
    }
}
