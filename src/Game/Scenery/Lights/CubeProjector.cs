namespace Game.Scenery.Lights;

/// <summary>Tells the material on its node where the node's box lies, for shaders that project a picture through it.</summary>
public class CubeProjector : Component
{
    private static readonly ShaderProperty WorldToProjector = "_WorldToProjector";

    private float m_size;

    /// <summary>World to the box, whose sides lie at -1 and 1.</summary>
    public Matrix4x4 m_worldToProjector { get; private set; }

    protected override void OnUpdate()
    {
        if (Node.Get<HitBox>() is not { } box || Node.Get<MeshRenderer>() is not { Material: { } material }) return;
        m_size = box.Size.X / 2;
        m_worldToProjector = Transform.WorldToLocal * Projection.Orthographic(-m_size, m_size, -m_size, m_size, -m_size, m_size);
        material.Set(WorldToProjector, m_worldToProjector);
    }
}
