namespace Game.Story.Roles;

/// <summary>A blurred picture of the scene that fills the screen.</summary>
public sealed class StoryBlurScreenBG : Component
{
    private const int Order = 100;
    private const float PixelsPerUnit = 100;

    public RoleTargetCameraSO? data;

    protected override void OnStart()
    {
        if (Node.Get<MeshRenderer>() is { } renderer) renderer.SortingOrder = Order;
        var size = Launcher.Inst.ScreenSize;
        Transform.LocalScale = new(size.X / PixelsPerUnit, size.Y / PixelsPerUnit, 1);
    }
}
