/*
 * Holds the meadow's settings and blades and runs its life cycle. OnCreate prepares the instance
 * renderer, the cells and the camera viewer, and OnStart makes the material. OnLateUpdate then
 * lets the viewer find the visible cells and draws them. The stored list is the source of truth;
 * the cells hold ready-made matrices and colours derived from it and must be filled again when the
 * list changes.
 */
namespace Game.Scenery.Grass;

/// <summary>The meadow of a scene: thousands of blades that sway in the wind and bend away from whoever walks through them.</summary>
[RunOrder(RunOrder.Grass)]
public sealed partial class CGrassRenderer : Component
{
    private const string GrassShader = "Hidden/GrassRendering/GrassInstance";
    private const float CellSize = 5;

    private static CGrassRenderer? s_Instance;

    /// <summary>Whether grass is drawn at all.</summary>
    public static bool IsRenderer = true;

    /// <summary>
    /// Nothing is drawn without it, and the cells in view are not looked up either.
    /// </summary>
    public Mesh? m_Mesh;

    // For authors: what the blade was made with, and where grass may be painted.
    public float m_fGrassHeight = 1;
    public float m_fGrassSize = 0.1f;
    public int m_TerrainLayer;

    public Color m_ColorTop;
    public Color m_ColorMid;
    public Color m_ColorButtom;
    public bool m_bReceiveShadows = true;
    public Color m_ColorShadow = Color.Black;
    public float m_fShadowIntensity = 0.5f;

    /// <summary>Degrees; 0 blows along z.</summary>
    public float m_fWindDir;
    public float m_fWindForce;
    public float m_fSwaySpeed;
    public float m_fSwayRange;

    /// <summary>Farther blades are not drawn.</summary>
    public float m_fClipDistance = 100;

    /// <summary>From the node to the corner of the ground.</summary>
    public Vector2 m_vTerrainOffset;
    public Vector2 m_vTerrainSize = new(100, 100);
    /// <summary>
    /// Places count from Corner, not from the world's origin. Code that changes the list directly
    /// must call RefreshSpaceNode before the change shows.
    /// </summary>
    public List<ObjctInfo> m_listObjctInfos = [];

    private readonly CGrassInstanceRenderer m_Renderer = new();

    /// <summary>Null without a meadow.</summary>
    public static CGrassRenderer? instance => s_Instance == null ? null : s_Instance;

    public Mesh? mesh => m_Mesh;
    public int terrain_layer => m_TerrainLayer;
    public float grid_size => CellSize;
    public CSpaceManager? space_manager { get; private set; }
    public CCameraViewer? camera_viewer { get; private set; }
    public Material? material { get; set; }

    private static Camera? Main => GraphicsManager.IsInit() ? GraphicsManager.Instance.MainCamera : Camera.Main;

    /// <summary>
    /// May be called again for another ground size: the old cells are dropped, so all blades are
    /// filed anew.
    /// </summary>
    public void Initialize(float fTerrainWidth, float fTerrainLength)
    {
        space_manager ??= new();
        space_manager.Initialize(fTerrainWidth, fTerrainLength, CellSize);
        RefreshSpaceNode();
    }

    /// <summary>Puts every blade into its cell again.</summary>
    public void RefreshSpaceNode()
    {
        // There are no cells before OnCreate or after OnDestroy; then only the list counts.
        if (space_manager is null) return;
        space_manager.Clear();
        foreach (var blade in m_listObjctInfos) File(blade);
    }

    /// <summary>The corner of the ground in the world.</summary>
    public void GetOffset(out float x, out float y, out float z) => (x, y, z) = (Corner.X, Corner.Y, Corner.Z);

    protected override void OnCreate()
    {
        // On failure no cells are made and this meadow does not become the current one.
        if (!m_Renderer.Initialize())
        {
            Enabled = false;
            return;
        }
        // Has to follow Initialize, which sets the buffer size to 0, and a renderer without a
        // buffer refuses copies.
        m_Renderer.SetBufferSize(CInstanceRenderer.c_iGPUInstanceMax);
        s_Instance = this;
        Initialize(m_vTerrainSize.X, m_vTerrainSize.Y);
        camera_viewer = new() { bind_camera = Main };
    }

    protected override void OnStart()
    {
        // Without instancing or the shader the material stays null, and OnLateUpdate skips the
        // drawing.
        if (!RenderPipeline.Device.Info.Instancing) GameConsole.Error("system is not supports gpu instancing.");
        else if (ShaderBridge.Find(GrassShader) is { } shader) material = new(shader) { Instancing = true };
    }

    protected override void OnLateUpdate()
    {
        if (m_Mesh == null || camera_viewer is null || space_manager is null) return;
        // Asked for each frame, since the main camera can change.
        camera_viewer.bind_camera = Main;
        camera_viewer.Update(space_manager, m_fClipDistance, Corner);
        if (IsRenderer && material != null) DrawBlades(m_Mesh, material);
    }

    protected override void OnDestroy()
    {
        // A meadow created later may have taken the place already, and must keep it.
        if (ReferenceEquals(s_Instance, this)) s_Instance = null;
        m_Renderer.Destroy();
        space_manager?.Destroy();
        space_manager = null;
    }

    /// <summary>
    /// Only the node's position counts; its turn and scale do not reach the blades.
    /// </summary>
    private Vector3 Corner => Transform.Position + new Vector3(m_vTerrainOffset.X, 0, m_vTerrainOffset.Y);

    private void File(in ObjctInfo blade)
    {
        // Scale, then turn, then move: the blade turns about its own foot. Moved first, it would
        // swing around the ground's corner. A scale_y of 1.5 makes it half as tall again without
        // widening it.
        var world = Matrix4x4.CreateScale(1, blade.scale_y, 1) * Matrix4x4.CreateRotationY(float.DegreesToRadians(blade.rot_y))
            * Matrix4x4.CreateTranslation(blade.pos);
        // A blade outside the cells stays in the list but is not filed, and so not drawn.
        space_manager!.AddObjectData(blade.pos.X, blade.pos.Z, new(world, new(blade.col.X, blade.col.Y, blade.col.Z)));
    }
}
