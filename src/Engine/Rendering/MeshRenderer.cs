/*
 * Passes the stored mesh, which may be null, to its base class.
 */
namespace Engine.Rendering;

public sealed class MeshRenderer : Renderer
{
    [Stored] public Mesh? Mesh { get; set; }

    internal override Mesh? DrawnMesh => Mesh;
}
