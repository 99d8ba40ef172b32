namespace Engine.UI;

/// <summary>Something that is laid out or drawn anew when it is marked.</summary>
public interface ICanvasElement
{
    UiRect UiRect { get; }
    void Rebuild(RebuildStage stage);
    void LayoutComplete();
    void GraphicComplete();
}

public enum RebuildStage { PreLayout, Layout, PostLayout, PreRender, LatePreRender }
