/*
 * Queues one rectangle for UiRebuild and lays it out in the Layout stage, unless it has been
 * destroyed or become inactive since it was marked.
 */
namespace Engine.UI.Layout;

/// <summary>The marked layout work below one rectangle.</summary>
internal sealed class LayoutPass(UiRect root) : ICanvasElement
{
    public UiRect UiRect => root;

    public void Rebuild(RebuildStage stage)
    {
        if (stage == RebuildStage.Layout && root is { IsGone: false, Node.IsActiveNow: true }) UiLayout.Arrange(root);
    }

    public void LayoutComplete() { }
    public void GraphicComplete() { }
}
