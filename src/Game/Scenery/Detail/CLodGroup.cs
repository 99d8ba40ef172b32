namespace Game.Scenery.Detail;

/// <summary>
/// An object of the scene with a model for each distance. Models are loaded when they are first wanted; until then, and in place of
/// one that is missing, there is a placeholder. All of them live elsewhere, and are seen only while the group is on.
/// </summary>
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
        if (iTargetLevelIndex >= levels.Count) return;
        if (iTargetLevelIndex != Placeholder && !HasModel(iTargetLevelIndex)) iTargetLevelIndex = Placeholder;
        if (iTargetLevelIndex == m_iCurrentActiveLevelIndex) return;
        Show(false);
        m_iCurrentActiveLevelIndex = iTargetLevelIndex;
        Show(Running);
        if (iTargetLevelIndex == Placeholder) DropLevels();
    }

    /// <summary>The level's load has brought nothing, and has said so.</summary>
    internal void GiveUp(CAgentLod agent)
    {
        if (levels.Find(level => ReferenceEquals(level.agent, agent)) is not { } missing) return;
        missing.IsMissing = true;
        OnSwitchTo(Placeholder);
    }

    protected override void OnStart()
    {
        m_Default = MakeAgent("Lod level:default", null);
        m_Default.Transform.LocalScale = Transform.LocalScale;
    }

    protected override void OnEnable() => Show(true);
    protected override void OnDisable() => Show(false);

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

    private void Show(bool on)
    {
        var agent = m_iCurrentActiveLevelIndex == Placeholder ? m_Default : levels[m_iCurrentActiveLevelIndex].agent;
        if (agent != null) agent.Node.Active = on;
    }

    /// <summary>Or will have, as far as anybody knows.</summary>
    private bool HasModel(int index)
    {
        var level = levels[index];
        if (level.IsMissing || level.agent != null) return !level.IsMissing;
        if (string.IsNullOrEmpty(level.graphic_id))
        {
            GameConsole.Error($"Level {index} of {Node.Name} has no model", this);
            level.IsMissing = true;
            return false;
        }
        level.agent = MakeAgent("Lod level:" + index, level.graphic_id);
        level.agent.Node.Active = false;
        return true;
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
