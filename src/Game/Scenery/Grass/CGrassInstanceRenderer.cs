/*
 * Adds a colour per copy to the batches of the base class. The colours lie in an array parallel to
 * the matrices, resized with them and handed to the shader just before a batch is drawn.
 */
namespace Game.Scenery.Grass;

/// <summary>Each copy has a colour.</summary>
public sealed class CGrassInstanceRenderer : CInstanceRenderer
{
    private static readonly ShaderProperty m_iColorID = "_InstanceColor";

    private Vector4[] m_acColors = [];

    /// <summary>The copy stands where the record says, moved by (x, y, z).</summary>
    public bool SendInstanceData(in SNodeData data, float x, float y, float z)
    {
        var world = data.world;
        world.Translation += new Vector3(x, y, z);
        return SendInstanceData(world, data.color);
    }

    public bool SendInstanceData(in Matrix4x4 matrix, Color color)
    {
        // The colour goes in first, because the base call moves buffer_pointer on and may draw the
        // batch and set it back to 0.
        if (buffer_pointer < buffer_size) m_acColors[buffer_pointer] = color.ToVector4();
        return SendInstanceData(matrix);
    }

    public void SetCommandBufferEvent(Camera camera) => camera.Attach(m_cb);

    protected override void OnBufferSizeChanged() => m_acColors = new Vector4[buffer_size];

    protected override void OnInstanceDataUpload() => material_property!.SetArray(m_iColorID, m_acColors);

    protected override void OnDestroyed() => m_acColors = [];
}
