/*
 * Supplies the component and the asset that the storage and binding tests fill, write, read and
 * compare.
 */
namespace Engine.Tests.Templates;

/// <summary>One member of each kind that can be stored.</summary>
public sealed class Everything : Component
{
    public int Number;
    public ulong Big;
    public float Real, Endless;
    public bool Yes;
    public string? Text;
    public DayOfWeek Day;
    public Vector3 Place;
    public Quaternion Turn;
    public Color Tint;
    public Color32 Pixel;
    public Rect Area;
    public Bounds Box;
    public Curve Way = new();
    public Vector2[] Points = [];
    public List<Node?> Nodes = [];
    public Everything? Other;
    public Recipe? Shared, Own;
    public Record[] Records = [];
    private float watched;

    /// <summary>
    /// The setter counts its calls in Sets, which shows whether a value came in through the
    /// property or past it.
    /// </summary>
    [Stored] public float Watched { get => watched; set { watched = value; Sets++; } }
    public int Sets { get; private set; }

    /// <summary>
    /// A plain class stored inside its owner; its Who lets a reference sit two levels deep.
    /// </summary>
    [Stored]
    public sealed class Record
    {
        public string Name = "";
        public List<int> Amounts = [];
        public Node? Who;
    }
}

public sealed class Recipe : DataAsset
{
    public List<string> Steps = [];
}
