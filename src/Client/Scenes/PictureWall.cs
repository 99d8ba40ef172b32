/*
 * Shows one camera's view many times over, each picture with a different component switched on.
 * Put makes the wall and its canvas, Add appends a picture with its switch, and each late update
 * redraws a single picture in turn, so the cost per frame stays at one view. At least one picture
 * must be added before the first late update.
 */
using Client.Scenes.Interface;
using Engine.UI.Graphics;

namespace Client.Scenes;

/// <summary>One camera's view through several switches, side by side. Each frame one picture is taken anew.</summary>
internal sealed class PictureWall : Component
{
    private readonly List<(Component? Switch, RenderTarget Picture)> pictures = [];
    private Camera camera = null!;
    private Canvas canvas = null!;
    private int columns, rows, next;

    public static PictureWall Put(Camera camera, int columns, int rows)
    {
        var wall = new Node("Wall").Add<PictureWall>();
        (wall.camera, wall.columns, wall.rows) = (camera, columns, rows);
        wall.canvas = new Node("Wall Canvas").Add<Canvas>();
        wall.canvas.Node.Add<CanvasScaler>().Match = ScaleMatch.Expand;
        return wall;
    }

    public void Add(string name, Component? switched)
    {
        if (switched != null) switched.Enabled = false;
        var picture = new RenderTarget(Screen.Width, Screen.Height, 24, TextureFormat.DefaultHdr);
        // Places fill from the top left, but anchors count from the bottom, so the row is turned
        // round. In a wall of 4 by 3, index 5 gets column 1, row 1, and spans 0.25 to 0.5 across.
        var place = new Vector2(pictures.Count % columns, rows - 1 - pictures.Count / columns);
        var size = new Vector2(1f / columns, 1f / rows);
        var frame = Paper.Fill(canvas.Transform, name, 2, 2, 2, 2);
        (frame.AnchorMin, frame.AnchorMax) = (place * size, (place + Vector2.One) * size);
        frame.Node.Add<RawImage>().Texture = picture;
        var label = Paper.Fill(frame, "Name", 8, 4, 8, 4).Node.Add<Label>();
        (label.Font, label.FontSize, label.Text, label.Color) = (Typefaces.Text, Paper.Small, name, Paper.Cream);
        pictures.Add((switched, picture));
    }

    protected override void OnLateUpdate()
    {
        (var switched, var picture) = pictures[next++ % pictures.Count];
        if (switched != null) switched.Enabled = true;
        // it would come with the second image only
        (camera.Enabled, camera.Target, camera.DepthTexture) = (true, picture, true);
        camera.Draw();
        // Camera and switch go off again at once, so that the next picture is drawn without this
        // one's effect.
        camera.Enabled = false;
        if (switched != null) switched.Enabled = false;
    }
}
