/*
 * Creates assets by type and pairs their two hooks by one flag: Create builds the asset and
 * enables it, End calls OnDisable only if it was enabled, then lets the base class destroy it.
 */
namespace Engine.Objects;

/// <summary>An asset made of stored members.</summary>
public abstract class DataAsset : EngineObject
{
    private bool enabled;

    public static T Create<T>() where T : DataAsset => (T)Create(typeof(T));

    public static DataAsset Create(Type type)
    {
        if (type is null || type.IsAbstract || !type.IsSubclassOf(typeof(DataAsset)))
            throw new ArgumentException($"{type?.Name ?? "null"} is no data asset");
        var asset = (DataAsset)Activator.CreateInstance(type, true)!;
        asset.Enable();
        return asset;
    }

    /// <summary>The fields are filled.</summary>
    protected virtual void OnEnable() { }
    protected virtual void OnDisable() { }

    internal void Enable()
    {
        if (enabled) return;
        // Set before the hook, so that a nested Enable returns at once.
        enabled = true;
        Boundary.Call(this, nameof(OnEnable), static a => a.OnEnable());
    }

    private protected override void End()
    {
        // Set first, so that DestroyNow called from OnDisable does nothing.
        IsEnding = true;
        if (enabled) Boundary.Call(this, nameof(OnDisable), static a => a.OnDisable());
        enabled = false;
        base.End();
    }
}
