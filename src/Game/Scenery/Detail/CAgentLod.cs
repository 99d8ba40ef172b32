/*
 * Adds to the plain agent a placeholder, a watch on the model's renderer, and a countdown.
 * CLodVisibler starts the countdown when the model leaves the view and cancels it when it is seen
 * again. When it runs out, the group is switched to its placeholder, which deletes the agents of
 * its levels.
 */
namespace Game.Scenery.Detail;

/// <summary>Carries one level of a group. When nobody has seen it for a while, the group forgets its models.</summary>
public sealed class CAgentLod : CAgent
{
    /// <summary>
    /// Any negative count means that the countdown is off, as 0 is its start.
    /// </summary>
    private const float c_fTimeDelay = 3, NotCounting = -1;

    private float m_fTimeCount = NotCounting;

    public CLodGroup? lod_group { get; set; }

    /// <summary>It has left the view.</summary>
    public void CheckDeleteStart() => m_fTimeCount = 0;

    /// <summary>It is seen again.</summary>
    public void CheckDeleteInvalid() => m_fTimeCount = NotCounting;

    public override void OnObjectLoadAccomplish(string graphic_id, Node? node, bool need_instantiate)
    {
        // Only a null node together with an empty id asks for the placeholder. A failed load still
        // has its id and goes to the base, which reports it.
        if (this == null || node != null || !string.IsNullOrEmpty(graphic_id))
        {
            base.OnObjectLoadAccomplish(graphic_id, node, need_instantiate);
            return;
        }
        OnLoaded();
        if (CAgentManager.instance.GetInstanceDefaultNode() is not { } placeholder) return;
        placeholder.Active = true;
        Show(placeholder, graphic_id);
    }

    protected override void OnDisplayObjectLoadAccomplish(string graphic_id)
    {
        if (display_object!.Get<Renderer>(Reach.Below) is { } renderer) renderer.Node.Add<CLodVisibler>().agent = this;
        else GameConsole.Error("CAgentLod.OnDisplayObjectLoadAccomplish() failed. no renderer in " + graphic_id);
    }

    protected override void OnUpdate()
    {
        // Answered but nothing to show: the group marks the level as missing and does not ask for
        // it again.
        if (is_loaded && display_object == null && lod_group != null)
        {
            lod_group.GiveUp(this);
            return;
        }
        if (m_fTimeCount < 0) return;
        m_fTimeCount += Clock.Delta;
        // The count is not reset, so this repeats in each frame; the group ignores it once the
        // placeholder is current.
        if (m_fTimeCount >= c_fTimeDelay && lod_group != null) lod_group.OnSwitchTo(CLodGroup.Placeholder);
    }
}
