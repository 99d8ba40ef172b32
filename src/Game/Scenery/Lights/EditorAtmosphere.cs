namespace Game.Scenery.Lights;

/// <summary>A named way to light a scene.</summary>
public class EditorAtmosphere : Component
{
    private static readonly PerWorld<List<EditorAtmosphere>> atmospheres = new(static () => []);

    public string AtmoshpereName = "exampleAtom";
    public bool IsDefaultAtmosphere;
    public LightingData lightingData = new();

    public static List<EditorAtmosphere> CurAtmospheres => atmospheres.Value;
    public static List<int> clearList { get; } = [];

    public static EditorAtmosphere? GetDefaultAtmosphere() => CurAtmospheres.Find(static atmosphere => atmosphere.IsDefaultAtmosphere);

    /// <summary>0 also when there is none on the node.</summary>
    public static int GetAtomsphereIndex(Node? node) =>
        node == null ? 0 : Math.Max(0, CurAtmospheres.FindIndex(atmosphere => atmosphere.Node == node));

    [Stored]
    public sealed class LightingData
    {
        public RendererInfo[] rendererInfos = [];
        public Texture[] lightmaps = [];
    }

    [Stored]
    public record struct RendererInfo
    {
        public Renderer? renderer;
        public int lightmapIndex;
        public Vector4 lightmapOffsetScale;
    }
}
