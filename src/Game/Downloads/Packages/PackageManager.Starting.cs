namespace Game.Downloads.Packages;

/// <summary>How the list of packages comes in.</summary>
public sealed partial class PackageManager
{
    private const string NoList = "访问远程配置失败";
    private const string ListSum = "package-list-sum ";
    private const long MostListBytes = 16 << 20;
    private const float SecondsToWait = 3;

    /// <summary>Asks again for a list that didn't come; null when none is missing.</summary>
    private Action<Action<bool>>? askAgain;
    private Action<bool>? listAnswers;

    /// <summary>It isn't known what lies on the server.</summary>
    public bool IsListMissing => askAgain is not null;

    /// <summary>
    /// Goes on as soon as it is known what lies where, or that the server does not tell. One that says nothing is not waited for: whoever
    /// needs a package waits then. Without an address every bundle is local.
    /// </summary>
    public static void Init(RemotePackages settings, bool allowPlainHttp, Action goOn)
    {
        if (settings.Address.Length == 0)
        {
            goOn();
            return;
        }
        var packages = Instance;
        (packages.RemoteURLRoot, packages.Version, packages.AllowPlainHttp) = (settings.Address, settings.Version, allowPlainHttp);
        packages.PackagePacker = settings.Packer switch
        {
            RemotePacker.Default => new PackageDefaultPacker(),
            RemotePacker.Zip => new PackageZIPPacker(),
            _ => null,
        };
        if (!packages.IsTrusted())
        {
            goOn();
            return;
        }
        var isWaiting = true;
        packages.askAgain = answer => packages.InitFromHttpConfig(answer);
        packages.RequestMissingList(_ => GoOn());
        if (isWaiting) packages.RunAfter(SecondsToWait, GoOn);

        void GoOn()
        {
            if (!isWaiting) return;
            isWaiting = false;
            goOn();
        }
    }

    /// <summary>Asks the server for this version's packages, or takes the copy of the last start. The answer may come inside the call.</summary>
    public void InitFromHttpConfig(Action<bool>? callback = null, DownloadPolicy? policy = null, string configName = CONFIG_NAME)
    {
        if (!IsTrusted())
        {
            callback?.Invoke(false);
            return;
        }
        var isNewVersion = false;
        try
        {
            isNewVersion = OpenCache();
        }
        catch (Exception e)
        {
            Fail(e.ToString());
            return;
        }
        Ask(mayUseCopy: SaveToLocalDisk && !isNewVersion);

        void Ask(bool mayUseCopy)
        {
            var isCopy = mayUseCopy && File.Exists(PathToDiskPath(configName));
            RequestVersionConfig(configName, bytes => Take(bytes, isCopy), Fail, rwCache: !isNewVersion);
        }

        void Take(byte[] bytes, bool isCopy)
        {
            try
            {
                var config = RemoteResConfig.From(bytes);
                if (isCopy && config.PackageList is not { Count: > 0 }) throw new InvalidDataException("the copy names no package");
                Install(config, isNewVersion, policy);
            }
            catch (Exception e)
            {
                if (!isNewVersion) Try(() => File.Delete(PathToDiskPath(configName)));
                if (isCopy) Ask(mayUseCopy: false);
                else Fail(e.ToString());
                return;
            }
            callback?.Invoke(true);
        }

        void Fail(string error)
        {
            GameConsole.Error($"{NoList}:{configName}\n{error}");
            if (!isConfigInited) askAgain = answer => InitFromHttpConfig(answer, policy, configName);
            callback?.Invoke(false);
        }
    }

    /// <summary>
    /// Asks once more for a list that couldn't be fetched, in one request for all who want it. Tells whether the packages are known;
    /// at once when nothing is missing.
    /// </summary>
    public void RequestMissingList(Action<bool> callback)
    {
        if (askAgain is not { } ask)
        {
            callback(isConfigInited);
            return;
        }
        var isAsked = listAnswers is not null;
        listAnswers += callback;
        if (isAsked) return;
        ask(isKnown =>
        {
            var answers = listAnswers;
            listAnswers = null;
            foreach (var answer in Delegate.EnumerateInvocationList(answers)) Run(() => answer(isKnown));
        });
    }

    public void InitFromConfig(RemoteResConfig config, DownloadPolicy? policy = null)
    {
        ArgumentNullException.ThrowIfNull(config);
        if (RemoteURLRoot.Length > 0 && !IsTrusted()) return;
        Install(config, OpenCache(), policy);
    }

    /// <summary>Once.</summary>
    public void Initialize(RemoteResConfig config, DownloadPolicy? policy)
    {
        if (initialized) return;
        initialized = true;
        QueueManager = new(this) { Speed = speed };
        if (policy is not null) QueueManager.Policy = policy;
        QueueManager.Initialize();
        AddGroupFromConfig(config);
    }

