using System.Collections;

namespace Game.Downloads.Packages;

/// <summary>Bundles for the asset loader, with the download of their packages.</summary>
public sealed partial class PackageManager
{
    private readonly Dictionary<string, Action<Bundle?>?> loadAbCallbacks = [];
    private readonly Dictionary<string, PackageDownloadHandlerProxy> loadAbProxy = [];
    private readonly Dictionary<string, BatchDownloadPackageListener> loadSampleDic = [];
    /// <summary>How to go on with loads that have failed, until somebody decides.</summary>
    private readonly Dictionary<string, Action> undecided = [];
    private int waitLoadCount;
    /// <summary>Real time when the first of the bundles that are waited for was asked for; 0: none is.</summary>
    private double firstTriggerLoadTime;

    /// <summary>Loads bundles in place of the manager; null as its answer means that it has none.</summary>
    public Action<string, Action<Bundle?>>? OnLoadImpl;

    /// <summary>Path, code, text, and how to try again: until that succeeds the loads go on waiting.</summary>
    public Action<string, int, string, Action>? OnLoadAssetBundleFailed;

    /// <summary>Somebody wants a bundle whose package must be downloaded first.</summary>
    public Action<PackageInfo>? OnLoadNotReadyAsset;
    public Action? LoadABTimeout;

    /// <summary>All packages that loads are waiting for.</summary>
    public BatchDownloadPackageListener LoadingAssetBundlesListener { get; set; } = null!;

    /// <summary>False when the bundle belongs to no package. Otherwise the callback comes once, with null after a failure.</summary>
    public bool TryLoadAssetBundle(string path, Action<Bundle?>? callback)
    {
        if (GetPackageByPath(path) is not { } package) return false;
        if (IsFirst(path, callback)) Load(package, path);
        return true;
    }

    /// <summary>Ends the download that the bundle waits for, or the wait for a decision after a failure. Its loads get none.</summary>
    public void TryCancleLoadAssetBundle(string path)
    {
        var isUndecided = undecided.Remove(path);
        if (loadAbProxy.Remove(path, out var proxy))
        {
            if (!isUndecided) EndWaiting();
            proxy.Stop();
        }
        else if (!isUndecided) return;
        Complete(path, null);
    }

    /// <summary>Nobody will decide any more how loads that have failed go on.</summary>
    public void CancelUndecided()
    {
        foreach (var path in undecided.Keys.ToArray()) TryCancleLoadAssetBundle(path);
    }

    public void LoadAssetBundle(string path, bool downloadSuccess, Bundle? bundle)
    {
        if (!downloadSuccess || bundle != null) Complete(path, bundle);
        else if (OnLoadImpl is { } load) load(path, loaded => Complete(path, loaded));
        else if (SaveToLocalDisk) StartRoutine(OpenFromDisk(path, null));
        else OpenFromServer(path);
    }

    public void DownloadAssetBundle(PackageInfo package, string path)
    {
        BeginWaiting();
        var proxy = SimpleObjectPool<PackageDownloadHandlerProxy>.Global.Spwan();
        proxy.Package = package;
        proxy.ExpectQueue = QueueManager!.Policy.LoadQueue;
        proxy.isLoadRequest = true;
        proxy.assetBundle = null;
        loadAbProxy[path] = proxy;

        var listener = SimpleObjectPool<DownloadCompleteListener>.Global.Spwan();
        listener.OnSuccess = () =>
        {
            var bundle = proxy.assetBundle;
            MainThreadDelayInvoke(() => OnPackageCame(path, proxy, listener, bundle));
        };
        listener.OnFailed = (code, message) => MainThreadDelayInvoke(() => OnPackageFailed(path, proxy, listener, code, message));
        proxy.AddReceiver(listener);

        if (LoadingAssetBundlesListener.isStoped) LoadingAssetBundlesListener.Start();
        LoadingAssetBundlesListener.Add(proxy);
        foreach (var sample in loadSampleDic.Values) sample.Add(proxy);
        proxy.Start();
        OnLoadNotReadyAsset?.Invoke(package);
    }

    /// <summary>Counts all packages together that loads wait for from now until the end of the sample.</summary>
    public BatchDownloadPackageListener BeginSampleLoadAbs(string name)
    {
        if (loadSampleDic.TryGetValue(name, out var sample)) return sample;
        sample = new(name) { autoCompleted = true };
        sample.Start();
        loadSampleDic.Add(name, sample);
        return sample;
    }

    public void EndSampleLoadAbs(string name)
    {
        if (loadSampleDic.Remove(name, out var sample)) sample.Stop();
    }

    /// <summary>For a bundle that is nowhere here while it isn't known what the server has: that is asked first.</summary>
    internal void LoadUnlisted(string path, Action<Bundle?> callback)
    {
        if (IsFirst(path, callback)) LoadOnceListed(path);
    }

