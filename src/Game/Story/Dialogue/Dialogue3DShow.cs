namespace Game.Story.Dialogue;

/// <summary>
/// A living portrait in a dialogue. The role stands far from the scene before a camera of its own, whose picture the raw image on
/// this node shows.
/// </summary>
public sealed partial class Dialogue3DShow : Component
{
    private const string MASK_NAME = "RenderObj", Pool = "StoryRole", AlphaKeyword = "RTMODE", EffectNode = "EffectRoot";
    private const int OldAnimations = 1, AllChannels = 15, NoAlpha = 14;
    private const float Apart = 100, FirstFade = 0.5f;
    private static readonly ShaderProperty AlphaSwitch = AlphaKeyword, Channels = "_ColorMask";

    /// <summary>The two whose heads are not where those of the others are.</summary>
    private const string FirstSpecialRole = "Osk", SecondSpecialRole = "Ibbet";

    public RawImage? Image;
    public Vector3 RoleRootPos = new(-1000);
    public Vector3 RolePos = new(0, -1.36f, 2);
    public Vector3 RolePos_1 = new(0, -0.8f, 2);
    public Vector3 RolePos_2 = new(0, -1.2f, 5);
    public Vector3 RoleRot = new(0, 180, 0);

    private RenderTarget? mRT;
    private UiGroup? mCanvasGroup;
    private int InitLayer, request;
    private bool mUseOldVersionAnim;

    public Node? LoadObj { get; private set; }
    public Node? RoleRoot { get; private set; }

    /// <summary>Holds what happens to the role.</summary>
    public Transform? EffectRoot { get; private set; }
    public Animator? Anim { get; private set; }
    public UiGroup? CanvasGroup => mCanvasGroup == null ? mCanvasGroup = Node.Get<UiGroup>() : mCanvasGroup;

    /// <summary>Portraits with different numbers do not see each other.</summary>
    public void Init(string path, int index, int animVersion, Action<Dialogue3DShow>? finishCB)
    {
        if (Image == null) Image = Node.Get<RawImage>();
        Clear();
        mUseOldVersionAnim = animVersion == OldAnimations;
        var template = mUseOldVersionAnim ? $"Roles/{path}/high" : $"Roles/{path}/{path}_juqing";
        var mine = request;
        FPoolManager.Instance.InstantiateObjectFromPool(template, made =>
        {
            if (made is not Transform { } instance || instance == null)
            {
                Log.Error("资源实例化失败： ", template);
                return;
            }
            // gone, or another role has been asked for
            if (this == null || mine != request)
            {
                instance.Node.Destroy();
                return;
            }
            Show(instance, path, index);
            finishCB?.Invoke(this);
        }, Pool);
    }

    public void ClearEffect()
    {
        if (EffectRoot != null) EffectRoot.DisposeChildren();
    }

    public Animator? GetAni() => Anim;

    protected override void OnDestroy() => Clear();

    private void Show(Transform instance, string path, int index)
    {
        LoadObj = instance.Node;
        LoadObj.Active = true;
        RoleRoot = new Node("Dialogue3DRole_" + path);
        RoleRoot.Transform.Position = RoleRootPos - new Vector3(index * Apart, 0, 0);
        instance.SetParent(RoleRoot.Transform, keepWorld: false);
        instance.LocalPosition = path switch { FirstSpecialRole => RolePos_1, SecondSpecialRole => RolePos_2, _ => RolePos };
        instance.Euler = RoleRot;
        InitLayer = LoadObj.Layer;
        EffectRoot = new Node(EffectNode, instance).Transform;
        instance.SetLayer(Layers.Number(MASK_NAME));
        Anim = LoadObj.Get<Animator>();
        SetAlphaMode(true);

        var size = Image is { UiRect: { } frame } ? frame.Rect.Size : Vector2.One;
        mRT = RenderTextureUtility.New((int)size.X, (int)size.Y, 32, TextureFormat.DefaultHdr, 0, 4);
        SetUpRenderCamera(RoleRoot, mRT);
        if (Image == null) return;
        Image.Texture = mRT;
        (Image.Color, isGray) = (Dimmed, true);
        FadeIn(FirstFade);
    }

    private static void SetUpRenderCamera(Node root, RenderTarget target)
    {
        var camera = root.Add<Camera>();
        (camera.FieldOfView, camera.Far, camera.OcclusionCulling, camera.AllowHdr, camera.AllowSamples) = (30, 10, false, false, false);
        (camera.Clear, camera.Background, camera.CullingMask, camera.Target) = (CameraClear.Color, Color.Clear, Layers.Mask(MASK_NAME), target);
    }

    /// <summary>In a portrait the role's alpha must be right; in the scene nobody reads it.</summary>
    private void SetAlphaMode(bool on)
    {
        foreach (var renderer in LoadObj!.GetAll<Renderer>(Reach.Below))
        {
            if (renderer.OwnMaterial is not { } material) continue;
            if (material.HasProperty(AlphaSwitch)) material.SetKeyword(AlphaKeyword, on);
            if (material.HasProperty(Channels)) material.Set(Channels, on ? AllChannels : NoAlpha);
        }
    }

    private void Clear()
    {
        request++;
        StopRoutines();
        HideImmediately();
        if (mRT != null)
        {
            RenderTextureUtility.Release(mRT);
            // somebody else may draw into it now
            if (Image != null) (Image.Texture, Image.Color) = (null, Color.Clear);
        }
        mRT = null;
        if (LoadObj != null)
        {
            SetAlphaMode(false);
            LoadObj.Transform.SetLayer(InitLayer);
        }
        ClearEffect();
        if (RoleRoot != null)
        {
            // its camera has no picture to draw into any more
            RoleRoot.Active = false;
            RoleRoot.Destroy();
        }
        (LoadObj, RoleRoot, EffectRoot, Anim, CurAnimName) = (null, null, null, null, "");
    }
}
