namespace EngineCenter;

// Hidden, transparent, frozen and stone figures: another shader or another material, until the recorded one comes back.
public sealed partial class CommonEffect
{
    private const string mInvisibleShaderNameSuffix = "_Invisible", mTransNoOutlineShaderNameSuffix = "_TransNoOutline";
    private static readonly ShaderProperty Tint = "_Color";

    private Color mInvisibleColor = Color.White, mOtherColor = Color.White;

    /// <summary>What a part showed before its last change.</summary>
    public Dictionary<Renderer, Material> ChangeMatSharedMatDics { get; } = [];

    /// <summary>Its own side still sees the figure, faintly.</summary>
    public void StartRoleInvisibleEffect(Node? target)
    {
        if (EffData is { } data && data != null) Swap(target, mInvisibleShaderNameSuffix, data.VisibleIndensity);
    }

    public void UpdateRoleVisibleIndensity(Node? target, float visibleIndensity, float R, float G, float B)
    {
        mOtherColor = new(R, G, B, visibleIndensity);
        SetTint(target, mOtherColor);
    }

    public void StopRoleInvisibleEffect(Node? target) => RestoreChangeMatSharedMaterials(target, true);

    public void StartRoleTransparentEffect(Transform? target, float visibleIndensity) =>
        Swap(NodeOf(target), mTransNoOutlineShaderNameSuffix, visibleIndensity);

    public void UpdateRoleTransparent(Transform? target, float visibleIndensity)
    {
        mInvisibleColor.A = visibleIndensity;
        SetTint(NodeOf(target), mInvisibleColor);
    }

    public void StopRoleTransparentEffect(Transform? target) => RestoreChangeMatSharedMaterials(NodeOf(target), true);

    public void StartRoleFrozenEffect(Node? target) => Replace(target, EffData == null ? null : EffData.FrozenMat);
    public void StopRoleFrozenEffect(Node? target) => RestoreChangeMatSharedMaterials(target, false);

    public void StartRoleStoneEffect(Node? target) => Replace(target, EffData == null ? null : EffData.StoneMat);
    public void StopRoleStoneEffect(Node? target) => RestoreChangeMatSharedMaterials(target, false);

    /// <summary>Puts the recorded materials back; copies made for the change go if <paramref name="isReleaseOldMat"/>.</summary>
    public void RestoreChangeMatSharedMaterials(Node? target, bool isReleaseOldMat)
    {
        foreach (var renderer in PartsOf(target))
        {
            if (!ChangeMatSharedMatDics.TryGetValue(renderer, out var before) || ReferenceEquals(renderer.Material, before)) continue;
            if (isReleaseOldMat) renderer.OwnMaterial?.Destroy();
            renderer.Material = before;
        }
        tempSkinnedMeshRendererList.Clear();
    }

    private void Swap(Node? target, string suffix, float visibility)
    {
        foreach (var renderer in PartsOf(target))
        {
            if (renderer.Material is not { } shared || GetNewShader(renderer, suffix) is not { } variant) continue;
            ChangeMatSharedMatDics[renderer] = shared;
            var copy = renderer.OwnMaterial!;
            // a part that had its own material already must find it unchanged
            if (ReferenceEquals(copy, shared)) renderer.Material = copy = new(shared);
            copy.Shader = variant;
            copy.Name = shared.Name;
            mInvisibleColor.A = visibility;
            copy.Set(Tint, mInvisibleColor);
        }
        tempSkinnedMeshRendererList.Clear();
    }

    private void SetTint(Node? target, Color color)
    {
        foreach (var renderer in PartsOf(target))
        {
            // one that shows its recorded material again shares it with others
            if (renderer.Material is not { } copy || !ChangeMatSharedMatDics.TryGetValue(renderer, out var before) || ReferenceEquals(copy, before)) break;
            copy.Set(Tint, color);
        }
        tempSkinnedMeshRendererList.Clear();
    }

    private void Replace(Node? target, Material? material)
    {
        if (material == null) return;
        foreach (var renderer in PartsOf(target))
        {
            if (renderer.Material is not { } shared || ReferenceEquals(shared, material)) continue;
            ChangeMatSharedMatDics[renderer] = shared;
            renderer.Material = material;
        }
        tempSkinnedMeshRendererList.Clear();
    }

    /// <summary>Null when the part shows the variant already, or when there is none.</summary>
    private static Shader? GetNewShader(Renderer renderer, string suffix)
    {
        if (renderer.Material is not { } shared || shared.Shader == null || shared.Shader.Name.Contains(suffix)) return null;
        var name = shared.Shader.Name + suffix;
        return ResourceManager.Instance.IsContainsShader(name) ? ResourceManager.Instance.GetShader(name) : null;
    }

    private static Node? NodeOf(Transform? transform) => transform == null ? null : transform.Node;
}
