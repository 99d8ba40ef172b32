/*
 * Sets up the yard with one figure on an errand, a sign that portrays her and a circling light.
 * Open is the whole scene; Build makes only the yard, and WeatherScene uses it too.
 */
using Game.Cameras;

namespace Client.Scenes;

/// <summary>The Lampyard at dusk, with Tansy before the great lantern.</summary>
internal static class YardScene
{
    public static void Open()
    {
        Build();
        Stage.Camera(new Vector3(0.2f, 1.35f, -9.2f), new Vector3(0.2f, 1.5f, 2));
        // Figure returns the renderer, so one step up leads to the node that has to walk.
        var tansy = Stage.Figure("Tansy", new Vector3(-0.95f, 0, -4.1f), 168).Node.Transform.Parent!.Node;
        var errand = tansy.Add<Errand>();
        errand.Audience = Camera.Main!.Transform.Position;
        // The last place is where the figure stood at first, so the path closes.
        errand.Steps =
        [
            (null, FigureClip.Idle, 3.4f), (null, FigureClip.Cast, 1.2f), (null, FigureClip.Idle, 1.4f),
            (new Vector3(0.55f, 0, -3.3f), FigureClip.Victory, 2), (new Vector3(-0.95f, 0, -4.1f), FigureClip.Attack, 0.8f),
        ];
        PortraitSign.Put(new Vector3(1.95f, 0, -2.5f), 14, tansy, new Vector3(0.3f, 0.98f, 1.6f), new Vector3(0, 0.82f, 0));
        var wisp = Stage.Effect("wisp", Vector3.Zero).Add<Wisp>();
        (wisp.Middle, wisp.Reach) = (new Vector3(0, 1.75f, 0.4f), new Vector3(3.4f, 0.9f, 3.6f));
    }

    /// <summary>The court by itself, lamps lit. Whoever shows it brings a camera.</summary>
    public static void Build()
    {
        Packaged.LoadShaders();
        var yard = Packaged.Load<Node>("Scenes/Battle/Lampyard").Clone();
        // The yard brings a camera of its own, which would compete with the one from Stage.
        yard.Get<VisualCamera>(Reach.Below)!.Node.Active = false;
    }
}
