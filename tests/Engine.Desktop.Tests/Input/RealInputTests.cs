/*
 * Drives a real window with xdotool and xclip, so that events take the whole way from the display
 * server through SdlInput to buttons and text fields. It needs an X display with both programs
 * installed. The constructor starts the interface, finds the window's id and gives it the focus;
 * without that, keys would go elsewhere. Events arrive at their own pace, so tests run frames in
 * WaitFor until the result shows.
 */
using System.Diagnostics;
using Engine.Desktop.Fonts;
using Engine.Desktop.Input;
using Engine.Desktop.Tests.Graphics;

namespace Engine.Desktop.Tests.Input;

/// <summary>Events that the display server sends to a real window, as from a hand on mouse and keys.</summary>
public sealed class RealInputTests : IDisposable
{
    private const string Typeface = "/usr/share/fonts/truetype/wqy/wqy-microhei.ttc";

    private readonly WindowWorld world = new(640, 360);
    private readonly string window;
    private readonly Font font;

    public RealInputTests()
    {
        UiSystem.Start(new SdlInput(world.Window), new SkiaGlyphSource(), null);
        font = new("Default", [File.ReadAllBytes(Typeface)]);
        new Node("EventSystem").Add<EventSystem>();
        // The window has to be up before the search can find it.
        world.RunFrames(3);
        // The search prints one id a line; the last is taken.
        window = Send("search --name Test").Split('\n', StringSplitOptions.RemoveEmptyEntries)[^1];
        Send($"windowfocus --sync {window}");
    }

    public void Dispose()
    {
        Assert.Empty(world.TakeErrors());
        world.Dispose();
    }

    [Fact]
    public void A_tilted_button_in_the_world_takes_its_click()
    {
        var canvas = new Node("Board").Add<Canvas>();
        canvas.Camera = world.Camera;
        (canvas.Mode, canvas.UiRect.SizeDelta, canvas.Transform.LocalScale) = (CanvasMode.World, new(200, 100), new(0.01f));
        (canvas.Transform.LocalPosition, canvas.Transform.LocalEuler) = (new(1, 0.5f, 5), new(0, 50, 10));
        canvas.Node.Add<GraphicRaycaster>();
        // At scale 0.01 the button is 1 by 0.5 units around (1, 0.5). Turned by 50 degrees, its
        // half width shrinks from 0.5 to about 0.5 * cos 50 = 0.32, so x = 1.45 misses it.
        var surface = Add<Image>(canvas.Transform, "Button", 50, 25, 100, 50);
        surface.Color = new(1, 0, 0);
        var clicks = 0;
        var button = surface.Node.Add<Button>();
        // No tint for hovering may mix with the red that is compared.
        button.Transition = Transition.None;
        button.Clicked.Add(() => clicks++);
        world.RunFrames(2);
        Assert.Equal(new Color32(255, 0, 0), world.At(1, 0.5f));

        Click(1, 0.5f);
        WaitFor(() => clicks == 1);
        // Beside it, though within the rectangle that a button without a tilt would have.
        Click(1.45f, 0.5f);
        // There is nothing to wait for, so a wrong click gets five frames to show up.
        world.RunFrames(5);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void Keys_and_the_clipboard_reach_a_field()
    {
        var canvas = new Node("Screen").Add<Canvas>();
        canvas.Node.Add<GraphicRaycaster>();
        var field = Add<Image>(canvas.Transform, "Field", 100, 100, 440, 60).Node.Add<TextField>();
        var label = Add<Label>(field.Transform, "Text", 10, 10, 420, 40);
        (label.Font, label.FontSize, label.Color, field.Label) = (font, 30, Color.Black, label);
        world.RunFrames(2);

        Click(0, -0.55f);
        WaitFor(() => field.IsFocused);
        Send("type --delay 30 Osk,");
        // From "Osk, " two steps left lead before the comma, Delete takes it, and the mark goes to
        // the end: "Osk !".
        Send("key --delay 30 space Left Left Delete End exclam");
        WaitFor(() => field.Text == "Osk !");
        Copy("灯\n火");
        WaitFor(() => Clipboard.Text != "");
        Send("key ctrl+v");
        // The field has one line, so the pasted line break becomes a space.
        WaitFor(() => field.Text == "Osk !灯 火");
        Send("key Return");
        WaitFor(() => !field.IsFocused);
    }

    private static T Add<T>(Transform parent, string name, float x, float y, float width, float height) where T : Component
    {
        var rect = new Node(name, parent).Add<UiRect>();
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (Vector2.Zero, Vector2.Zero, Vector2.Zero);
        (rect.AnchoredPosition, rect.SizeDelta) = (new(x, y), new(width, height));
        return rect.Node.Add<T>();
    }

    /// <summary>At a point before the camera.</summary>
    private void Click(float x, float y)
    {
        var point = world.Camera.WorldToScreen(new(x, y, 5));
        // The display server counts rows from the top and the camera from the bottom, hence 360
        // minus y.
        Send($"mousemove --sync --window {window} {(int)point.X} {360 - (int)point.Y}");
        world.RunFrames(2);
        Send("click 1");
        world.RunFrames(3);
    }

    private void WaitFor(Func<bool> isSo)
    {
        // Frames go on while it waits, since input is taken in by them; after 20 seconds the test
        // fails.
        for (var end = Stopwatch.StartNew(); !isSo(); world.RunFrames(1)) Assert.True(end.Elapsed.TotalSeconds < 20, "It did not come");
    }

    private static string Send(string words) => Run("xdotool", words, "");

    private static void Copy(string text) => Run("xclip", "-selection clipboard", text);

    private static string Run(string program, string words, string input)
    {
        var start = new ProcessStartInfo(program, words) { RedirectStandardOutput = input == "", RedirectStandardInput = true };
        using var process = Process.Start(start)!;
        process.StandardInput.Write(input);
        process.StandardInput.Close();
        // Output is read only when no input is given: xclip stays in the background to serve the
        // clipboard and would hold a redirected output open, so reading to its end would hang.
        var output = input == "" ? process.StandardOutput.ReadToEnd() : "";
        process.WaitForExit();
        return output;
    }
}
