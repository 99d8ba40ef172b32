using Engine.UI.Graphics;

namespace Client.Scenes.Interface;

/// <summary>Shows what a camera sees as a still picture, taken again only when the window has another size.</summary>
internal sealed class StillBackdrop : UiComponent
{
    private Camera camera = null!;
    private RawImage image = null!;
    private int width, height;

    public void Show(Camera seen)
    {
        camera = seen;
        camera.Enabled = false;
        image = Paper.Fill(Transform, "Picture").Node.Add<RawImage>();
    }

    protected override void OnLateUpdate()
    {
        if (width == Screen.Width && height == Screen.Height) return;
        (width, height) = (Screen.Width, Screen.Height);
        var old = camera.Target;
        camera.Target = new RenderTarget(width, height, 24, TextureFormat.Default, 4) { Name = "Backdrop" };
        camera.Draw();
        image.Texture = camera.Target;
        if (old != null) old.Destroy();
    }
}
