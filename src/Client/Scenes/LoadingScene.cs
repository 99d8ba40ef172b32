/*
 * Clones the launcher's loading window and holds it at 62 percent: number, slider and bar image
 * are set separately and must agree, the image standing at 0.62 of 900 units, which is 558.
 */
using Engine.Assets;

namespace Client.Scenes;

/// <summary>The loading window with its flame on the way.</summary>
internal static class LoadingScene
{
    public static void Open()
    {
        var window = BuiltIn.Load<Node>("Launcher/Loading")!.Clone();
        var root = window.Transform.Find("Canvas/Root/content")!;
        root.Find("Tips/TipsText")!.Node.Get<Engine.UI.Graphics.Label>()!.Text = "资源加载中,请稍后...";
        root.Find("downBg/fx_c_loading01_effect/progressNum")!.Node.Get<Engine.UI.Graphics.Label>()!.Text = "62";
        root.Find("downBg/@_slider_process")!.Node.Get<Slider>()!.Value = 0.62f;
        root.Find("Bar/BarShow/image")!.LocalPosition = new(0.62f * 900, 0, 0);
    }
}
