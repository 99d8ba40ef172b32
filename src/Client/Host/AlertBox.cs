using Engine.Assets;
using Game.StartUp;

namespace Client.Host;

/// <summary>A question over everything that the game shows. The game brings the box along, so that it is there before anything is loaded.</summary>
internal static class AlertBox
{
    private const string Name = "AlertBox";
    private const int OverAll = 10_000;

    /// <summary>One at a time: whoever asks meanwhile gets no answer.</summary>
    public static void Ask(string title, string text, string first, string second, Action<int> answered)
    {
        if (Scene.Find(Name) != null) return;
        var canvas = new Node(Name) { Persistent = true }.Add<Canvas>();
        canvas.SortingOrder = OverAll;
        canvas.Node.Add<CanvasScaler>().Match = ScaleMatch.Expand;
        canvas.Node.Add<GraphicRaycaster>();
        BuiltIn.Load<Node>("Launcher/LoadingAlert")!.Clone(canvas.Transform).Add<LauncherAlert>().InitAlert(title, text, first, second, args =>
        {
            canvas.Node.Destroy();
            answered(args is [int and < 3 and var number] ? number - 1 : -1);
        });
    }
}
