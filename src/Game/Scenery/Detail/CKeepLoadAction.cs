/*
 * Passes a path to the resource manager and its answer to the callback, with false for a node that
 * needs no cloning; an empty path is only reported, without a callback.
 */
namespace Game.Scenery.Detail;

/// <summary>Models out of the game's bundles.</summary>
public sealed class CKeepLoadAction : ILoadAction
{
    public void LoadObject(string asset_path, ObjectLoaded? callback)
    {
        if (string.IsNullOrEmpty(asset_path)) GameConsole.Error("CKeepLoadAction.LoadObject() failed.");
        else ResourceManager.Instance.LoadTemplateInstance(asset_path, instance => callback?.Invoke(asset_path, instance, false), false);
    }

    public void Update() { }
}
