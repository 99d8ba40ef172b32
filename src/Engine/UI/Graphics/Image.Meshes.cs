namespace Engine.UI.Graphics;

public partial class Image
{
    /// <summary>A tiny sprite on a large surface would make endless tiles.</summary>
    private const int MostTiles = 4096;

    protected override void BuildMesh(UiMesh mesh)
    {
        var rect = UiRect.Rect;
        var shown = OverrideSprite;
        if (type == ImageType.Filled) AddFilled(mesh, rect, shown == null ? new(0, 0, 1, 1) : shown.UvRect);
        else if (shown == null) base.BuildMesh(mesh);
        else if (type == ImageType.Sliced && shown.Border != default) AddSliced(mesh, rect, shown);
        else if (type == ImageType.Tiled) AddTiled(mesh, rect, shown);
        else mesh.AddRect(rect.Position, new(rect.Right, rect.Top), shown.UvRect.Position, new(shown.UvRect.Right, shown.UvRect.Top), Color);
    }

    /// <summary>Borders keep their size and shrink together where there is no room for them.</summary>
    private static (Vector2 Low, Vector2 High) FittedBorders(Sprite shown, Vector2 size)
    {
        var unit = UnitsPerPixel(shown);
        Vector2 low = new Vector2(shown.Border.X, shown.Border.Y) * unit, high = new Vector2(shown.Border.Z, shown.Border.W) * unit;
        var shrink = Vector2.Min(Vector2.One, size / Vector2.Max(low + high, new(1e-3f)));
        return (low * shrink, high * shrink);
    }

    private void AddSliced(UiMesh mesh, Rect rect, Sprite shown)
    {
        var (low, high) = FittedBorders(shown, rect.Size);
        var border = shown.Border;
        var uv = shown.UvRect;
        var texel = uv.Size / shown.Pixels.Size;
        ReadOnlySpan<float> x = [rect.X, rect.X + low.X, rect.Right - high.X, rect.Right];
        ReadOnlySpan<float> y = [rect.Y, rect.Y + low.Y, rect.Top - high.Y, rect.Top];
        ReadOnlySpan<float> u = [uv.X, uv.X + border.X * texel.X, uv.Right - border.Z * texel.X, uv.Right];
        ReadOnlySpan<float> v = [uv.Y, uv.Y + border.Y * texel.Y, uv.Top - border.W * texel.Y, uv.Top];
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                if (x[column + 1] <= x[column] || y[row + 1] <= y[row]) continue;
                mesh.AddRect(new(x[column], y[row]), new(x[column + 1], y[row + 1]), new(u[column], v[row]), new(u[column + 1], v[row + 1]), Color);
            }
        }
    }

    private void AddTiled(UiMesh mesh, Rect rect, Sprite shown)
    {
        var tile = shown.Pixels.Size * UnitsPerPixel(shown);
        if (!(tile.X > 0) || !(tile.Y > 0) || !(rect.Width > 0) || !(rect.Height > 0)) return;
        var count = MathF.Ceiling(rect.Width / tile.X) * MathF.Ceiling(rect.Height / tile.Y);
        // of a long strip the other side gives nothing
        if (count > MostTiles) tile = Vector2.Max(tile * MathF.Sqrt(count / MostTiles) * 1.1f, rect.Size / MostTiles);
        var uv = shown.UvRect;
        // far out, adding a tile to a place may not change it
        for (var row = 0; rect.Y + row * tile.Y is var y && y < rect.Top - 1e-3f; row++)
        {
            for (var column = 0; rect.X + column * tile.X is var x && x < rect.Right - 1e-3f; column++)
            {
                var part = Vector2.Min(Vector2.One, new Vector2(rect.Right - x, rect.Top - y) / tile);
                mesh.AddRect(new(x, y), new Vector2(x, y) + tile * part, uv.Position, uv.Position + uv.Size * part, Color);
            }
        }
    }

    private void AddFilled(UiMesh mesh, Rect rect, Rect uv)
    {
        if (fillAmount <= 0) return;
        if (fillMethod == FillMethod.Radial && fillAmount < 1)
        {
            AddRadial(mesh, rect, uv);
            return;
        }
        Vector2 from = Vector2.Zero, to = Vector2.One;
        if (fillMethod == FillMethod.Horizontal) (from.X, to.X) = fillFromEnd ? (1 - fillAmount, 1f) : (0f, fillAmount);
        if (fillMethod == FillMethod.Vertical) (from.Y, to.Y) = fillFromEnd ? (1 - fillAmount, 1f) : (0f, fillAmount);
        mesh.AddRect(rect.Position + rect.Size * from, rect.Position + rect.Size * to, uv.Position + uv.Size * from, uv.Position + uv.Size * to, Color);
    }

    /// <summary>A fan around the centre, from the top clockwise.</summary>
    private void AddRadial(UiMesh mesh, Rect rect, Rect uv)
    {
        AddFanCorner(mesh, rect, uv, new(0.5f));
        var corner = 0.125f;
        AddFanCorner(mesh, rect, uv, OnEdge(0));
        var last = 1;
        while (true)
        {
            var at = Math.Min(corner, fillAmount);
            AddFanCorner(mesh, rect, uv, OnEdge(at));
            if (fillFromEnd) mesh.AddTriangle(0, last + 1, last);
            else mesh.AddTriangle(0, last, last + 1);
            last++;
            if (corner >= fillAmount) return;
            corner += 0.25f;
        }
    }

    private void AddFanCorner(UiMesh mesh, Rect rect, Rect uv, Vector2 part) =>
        mesh.Add(UiMesh.Plain with { Position = new(rect.Position + rect.Size * part, 0), Uv0 = uv.Position + uv.Size * part, Color = Color });

    /// <summary>Where the hand of a clock meets the edge of a unit square, after a share of the round.</summary>
    private Vector2 OnEdge(float share)
    {
        var (sin, cos) = MathF.SinCos(share * MathF.Tau);
        if (fillFromEnd) sin = -sin;
        var reach = 0.5f / Math.Max(Math.Abs(sin), Math.Abs(cos));
        return new(0.5f + sin * reach, 0.5f + cos * reach);
    }
}
