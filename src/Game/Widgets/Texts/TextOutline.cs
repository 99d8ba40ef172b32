/*
 * Works in two places: ModifyMaterial puts a material of its own, with the line's colour and
 * width, in place of the graphic's, and ModifyMesh takes the mesh apart into triangles, has Grow
 * enlarge each and puts them back. Triangles are handled one by one, so the two halves of a quad
 * must arrive at the same centre and texture bounds by themselves.
 */
namespace Game.Widgets.Texts;

/// <summary>
/// Lets a shader draw an outline around glyphs. Each quad grows by the width of the line; the two further texture coordinates
/// hold the glyph's own place in the texture, so that the shader sees nothing of its neighbours.
/// </summary>
public class TextOutline : MeshEffect, IMaterialModifier
{
    private const string ShaderName = "UI/TextOutline";
    private const float DesignHeight = 1080;

    private static readonly List<Vertex> m_VetexList = [];

    private Material? material;

    public Color OutlineColor = Color.White;
    public float OutlineWidth;

    public Material ModifyMaterial(Material baseMaterial)
    {
        if (!ShaderBridge.IsUsable(material)) material = LumoMaterialCreater.CreateMaterial("outline", ShaderName);
        if (material == null) return baseMaterial;
        // Asks the canvas to pass on the two coordinates that Grow fills.
        if (Graphic.Canvas is { } canvas) canvas.ExtraChannels |= UiChannels.Uv1 | UiChannels.Uv2;
        material.Set("_OutlineColor", OutlineColor);
        // A width of 2 becomes 4 on a screen 2160 high.
        material.Set("_OutlineWidth", OutlineWidth * Screen.Height / DesignHeight);
        return material;
    }

    public override void ModifyMesh(UiMesh mesh)
    {
        mesh.GetTriangles(m_VetexList);
        for (var i = 0; i + 2 < m_VetexList.Count; i += 3) Grow(i);
        mesh.Clear();
        mesh.AddTriangles(m_VetexList);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (material != null) material.Destroy();
    }

    private void Grow(int first)
    {
        Vertex a = m_VetexList[first], b = m_VetexList[first + 1], c = m_VetexList[first + 2];
        Vector2 pa = Flat(a), pb = Flat(b), pc = Flat(c);
        // The middle of the bounding box, not the average of the corners: half a rectangle has the
        // same box as the whole, so both halves grow alike.
        var center = (Vector2.Min(Vector2.Min(pa, pb), pc) + Vector2.Max(Vector2.Max(pa, pb), pc)) / 2;
        var (low, high) = (Vector2.Min(Vector2.Min(a.Uv0, b.Uv0), c.Uv0), Vector2.Max(Vector2.Max(a.Uv0, b.Uv0), c.Uv0));
        var (ab, bc) = ((Way: pb - pa, Uv: b.Uv0 - a.Uv0), (Way: pc - pb, Uv: c.Uv0 - b.Uv0));
        // The flatter edge counts as across. The edge from c to a is not looked at, so it has to
        // be the diagonal.
        var (across, up) = Math.Abs(Direction(ab.Way).X) > Math.Abs(Direction(bc.Way).X) ? (ab, bc) : (bc, ab);
        // An edge of 20 units over 0.1 of the texture gives 0.005 per unit, so a width of 2 adds
        // 0.01. The sign makes edges that run leftwards give the same result.
        var perX = PerUnit(across.Uv, across.Way.Length()) * (across.Way.X > 0 ? 1 : -1);
        var perY = PerUnit(up.Uv, up.Way.Length()) * (up.Way.Y > 0 ? 1 : -1);
        for (var i = first; i < first + 3; i++)
        {
            var vertex = m_VetexList[i];
            var way = new Vector2(vertex.Position.X > center.X ? OutlineWidth : -OutlineWidth, vertex.Position.Y > center.Y ? OutlineWidth : -OutlineWidth);
            vertex.Position += new Vector3(way, 0);
            vertex.Uv0 += perX * way.X + perY * way.Y;
            (vertex.Uv1, vertex.Uv2) = (low, high);
            m_VetexList[i] = vertex;
        }
    }

    private static Vector2 Flat(in Vertex vertex) => new(vertex.Position.X, vertex.Position.Y);

    /// <summary>
    /// Normalizing a zero vector would give NaN.
    /// </summary>
    private static Vector2 Direction(Vector2 way) => way == Vector2.Zero ? way : Vector2.Normalize(way);

    /// <summary>Tags and spaces have no size.</summary>
    private static Vector2 PerUnit(Vector2 uv, float length) => length > 0 ? uv / length : Vector2.Zero;
}
