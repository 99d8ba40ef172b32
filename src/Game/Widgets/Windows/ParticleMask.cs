namespace Game.Widgets.Windows;

/// <summary>Cuts particles, sprites and meshes in a list at its mask, also while it scrolls.</summary>
public class ParticleMask : Component
{
    private readonly ClippedMaterials materials = new();
    private Mask? mMask;
    private ScrollArea? list;

    /// <summary>Taken off at each side, in the world.</summary>
    public Vector2 ClipOffset;

    protected override void OnStart()
    {
        mMask = Node.Get<Mask>(Reach.AllAbove);
        list = Node.Get<ScrollArea>(Reach.AllAbove);
        if (mMask == null) return;
        SetClip(default);
        if (list != null) list.PositionChanged.Add(SetClip);
    }

    protected override void OnDestroy()
    {
        if (list != null) list.PositionChanged.Remove(SetClip);
        materials.Release();
    }

    private void SetClip(Vector2 pos)
    {
        if (mMask == null) return;
        materials.Collect(Node);
        materials.Clip(mMask.UiRect, ClipOffset);
    }
}
