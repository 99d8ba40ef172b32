namespace Game.Widgets.Texts;

/// <summary>
/// Text and outline with a colour each at the top and at the bottom. Every glyph's quad grows by half, so that the shader has room
/// for the line; it also learns the glyph's place in the texture. The text needs a material of its own for this.
/// </summary>
public class OutLinePlus : MeshEffect
{
    private const int Corners = 4;
    private const float Growth = 1.5f;

    private static readonly ShaderProperty TexelSize = "_size", Offset = "_Offset", ColorTop = "_ColorT", ColorBottom = "_ColorB",
        OutlineTop = "_OutLineColorT", OutlineBottom = "_OutLineColorB";
    private static readonly Vector2[] QuadCorners = [new(1, 1), new(0, 1), new(0, 0), new(1, 0)];

    /// <summary>The line's width in texels.</summary>
    public float Size = 1;
    public Color TextColorTop;
    public Color TextColorBottom;
    public Color LineColorTop;
    public Color LineColorBottom;

    private Label? target;

    public override void ModifyMesh(UiMesh mesh)
    {
        if (!Running) return;
        getMat();
        if (mesh.VertexCount == 0 || mesh[0].Uv0 == Vector2.Zero) return;
        for (var first = 0; first + Corners <= mesh.VertexCount; first += Corners) Grow(mesh, first);
    }

    protected override void OnStart()
    {
        target = Node.Get<Label>();
        if (target != null && target.Material == null) GameConsole.Warning("Text组件必须使用配套的CustomFont Shader材质球", this);
    }

    private void getMat()
    {
        if (target == null) target = Node.Get<Label>();
        if (target == null || target.Style.Font == null || target.Material is not { } material) return;
        if (target.Style.Font.Material.MainTexture is { } glyphs) material.Set(TexelSize, new Vector4(1f / glyphs.Width, 1f / glyphs.Height, 0, 0));
        material.Set(Offset, Size);
        material.Set(ColorTop, TextColorTop);
        material.Set(ColorBottom, TextColorBottom);
        material.Set(OutlineTop, LineColorTop);
        material.Set(OutlineBottom, LineColorBottom);
    }

    private static void Grow(UiMesh mesh, int first)
    {
        Vertex a = mesh[first], b = mesh[first + 1], c = mesh[first + 2];
        var isUpright = a.Uv0.Y == b.Uv0.Y;
        var glyph = isUpright ? new Vector4(a.Uv0, c.Uv0.X, c.Uv0.Y) : new Vector4(c.Uv0, a.Uv0.X, a.Uv0.Y);
        var middle = new Vector3((a.Position.X + b.Position.X) / 2, (a.Position.Y + c.Position.Y) / 2, 0);
        var middleUv = (a.Uv0 + c.Uv0) / 2;
        for (var i = 0; i < Corners; i++)
        {
            var corner = mesh[first + i];
            corner.Position = (corner.Position - middle) * Growth + middle;
            corner.Uv0 = (corner.Uv0 - middleUv) * Growth + middleUv;
            (corner.Uv1, corner.Tangent) = (QuadCorners[i], glyph);
            mesh[first + i] = corner;
        }
    }
}
