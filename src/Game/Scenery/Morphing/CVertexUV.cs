using System.Globalization;

namespace Game.Scenery.Morphing;

/// <summary>Finds corners of two meshes that belong together: those with the same third texture coordinates.</summary>
public sealed class CVertexUV
{
    private const string Format = "G7";

    private readonly Dictionary<string, CVertexUVItems> uvs = [];
    private Vector3[] basePos = [];
    private Vector3[] baseNormal = [];
    private Color[] baseColor = [];

    // From the base to the mesh that was matched last.
    public Vector3[] resultPos { get; private set; } = [];
    public Vector3[] resultNormal { get; private set; } = [];
    public Color[] resultColor { get; private set; } = [];

    public void Init(Vector2[] uv, Vector3[] vertices, Vector3[] normals, Color[] colors)
    {
        uvs.Clear();
        for (var i = 0; i < uv.Length; i++)
        {
            var key = KeyOf(uv[i]);
            if (!uvs.TryGetValue(key, out var corners)) uvs[key] = corners = new();
            corners.Add(i);
        }
        (basePos, baseNormal, baseColor) = (vertices, normals, colors);
    }

    public void SyncData(Vector2[] uv, Vector3[] vertex, Vector3[] normal, Color[] colors)
    {
        (resultPos, resultNormal, resultColor) = (new Vector3[basePos.Length], new Vector3[baseNormal.Length], new Color[baseColor.Length]);
        for (var i = 0; i < uv.Length; i++)
        {
            if (!uvs.TryGetValue(KeyOf(uv[i]), out var corners))
            {
                GameConsole.Error("wtf?!!!");
                continue;
            }
            foreach (var to in corners.m_list)
            {
                resultPos[to] = vertex[i] - basePos[to];
                if (i < normal.Length) resultNormal[to] = normal[i] - baseNormal[to];
                if (i < colors.Length && resultColor.Length > 0) resultColor[to] = colors[i] + baseColor[to] * -1;
            }
        }
    }

    /// <summary>What looks alike with seven digits is alike.</summary>
    private static string KeyOf(Vector2 uv) =>
        uv.X.ToString(Format, CultureInfo.InvariantCulture) + "," + uv.Y.ToString(Format, CultureInfo.InvariantCulture);

    public sealed class CVertexUVItems
    {
        public readonly List<int> m_list = [];

        public void Add(int Index) => m_list.Add(Index);
    }
}