    public void AddGroupFromConfig(RemoteResConfig config)
    {
        ArgumentNullException.ThrowIfNull(config);
        (this.config, isConfigInited, askAgain) = (config, true, null);
        foreach (var group in config.Children) AddGroup(new(group));
    }

    /// <summary>With the last argument a copy in the cache folder is taken, or made.</summary>
    public void RequestVersionConfig(string configName, Action<byte[]>? onSuccess, Action<string>? onFailed, bool rwCache)
    {
        if (rwCache && ReadCopy(configName) is { } bytes) onSuccess?.Invoke(bytes);
        else Fetch(configName, onSuccess, onFailed, rwCache);
    }

    /// <summary>For a configuration that is a bundle.</summary>
    public void RequestVersionConfigAb(string configName, Action<Bundle?>? onSuccess, Action<string>? onFailed, bool rwCache)
    {
        if (rwCache && ReadCopy(configName) is { } copy) onSuccess?.Invoke(Bundle.Open(copy));
        else Fetch(configName, bytes => onSuccess?.Invoke(Bundle.Open(bytes)), onFailed, rwCache);
    }

    /// <summary>Scripts, tables and code may come in packages, so the line must be one that nobody else can write on.</summary>
    private bool IsTrusted()
    {
        if (Uri.TryCreate(RemoteURLRoot, UriKind.Absolute, out var root))
        {
            if (root.Scheme == Uri.UriSchemeHttps) return true;
            if (root.Scheme == Uri.UriSchemeHttp && (root.IsLoopback || AllowPlainHttp)) return true;
        }
        GameConsole.Error($"'{RemoteURLRoot}' is refused: packages only come over https");
        return false;
    }

    /// <summary>Tells whether the folder holds another version.</summary>
    private bool OpenCache()
    {
        GameConsole.Info("当前缓存路径为:" + CacheDir);
        if (SaveToLocalDisk) Directory.CreateDirectory(CacheDir);
        LoadDownloadedFlags();
        LoadDownloadedVersionFileNames();
        return SaveToLocalDisk && LocalVersion != Version;
    }

    private void Install(RemoteResConfig config, bool isNewVersion, DownloadPolicy? policy)
    {
        if (isNewVersion) HandleVersionChanged(config);
        Initialize(config, policy);
    }

    /// <summary>Null when there is none, or none that can be read.</summary>
    private byte[]? ReadCopy(string configName)
    {
        var path = PathToDiskPath(configName);
        if (!SaveToLocalDisk || !File.Exists(path)) return null;
        try
        {
            var bytes = File.ReadAllBytes(path);
            var sum = Preferences.GetText(ListSum + configName);
            // Nobody knows any more whether it is whole: a new copy comes beside the game, for the next start.
            if (sum == "") Fetch(configName, null, null, isKept: true);
            else if (sum != SumOf(bytes)) throw new IOException("it is damaged");
            return bytes;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            GameConsole.Warning($"{path} cannot be read and is fetched again: {e.Message}");
            return null;
        }
    }

    private void Fetch(string configName, Action<byte[]>? onSuccess, Action<string>? onFailed, bool isKept)
    {
        var request = new HttpRequest("GET", GetVersionRequestUrl(configName)) { TimeoutSeconds = Math.Max(1, (int)AsyncDownloadTimeout), MostBytes = MostListBytes };
        request.Completed += () =>
        {
            if (PackageUtils.IsNetResultError(request))
            {
                onFailed?.Invoke(request.Error ?? "");
                return;
            }
            var bytes = request.Data;
            try
            {
                if (isKept && SaveToLocalDisk) Keep(configName, bytes);
            }
            catch (Exception e)
            {
                onFailed?.Invoke(e.ToString());
                return;
            }
            onSuccess?.Invoke(bytes);
        };
        request.Send();
    }

    private void Keep(string configName, byte[] bytes)
    {
        lock (downloadedVersionFileNames)
        {
            if (!downloadedVersionFileNames.Contains(configName))
            {
                downloadedVersionFileNames.Add(configName);
                SaveDownloadedVersionFileNames();
            }
        }
        ReplaceList(configName, bytes);
    }

    /// <summary>A list with one wrong letter can still be read: its sum is kept elsewhere.</summary>
    private void ReplaceList(string configName, byte[] bytes)
    {
        Replace(configName, bytes);
        Preferences.Set(ListSum + configName, SumOf(bytes));
        Preferences.Save();
    }

    private static string SumOf(byte[] bytes) => PackageUtils.StreamCrc(new MemoryStream(bytes)).ToString("x8");
}
