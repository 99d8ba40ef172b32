using Game.Cameras;
using Game.Scenery;

namespace Client.Scenes;

/// <summary>An arena as a battle sees it, with both sides in their places.</summary>
internal static class ArenaScene
{
    private static readonly string[] Foes = ["Sootling", "Clinker", "PaperWisp", "WetMoth", "Snuffer"];
    private static readonly Vector2[] Places = [new(1.8f, 0), new(1.8f, 1.6f), new(1.8f, -1.6f), new(3.2f, 0), new(3.2f, 1.6f)];

    public static void Open(string name)
    {
        Packaged.LoadShaders();
        var arena = Packaged.Load<Node>(name).Clone();
        if (arena.Get<VisualCamera>(Reach.Below) is { } visual) visual.Node.Active = false;
        EnvironmentSetting.m_UpdateEnvironmentSetting(arena.Get<EnvironmentSetting>(Reach.Below));
        var view = arena.Transform.Find("Camera_1")!;
        Stage.Camera(view.Position, view.Position + view.Forward, 27);
        for (var i = 0; i < Places.Length; i++)
        {
            Stage.Figure(CastScene.Heroes[i], new(-Places[i].X, 0, Places[i].Y), 90);
            Stage.Figure(Foes[i], new(Places[i].X, 0, Places[i].Y), 270);
        }
    }
}
