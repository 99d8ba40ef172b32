namespace Game.Scenery.Morphing;

/// <summary>Shows a copy of a mesh, bent toward others. Corners belong together by number or by their third texture coordinates.</summary>
public partial class CVertexMorpher : Component
{
    private const int None = -1, MostTargets = 10;

    public Mesh? m_BaseShape;
    public Type m_type = Type.UV;
    public int m_iBlendShapesCount;

    private readonly List<CBlendShape> m_listBlendShapes = [];
    private readonly CVertexUV m_vtUV = new();
    private Mesh? m_Dynamic;
    private int m_iOldBaseShapeID = None;
    private int m_iOldBlendShapesCount;
    private Vector3[] m_avBaseShapeVertices = [], m_avBaseShapeNormals = [], m_avVerticesBuffer = [], m_avNormalsBuffer = [];
    private Color[] m_avBaseShapeColor = [], m_avColorBuffer = [];

    public enum Type
    {
        Point = 0,
        UV = 1,
    }

    private bool CanBend => m_avBaseShapeVertices.Length > 0 && m_avBaseShapeNormals.Length == m_avBaseShapeVertices.Length;

    /// <summary>Begins again with the base mesh; false without one.</summary>
    public bool CreateBaseShapeVertexMorph()
    {
        if (m_Dynamic != null) m_Dynamic.Destroy();
        m_Dynamic = m_BaseShape == null ? new() : m_BaseShape.Clone();
        if (Node.Get<MeshRenderer>() is { } renderer) renderer.Mesh = m_Dynamic;
        (m_avBaseShapeVertices, m_avBaseShapeNormals, m_avBaseShapeColor) = (m_Dynamic.Positions, m_Dynamic.Normals, m_Dynamic.Colors);
        (m_avVerticesBuffer, m_avNormalsBuffer, m_avColorBuffer) = ([.. m_avBaseShapeVertices], [.. m_avBaseShapeNormals], [.. m_avBaseShapeColor]);
        m_vtUV.Init(m_Dynamic.Uv2, m_avBaseShapeVertices, m_avBaseShapeNormals, m_avBaseShapeColor);
        return m_BaseShape != null;
    }

    public void CheckBlendShapeList()
    {
        var count = Math.Clamp(m_iBlendShapesCount, 0, MostTargets);
        if (count != m_listBlendShapes.Count)
        {
            m_listBlendShapes.Clear();
            m_listBlendShapes.AddRange(Targets.Take(count));
        }
        for (var i = 0; i < count; i++) m_listBlendShapes[i].m_BlendFactor = FactorOf(i);
    }

    public bool CheckBaseShapeChanged()
    {
        var id = m_BaseShape == null ? None : m_BaseShape.InstanceId;
        if (id == m_iOldBaseShapeID) return false;
        m_iOldBaseShapeID = id;
        if (id != None) ReleaseTemp();
        return true;
    }

    /// <summary>At most one mesh is compared in each frame; changed factors all count at once.</summary>
    public bool CheckBlendShapeChanged()
    {
        if (!CanBend) return false;
        var isChanged = m_listBlendShapes.Count != m_iOldBlendShapesCount;
        m_iOldBlendShapesCount = m_listBlendShapes.Count;
        foreach (var shape in m_listBlendShapes)
        {
            if (!shape.IsChangedModel()) continue;
            Sync(shape);
            return true;
        }
        foreach (var shape in m_listBlendShapes) isChanged |= shape.TakeFactor();
        return isChanged;
    }

    public void SyncDataBlendShapeAll()
    {
        foreach (var shape in m_listBlendShapes) Sync(shape);
    }

    public void RefreshBlendShape()
    {
        if (m_Dynamic == null || !CanBend) return;
        m_avBaseShapeVertices.CopyTo(m_avVerticesBuffer, 0);
        m_avBaseShapeNormals.CopyTo(m_avNormalsBuffer, 0);
        m_avBaseShapeColor.CopyTo(m_avColorBuffer, 0);
        foreach (var shape in m_listBlendShapes) ApplyBlendShape(shape);
        (m_Dynamic.Positions, m_Dynamic.Normals) = (m_avVerticesBuffer, m_avNormalsBuffer);
        if (m_avColorBuffer.Length > 0) m_Dynamic.Colors = m_avColorBuffer;
    }

    public void ApplyBlendShape(CBlendShape blend_mesh)
    {
        var factor = blend_mesh.m_BlendFactor;
        for (var i = 0; i < blend_mesh.delta_vertices.Length; i++) m_avVerticesBuffer[i] += blend_mesh.delta_vertices[i] * factor;
        for (var i = 0; i < blend_mesh.delta_normals.Length; i++) m_avNormalsBuffer[i] += blend_mesh.delta_normals[i] * factor;
        for (var i = 0; i < blend_mesh.delta_colors.Length; i++) m_avColorBuffer[i] += blend_mesh.delta_colors[i] * factor;
    }

    /// <summary>After meshes have been changed in place.</summary>
    public void RefreshData()
    {
        CreateBaseShapeVertexMorph();
        SyncDataBlendShapeAll();
        RefreshBlendShape();
    }

    /// <summary>Another base mesh has other targets.</summary>
    public void ReleaseTemp()
    {
        ForgetTargets();
        m_listBlendShapes.Clear();
        m_iBlendShapesCount = 0;
    }

    protected override void OnCreate()
    {
        if (m_BaseShape != null) m_iOldBaseShapeID = m_BaseShape.InstanceId;
        CreateBaseShapeVertexMorph();
    }

    protected override void OnUpdate()
    {
        CheckBlendShapeList();
        if (CheckBaseShapeChanged() && !CreateBaseShapeVertexMorph()) return;
        if (CheckBlendShapeChanged()) RefreshBlendShape();
    }

    protected override void OnDestroy()
    {
        if (m_Dynamic != null) m_Dynamic.Destroy();
    }

    private void Sync(CBlendShape shape)
    {
        if (m_type == Type.UV) shape.SyncDataForUV(m_vtUV);
        else shape.SyncData(m_avBaseShapeVertices, m_avBaseShapeNormals, m_avBaseShapeColor);
    }
}
