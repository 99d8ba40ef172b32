/*
 * Builds the blade mesh as an open pyramid: a tip at the given height above three base corners on
 * a circle of radius size, with no underside. An unknown type gives null.
 */
namespace Game.Scenery.Grass;

/// <summary>Makes the mesh of a blade.</summary>
public static class CGrassMeshGenerater
{
    private const int BaseCorners = 3;

    public enum GRASS_MESH_TYPE
    {
        GM_TYPE_0 = 0,
    }

    public static Mesh? Generate(GRASS_MESH_TYPE e, float height, float size) => e == GRASS_MESH_TYPE.GM_TYPE_0 ? GenerateType0(height, size) : null;

    /// <summary>Three sides that meet in a point.</summary>
    public static Mesh GenerateType0(float height, float size)
    {
        var corners = new Vector3[BaseCorners + 1];
        corners[0] = new(0, height, 0);
        for (var i = 0; i < BaseCorners; i++)
        {
            // Sine gives x and cosine z, so corner 1 lies at (0, 0, size) and the others follow at
            // 120 and 240 degrees.
            var (x, z) = MathF.SinCos(i * MathF.Tau / BaseCorners);
            corners[i + 1] = new(x * size, 0, z * size);
        }
        var mesh = new Mesh("Grass") { Positions = corners, Uv0 = [new(0.5f, 1), new(0, 0), new(1, 0), new(0, 0)] };
        // Corner 0 is the tip; the last side returns to corner 1 to close the ring.
        mesh.SetIndices([0, 1, 2, 0, 2, 3, 0, 3, 1]);
        return mesh;
    }

    // No other blades have been designed.
    public static Mesh? GenerateType1() => null;
    public static Mesh? GenerateType2() => null;
}