    private void LoadOnceListed(string path) => RequestMissingList(isKnown =>
    {
        if (!loadAbCallbacks.ContainsKey(path)) return;
        if (GetPackageByPath(path) is { } package) Load(package, path);
        else if (isKnown || !IsLeftToDecide(path, DownloadErrorCode.NetError, NoList, () => LoadOnceListed(path))) Complete(path, null);
    });

    /// <summary>False when others wait for the bundle already: one load serves them all.</summary>
    private bool IsFirst(string path, Action<Bundle?>? callback)
    {
        if (loadAbCallbacks.TryAdd(path, callback)) return true;
        loadAbCallbacks[path] += callback;
        return false;
    }

    private void Load(PackageInfo package, string path)
    {
        if (!SaveToLocalDisk && OnLoadImpl is { } load) load(path, bundle =>
        {
            if (bundle != null) Complete(path, bundle);
            else DownloadAssetBundle(package, path);
        });
        else if (!IsDownloaded(package)) DownloadAssetBundle(package, path);
        else if (SaveToLocalDisk && OnLoadImpl is null) StartRoutine(OpenFromDisk(path, package));
        else LoadAssetBundle(path, true, null);
    }

    /// <summary>False when nobody decides: the load has failed then.</summary>
    private bool IsLeftToDecide(string path, int code, string message, Action goOn)
    {
        if (OnLoadAssetBundleFailed is not { } ask) return false;
        undecided[path] = goOn;
        ask(path, code, message, () =>
        {
            if (undecided.GetValueOrDefault(path) != goOn) return;
            undecided.Remove(path);
            goOn();
        });
        return true;
    }

    private void OnPackageCame(string path, PackageDownloadHandlerProxy proxy, DownloadCompleteListener listener, Bundle? bundle)
    {
        if (loadAbProxy.GetValueOrDefault(path) != proxy) return;
        EndWaiting();
        Recycle(path, proxy, listener);
        LoadAssetBundle(path, true, bundle);
    }

    private void OnPackageFailed(string path, PackageDownloadHandlerProxy proxy, DownloadCompleteListener listener, int code, string message)
    {
        if (loadAbProxy.GetValueOrDefault(path) != proxy) return;
        EndWaiting();
        if (IsLeftToDecide(path, code, message, TryAgain)) return;
        Recycle(path, proxy, listener);
        GameConsole.Error($"请求加载资源失败:{code}\n{message}");
        LoadAssetBundle(path, false, null);

        void TryAgain()
        {
            BeginWaiting();
            MainThreadDelayInvoke(proxy.Start);
        }
    }

    private void Recycle(string path, PackageDownloadHandlerProxy proxy, DownloadCompleteListener listener)
    {
        loadAbProxy.Remove(path);
        SimpleObjectPool<PackageDownloadHandlerProxy>.Global.Recycle(proxy);
        SimpleObjectPool<DownloadCompleteListener>.Global.Recycle(listener);
    }

    private void BeginWaiting()
    {
        if (waitLoadCount++ == 0) firstTriggerLoadTime = Clock.RealNow;
    }

    private void EndWaiting()
    {
        if (--waitLoadCount > 0) return;
        (waitLoadCount, firstTriggerLoadTime) = (0, 0);
    }

    /// <param name="again">The package to fetch when its file is lost or damaged; null when it has only just come.</param>
    private IEnumerator OpenFromDisk(string path, PackageInfo? again)
    {
        var load = Bundle.OpenAsync(PathToDiskPath(path));
        while (!load.IsDone) yield return null;
        if (load.Result != null && again is not null) load.Result.Damaged += () => Forget(again);
        if (load.Result != null || again is null) Complete(path, load.Result);
        else if (loadAbCallbacks.ContainsKey(path) && !loadAbProxy.ContainsKey(path))
        {
            Forget(again);
            DownloadAssetBundle(again, path);
        }
    }

    private void OpenFromServer(string path)
    {
        var request = new HttpRequest("GET", GetPackageRequestUrl(path));
        request.ToBundle();
        request.Completed += () =>
        {
            if (!PackageUtils.IsNetResultError(request) || !IsLeftToDecide(path, DownloadErrorCode.NetError, request.Error ?? "", () => OpenFromServer(path)))
                Complete(path, request.Bundle);
        };
        request.Send();
    }

    /// <summary>Tells all that wait for the bundle, in the order in which they came.</summary>
    private void Complete(string path, Bundle? bundle)
    {
        if (!loadAbCallbacks.Remove(path, out var callbacks) || callbacks is null) return;
        foreach (var callback in Delegate.EnumerateInvocationList(callbacks)) Run(() => callback(bundle));
    }
}
