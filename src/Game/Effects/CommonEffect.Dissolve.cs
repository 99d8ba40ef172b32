/*
 * Starts the dissolving of a figure and afterwards gives its parts their shared materials back.
 * CacheRoleSharedMaterials has to run while the figure still shows those materials, as it records
 * them by renderer and by name. Both public starts lead to StartDissolve, which loads the settings
 * and passes StopDissolveEffect on as the callback that restores a renderer.
 */
namespace EngineCenter;

// Figures that burn away and come back. Their settings lie under the figure's name.
public sealed partial class CommonEffect
{
    private const string mDissolveDataPath = "ScriptableConfig/DissolveCfg", _dissolveSuffix = "_dissolve_cfg",
        mStoryDissolveDataPath = "ScriptableConfig/StoryDissolveCfg", _storyDissolveSuffix = "_story_dissolve_cfg",
        TemplatePrefix = "prf_", OwnMaterialSuffix = " (Instance)";

    public enum DissolveType
    {
        eNone = -1,
        eBattle = 0,
        eStroy = 1,
    }

    private readonly Dictionary<Renderer, Material> recorded = [];

    /// <summary>The figures' materials by name, as they came: for parts that have not been recorded themselves.</summary>
    public Dictionary<string, Material> RoleSharedMatDics { get; } = [];

    /// <summary>For a figure that has just been loaded.</summary>
    public void CacheRoleSharedMaterials(Node? target)
    {
        // Of several materials with the same name, the last one recorded stays under that name;
        // the record by renderer is not affected.
        foreach (var renderer in PartsOf(target))
            if (renderer.Material is { } material) recorded[renderer] = RoleSharedMatDics[material.Name] = material;
        // The list is shared by several methods, so it is emptied after use and keeps no
        // renderers.
        tempSkinnedMeshRendererList.Clear();
    }

    public void StartDissolveEffect(DissolveType type, Node? target, bool isAppear, Action? completeEvent)
    {
        if (target != null) StartDissolve(type, target, target.Name, isAppear, completeEvent, null);
    }

    /// <summary>For scripts: the template's path names the settings.</summary>
    public void StartDissolveEffectLua(int type, Transform? target, bool isAppear, string templatePath, Action? completeEvent, Action? loadSourceEvent)
    {
        // Takes what follows the last slash, or the whole text if there is none, since LastIndexOf
        // then gives -1 and the cut starts at 0.
        if (target != null) StartDissolve((DissolveType)type, target.Node, templatePath[(templatePath.LastIndexOf('/') + 1)..], isAppear, completeEvent, loadSourceEvent);
    }

    private void StartDissolve(DissolveType type, Node target, string name, bool isAppear, Action? completeEvent, Action? loadSourceEvent)
    {
        var dissolve = target.GetOrAdd<EffectScript_DissolveDirection>();
        // For battle, "prf_hero" becomes "hero" and the path
        // "ScriptableConfig/DissolveCfg/hero/hero_dissolve_cfg".
        name = name.Replace(TemplatePrefix, "");
        var path = type switch
        {
            DissolveType.eBattle => $"{mDissolveDataPath}/{name}/{name}{_dissolveSuffix}",
            DissolveType.eStroy => $"{mStoryDissolveDataPath}/{name}/{name}{_storyDissolveSuffix}",
            _ => "",
        };
        ResourceManager.Instance.LoadScriptableObject(path, (asset, reference) =>
        {
            // When loading fails, neither event is called.
            if (asset == null || reference is null)
            {
                GameConsole.Error(path + LoadFailed);
                return;
            }
            // The figure may have gone while the settings were loading. Nobody would then hold the
            // reference, so it is released here.
            if (dissolve == null)
            {
                reference.Release();
                return;
            }
            loadSourceEvent?.Invoke();
            // From here on the component holds the reference to the settings.
            dissolve.Hold(reference);
            dissolve.Init(asset as RoleDissolveEffectSO);
            dissolve.DoDissolve(isAppear, StopDissolveEffect, completeEvent);
        });
    }

    private void StopDissolveEffect(SkinnedRenderer renderer)
    {
        if (renderer == null || renderer.Material is not { } shown) return;
        var name = PlainName(shown);
        // The renderer's own record comes first; the name helps with parts that were never
        // recorded.
        if (!recorded.TryGetValue(renderer, out var own) && !RoleSharedMatDics.TryGetValue(name, out own)) return;
        // Restores only if both names agree: "body (Instance)" goes back to "body", but a
        // different material put on meanwhile stays.
        if (own != null && PlainName(own) == name) renderer.Material = own;
    }

    /// <summary>
    /// A renderer's own copy carries the suffix in its name, which has to go before names are
    /// compared.
    /// </summary>
    private static string PlainName(Material material) => material.Name.Replace(OwnMaterialSuffix, "");
}
