/*
 * Stands five heroes in the yard and lays the named screen over them. Layer 5 parts the two: the
 * scene camera leaves it out, while the interface camera draws nothing else, later and clearing
 * only depth, so the court stays visible behind.
 */
namespace Client.Scenes;

/// <summary>One screen of the game as its template has it, before the court.</summary>
internal static class ScreenScene
{
    private const int UiLayer = 5;

    public static void Open(string name)
    {
        YardScene.Build();
        Stage.Camera(new(0.1f, 1.75f, -10.2f), new(0.1f, 1.5f, 0), 32).CullingMask = ~(1 << UiLayer);
        // Figure 0 stands at x -2.7 turned to 162 degrees, figure 4 at 2.7 turned to 198.
        for (var i = 0; i < 5; i++) Stage.Figure(CastScene.Heroes[i], new((i - 2) * 1.35f, 0, i % 2 == 0 ? -3 : -1.8f), 180 + (i - 2) * 9);

        new Node("EventSystem").Add<EventSystem>();
        var camera = new Node("UICamera") { Layer = UiLayer }.Add<Camera>();
        (camera.Clear, camera.DrawOrder, camera.CullingMask, camera.Orthographic, camera.AllowHdr) = (CameraClear.Depth, 10, 1 << UiLayer, true, false);
        var canvas = new Node("UIRoot") { Layer = UiLayer }.Add<Canvas>();
        canvas.Node.Add<CanvasScaler>().Match = ScaleMatch.Expand;
        canvas.Node.Add<GraphicRaycaster>();
        (canvas.Mode, canvas.Camera) = (CanvasMode.Camera, camera);
        Packaged.Load<Node>(name).Clone(canvas.Transform);
    }
}
