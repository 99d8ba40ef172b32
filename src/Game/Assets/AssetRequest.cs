using System.Collections;

namespace ResourceLoad;

/// <summary>
/// Takes one asset, or all of a type, out of an open bundle. What a good bundle lacks stays missing; what had no room in memory
/// is asked for again.
/// </summary>
public sealed class AssetRequest
{
    private AssetLoad<EngineObject>? one;
    private AssetLoad<EngineObject[]>? all;
    private bool isMissing;
    private int refusedBefore;
    private bool wasRefused;

    public bool IsComplete { get; private set; }

    /// <summary>One asset or the array of all.</summary>
    public object? Asset { get; private set; }

    public void Load(HAssetBundle ab, string assetName, Type type, bool isSync, bool isAll)
    {
        if (IsComplete && !wasRefused && (isMissing || !EngineObject.IsNull(Asset))) return;
        if (one is null && all is null) refusedBefore = Bundle.RefusedCount;
        IsComplete = false;
        if (ab.AB == null) Fail("AssetRequest ab is null, assetName is : " + assetName);
        else if (string.IsNullOrEmpty(assetName)) Fail("AssetRequest assetName is null");
        else if (isSync) Finish(ab.AB, assetName, isAll ? ab.AB.LoadAll(type) : ab.AB.Load(assetName, type));
        else ab.Owner.StartRoutine(CoLoad(ab.AB, assetName, type, isAll));
    }

    /// <summary>Makes a running read finish at once.</summary>
    public void StopRequest()
    {
        _ = one?.Result;
        _ = all?.Result;
    }

    /// <summary>The bundle is asked again next time, and has it still unless it needed the room.</summary>
    internal void Loosen()
    {
        if (Asset is EngineObject) (Asset, IsComplete) = (null, false);
    }

    private IEnumerator CoLoad(Bundle bundle, string assetName, Type type, bool isAll)
    {
        if (isAll)
        {
            var read = all ??= bundle.LoadAllAsync(type);
            while (!read.IsDone) yield return null;
            Finish(bundle, assetName, read.Result);
        }
        else
        {
            var read = one ??= bundle.LoadAsync(assetName, type);
            while (!read.IsDone) yield return null;
            Finish(bundle, assetName, read.Result);
        }
    }

    private void Finish(Bundle bundle, string assetName, object? asset)
    {
        if (IsComplete) return;
        one = null;
        all = null;
        Asset = asset;
        isMissing = EngineObject.IsNull(asset) && bundle != null;
        wasRefused = Bundle.RefusedCount != refusedBefore;
        if (EngineObject.IsNull(asset)) GameConsole.Error($"加载资源失败,请确认该{(bundle != null ? bundle.Name : "")}中是否有资源{assetName}");
        IsComplete = true;
    }

    private void Fail(string reason)
    {
        GameConsole.Error(reason);
        Asset = null;
        IsComplete = true;
    }
}
