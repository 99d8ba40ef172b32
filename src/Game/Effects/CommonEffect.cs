namespace EngineCenter;

/// <summary>
/// Changes how figures and effects are drawn, and knows the way back: dimmed light, hidden, frozen and stone figures, dissolving,
/// outlines. The figures stay whose they are.
/// </summary>
public sealed partial class CommonEffect
{
    private const string mCommonEffectDataPath = "ScriptableConfig/CommonEffectData", LoadFailed = " 加载失败！！！";

    private static readonly PerWorld<CommonEffect?> mInstance = new();

    private readonly List<Renderer> tempRendererList = [];
    private readonly List<MeshRenderer> tempMeshRendererList = [];
    private readonly List<SkinnedRenderer> tempSkinnedMeshRendererList = [];
    private CommonEffectSO? EffData;
    private ResRef? mCommonEffectDataRef;
    private ShaderValues? mMatPropertyBlock;

    public static CommonEffect Instance => mInstance.Value ??= new();

    /// <summary>For a battle to come.</summary>
    public void ReInit()
    {
        mMatPropertyBlock ??= new();
        ForgetMaterials();
        mInvisibleColor = mOtherColor = Color.White;
    }

    /// <summary>Once assets can be loaded.</summary>
    public void Init()
    {
        ReInit();
        ResourceManager.Instance.LoadScriptableObject(mCommonEffectDataPath, (asset, reference) =>
        {
            if (asset == null || reference is null)
            {
                GameConsole.Error(mCommonEffectDataPath + LoadFailed);
                return;
            }
            mCommonEffectDataRef?.Release();
            EffData = asset as CommonEffectSO;
            mCommonEffectDataRef = reference;
        });
    }

    /// <summary>After a battle.</summary>
    public void Clear()
    {
        SetGhostFadeState(false);
        mMatPropertyBlock = null;
        ForgetMaterials();
    }

    public void Dispose()
    {
        Clear();
        EffData = null;
        mCommonEffectDataRef?.Release();
        mCommonEffectDataRef = null;
        mInstance.Value = null;
    }

    /// <summary>Whoever is still hidden, frozen or of stone is himself again: figures go on to the next battle.</summary>
    private void ForgetMaterials()
    {
        foreach (var (renderer, before) in ChangeMatSharedMatDics)
            if (renderer != null && before != null) renderer.Material = before;
        RoleSharedMatDics.Clear();
        recorded.Clear();
        ChangeMatSharedMatDics.Clear();
        DropCopies();
    }

    private List<SkinnedRenderer> PartsOf(Node? target) => Collect(target, tempSkinnedMeshRendererList);

    private static List<T> Collect<T>(Node? target, List<T> into) where T : class
    {
        if (target == null) into.Clear();
        else target.GetAll(into, Reach.AllBelow);
        return into;
    }
}
