namespace Game.Widgets.Windows;

/// <summary>Particles, sprites and meshes in the interface: their orders count from the canvas that holds them.</summary>
public class UIParticleOrderChange : Component
{
    /// <summary>The one whose order they have taken.</summary>
    [NotStored] public Canvas? mCanvas;

    /// <summary>The part of the screen that the mask leaves free; the whole screen without one.</summary>
    public static void SetShaderMaskClip(Camera? camera, Mask? mask, Material? material)
    {
        if (material != null) material.Set(MaskPlus.Clip, camera != null && mask != null ? MaskPlus.OnScreen(mask.UiRect, camera) : MaskPlus.WholeScreen);
    }

    protected override void OnStart()
    {
        mCanvas = Transform.Parent?.Node.Get<Canvas>(Reach.AllAbove) ?? Node.Get<Canvas>();
        if (mCanvas == null) return;
        var order = mCanvas.SortingOrder;
        foreach (var renderer in Node.GetAll<Renderer>(Reach.AllBelow))
        {
            if (renderer is ParticleRenderer or SpriteRenderer) renderer.SortingOrder += order;
            else if (renderer is MeshRenderer or TrailRenderer) renderer.SortingOrder += order + 1;
        }
        foreach (var inner in Node.GetAll<Canvas>(Reach.AllBelow))
        {
            if (inner != mCanvas && inner.OverrideSorting) inner.SortingOrder += order;
        }
    }
}
