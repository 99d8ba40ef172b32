namespace Game.Scenery.Grass;

/// <summary>Finds the cells that a camera sees, from above: those whose middle lies in the wedge before it.</summary>
public sealed class CCameraViewer
{
    private Camera? m_BindCamera;

    /// <summary>Without one nothing is seen.</summary>
    public Camera? bind_camera
    {
        get => m_BindCamera == null ? null : m_BindCamera;
        set => m_BindCamera = value;
    }

    public CViewRange3D view_range_3d { get; private set; }
    public CViewRange2D view_range_2d { get; private set; }
    public List<CSpaceManager.CNode> visible_nodes { get; } = [];

    /// <param name="offset">Where the corner of the ground stands in the world.</param>
    public void Update(CSpaceManager space, float fClipDistance, Vector3 offset)
    {
        visible_nodes.Clear();
        if (bind_camera is not { } camera) return;
        SpanWedge(camera, fClipDistance, space.grid_size);
        var way = camera.Transform.Position - offset;
        var size = space.terrain_size;
        if (way.X < -fClipDistance || way.Z < -fClipDistance || way.X > size.X + fClipDistance || way.Z > size.Y + fClipDistance) return;

        long reach = (int)(fClipDistance / space.grid_size);
        var (column, row) = ((int)(way.X / space.grid_size), (int)(way.Z / space.grid_size));
        var (lastColumn, lastRow) = (Math.Min(column + reach, space.num_grid_x - 1), Math.Min(row + reach, space.num_grid_y - 1));
        var range = view_range_2d;
        for (var x = (int)Math.Max(column - reach, 0); x <= lastColumn; x++)
        {
            for (var y = (int)Math.Max(row - reach, 0); y <= lastRow; y++)
            {
                if (space.GetNode(x, y) is not { } node) continue;
                space.ConvertGridPosToWorldPos(x, y, out var middleX, out var middleY);
                if (CheckPtInTri(middleX + offset.X, middleY + offset.Z, range.m_Pos0, range.m_Pos1, range.m_Pos2)) visible_nodes.Add(node);
            }
        }
    }

    /// <summary>The edges do not belong to the triangle.</summary>
    public static bool CheckPtInTri(float pos_x, float pos_y, Vector2 tri0, Vector2 tri1, Vector2 tri2)
    {
        var p = new Vector2(pos_x, pos_y);
        var turn = Cross(tri1 - tri0, tri2 - tri0);
        return Cross(tri0 - tri2, p - tri2) * turn > 0 && Cross(tri1 - tri0, p - tri0) * turn > 0 && Cross(tri2 - tri1, p - tri1) * turn > 0;
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    /// <summary>A cell wider than the view: things reach out of their cells.</summary>
    private void SpanWedge(Camera camera, float distance, float margin)
    {
        var at = camera.Transform;
        var width = 2 * distance * MathF.Tan(float.DegreesToRadians(camera.FieldOfView) / 2) * camera.Aspect;
        var left = at.Position + at.Forward * distance - at.Right * (width / 2);
        view_range_3d = new(at.Position - at.Forward * margin, left - at.Right * margin, left + at.Right * (width + margin));
        view_range_2d = new(view_range_3d);
    }
}
