namespace EngineCenter;

// A bright line around what the player has chosen, drawn with copies of its materials.
public sealed partial class CommonEffect
{
    private const string mSelectShaderNameSuffix = "_Highlight", OutlineKeyword = "SECONDOUTLINE";
    private static readonly ShaderProperty LineColor = "_OutlineRimColor", LineWidth = "_OutlineRimPower", LineStrength = "_OutlineRimInt";

    private Color32 mSelectColor;

    /// <summary>From the copy to its source.</summary>
    public Dictionary<Material, Material> SelectObjSharedMatDics { get; } = [];

    /// <summary>From the source to its copy.</summary>
    public Dictionary<Material, Material> SelectObjNewMatDics { get; } = [];

    /// <summary>Makes the copies; the thing looks as before.</summary>
    public void CacheSelectObjSharedMaterials(Node? target)
    {
        foreach (var renderer in Collect(target, tempMeshRendererList)) CacheCopy(renderer);
        foreach (var renderer in PartsOf(target)) CacheCopy(renderer);
        tempMeshRendererList.Clear();
        tempSkinnedMeshRendererList.Clear();
    }

    public void CacheSelectObjSharedMaterials(Transform? target) => CacheSelectObjSharedMaterials(NodeOf(target));

    public void SetSelectState(Node? target, bool isEnable, byte r, byte g, byte b, byte a)
    {
        if (!isEnable && SelectObjSharedMatDics.Count == 0) return;
        if (isEnable) mSelectColor = new(r, g, b, a);
        foreach (var renderer in Collect(target, tempMeshRendererList)) Outline(renderer, isEnable);
        foreach (var renderer in PartsOf(target)) Outline(renderer, isEnable);
        tempMeshRendererList.Clear();
        tempSkinnedMeshRendererList.Clear();
    }

    public void SetSelectState(Transform? target, bool isEnable, byte r, byte g, byte b, byte a) => SetSelectState(NodeOf(target), isEnable, r, g, b, a);

    /// <summary>Wherever they are shown: asleep, in a pool, on a clone.</summary>
    private void DropCopies()
    {
        if (SelectObjNewMatDics.Count > 0)
            foreach (var root in Scene.Roots)
                foreach (var renderer in Collect(root, tempRendererList))
                    if (renderer.Material is { } shown && FindSource(shown) is { } source) renderer.Material = source;
        tempRendererList.Clear();
        SelectObjSharedMatDics.Clear();
        foreach (var copy in SelectObjNewMatDics.Values) copy.Destroy();
        SelectObjNewMatDics.Clear();
    }

    /// <summary>Of an outline, also after something else has made its own copy of that.</summary>
    private Material? FindSource(Material shown)
    {
        for (var at = shown; at is not null; at = at.Source)
            if (SelectObjSharedMatDics.TryGetValue(at, out var source)) return source;
        return null;
    }

    private void CacheCopy(Renderer renderer)
    {
        if (renderer.Material is not { } source || SelectObjNewMatDics.ContainsKey(source) || SelectObjSharedMatDics.ContainsKey(source)) return;
        var copy = new Material(source);
        SelectObjSharedMatDics[copy] = source;
        SelectObjNewMatDics[source] = copy;
    }

    private void Outline(Renderer renderer, bool isEnable)
    {
        if (renderer.Material is not { } shown) return;
        if (!isEnable)
        {
            if (FindSource(shown) is not { } source) return;
            shown.SetKeyword(OutlineKeyword, false);
            renderer.Material = source;
            return;
        }
        if (!SelectObjNewMatDics.TryGetValue(shown, out var copy) || GetNewShader(renderer, mSelectShaderNameSuffix) is not { } variant) return;
        copy.Shader = variant;
        copy.SetKeyword(OutlineKeyword, true);
        copy.Set(LineColor, (Color)mSelectColor);
        if (EffData != null)
        {
            copy.Set(LineWidth, EffData.OutsideBattleLineWidth);
            copy.Set(LineStrength, EffData.OutsideBattleLineIndensity);
        }
        renderer.Material = copy;
    }
}
