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
        if (Graphic is { IsGone: false } shown) shown.SetVerticesDirty();
    }
}
