namespace Engine.UI.Graphics;

/// <summary>Rewrites the mesh of the graphic on its node.</summary>
public abstract class MeshEffect : UiComponent
{
    private Graphic? graphic;

    public Graphic Graphic => graphic is { IsGone: false } ? graphic : graphic = Node.Get<Graphic>()!;

    public abstract void ModifyMesh(UiMesh mesh);

    protected override void OnEnable() => MarkGraphic();

    protected override void OnDisable()
    {
        if (Node.IsActiveNow) MarkGraphic();
    }

    protected void MarkGraphic()
    {
        if (NodeOrNull is not { IsGone: false } node) return;
        // all of them, and in their order: the last one is seen
        for (var i = 1; i < node.Components.Count; i++)
        {
            if (node.Components[i] is Graphic shown) shown.SetVerticesDirty();
        }
    }
}
