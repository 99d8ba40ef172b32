/*
 * Passes visibility on to the agent's countdown and to the manager's list of agents whose groups
 * are refreshed.
 */
namespace Game.Scenery.Detail;

/// <summary>On the model's renderer: tells whether any camera sees it.</summary>
public sealed class CLodVisibler : Component, IVisibilityListener
{
    private CAgentLod? m_Agent;

    public CAgentLod agent { set => m_Agent = value; }

    public void VisibilityChanged(bool visible)
    {
        if (m_Agent == null) return;
        if (visible)
        {
            CLodManager.instance?.AddVisibleAgent(m_Agent);
            m_Agent.CheckDeleteInvalid();
        }
        else
        {
            // From here on this agent no longer gets its group refreshed, so its countdown has to
            // bring back the placeholder.
            CLodManager.instance?.RemoveVisibleAgent(m_Agent);
            m_Agent.CheckDeleteStart();
        }
    }
}
