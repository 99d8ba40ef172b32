/*
 * Pairs a camera's name, role, layers and draw order with its lens, for GraphicsManager to build
 * the rig from.
 */
namespace Game.Cameras;

/// <summary>Describes a camera of the rig.</summary>
[Stored]
public record struct GCamGDesInfo
{
    private const int EveryLayer = -1;

    public bool init;
    public string name;
    public SubGCamType type;
    public int cullingMask;
    public float depth;
    public GCLensSetting lensSetting;

    /// <summary>
    /// Leaves the lens at default, so its init is false, unlike the lens that Main carries.
    /// </summary>
    public GCamGDesInfo(string name, SubGCamType type, int cullingMask, int depth) : this(name, type, cullingMask, depth, default) { }

    public GCamGDesInfo(string name, SubGCamType type, int cullingMask, float depth, GCLensSetting lensSetting)
    {
        init = true;
        (this.name, this.type, this.cullingMask, this.depth, this.lensSetting) = (name, type, cullingMask, depth, lensSetting);
    }

    public static GCamGDesInfo Default() => new("Uname", SubGCamType.Normal, 0, 0);

    /// <summary>
    /// The mask -1 has all 32 bits set, so no layer is left out.
    /// </summary>
    public static GCamGDesInfo Main() => new("MainCamera", SubGCamType.MainCamera, EveryLayer, 0, GCLensSetting.Default());
}
