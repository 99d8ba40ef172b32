namespace Game.Scenery.Morphing;

/// <summary>A mesh to which a <see cref="CVertexMorpher"/> bends its own, and how far.</summary>
[Stored]
public sealed class CBlendShape
{
    private const int None = -1;

    public Mesh? m_Mesh;
    [NotStored] public float m_BlendFactor;

    private int m_iOldMeshID = None;
    private float m_fBlendOld;

    // From each corner of the base to this mesh; empty while there is nothing to go to.
    public Vector3[] delta_vertices { get; private set; } = [];
    public Vector3[] delta_normals { get; private set; } = [];
    public Color[] delta_colors { get; private set; } = [];

    /// <summary>Another mesh than the one that was compared last.</summary>
    public bool IsChangedModel() => (m_Mesh == null ? None : m_Mesh.InstanceId) != m_iOldMeshID;

    /// <summary>True once after each change.</summary>
    public bool TakeFactor()
    {
        var isChanged = m_BlendFactor != m_fBlendOld;
        m_fBlendOld = m_BlendFactor;
        return isChanged;
    }

    /// <summary>Corner by corner. A mesh with fewer corners than the base changes nothing.</summary>
    public void SyncData(Vector3[] av_base_pos, Vector3[] av_base_nor, Color[] av_base_color)
    {
        if (!Begin(out var mesh)) return;
        var (positions, normals, colors) = (mesh.Positions, mesh.Normals, mesh.Colors);
        if (positions.Length < av_base_pos.Length || normals.Length < av_base_nor.Length || colors.Length < av_base_color.Length) return;
        delta_vertices = [.. av_base_pos.Select((from, i) => positions[i] - from)];
        delta_normals = [.. av_base_nor.Select((from, i) => normals[i] - from)];
        delta_colors = [.. av_base_color.Select((from, i) => colors[i] + from * -1)];
    }

    /// <summary>By the third texture coordinates.</summary>
    public void SyncDataForUV(CVertexUV matcher)
    {
        if (!Begin(out var mesh)) return;
        matcher.SyncData(mesh.Uv2, mesh.Positions, mesh.Normals, mesh.Colors);
        (delta_vertices, delta_normals, delta_colors) = (matcher.resultPos, matcher.resultNormal, matcher.resultColor);
    }

    private bool Begin(out Mesh mesh)
    {
        (delta_vertices, delta_normals, delta_colors) = ([], [], []);
        mesh = m_Mesh!;
        m_iOldMeshID = m_Mesh == null ? None : m_Mesh.InstanceId;
        m_fBlendOld = m_BlendFactor;
        return m_Mesh != null;
    }
}
