namespace Engine.Navigation;

/// <summary>The ground that can be walked on: three vertex numbers and one area (0..31) for each triangle.</summary>
public sealed class NavMesh : DataAsset
{
    public Vector3[] Vertices = [];
    public int[] Triangles = [];
    public byte[] Areas = [];
}
