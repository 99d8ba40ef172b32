namespace Game.Widgets.Adaption;

/// <summary>A picture behind everything, which also takes the touches that nothing in front of it wants.</summary>
public abstract class ScreenBackground : Component
{
    /// <summary>The width in canvas units up to which backgrounds are painted.</summary>
    protected const float PaintedWidth = 1560;

    public bool needRaycast = true;

    protected void TakeTouches()
    {
        Graphic? picture = Node.Get<RawImage>();
        picture ??= Node.Get<Image>();
        if (needRaycast && picture != null) picture.RaycastTarget = true;
    }
}
