/*
 * Leads one hot update through two stages. GetGamePatchInfo asks the server; the answer either
 * demands a newer game or leads to the list archive, which is unpacked, checked and compared with
 * the files here. The result waits in pending while the listeners hear its totals, until
 * StartHotUpdate downloads it. Once all files are here, or none were missing, the new list and
 * version are saved as the local ones. The object is its own first listener and passes each report
 * on to those that were added.
 */
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text.Json;

namespace VantaSpace;

/// <summary>One hot update from the question to the last file: information, list, comparison, download.</summary>
public sealed class GamePatchSDK2 : GamePatchListener2
{
    public const string LIST_FILE_MD5_TAG = "LIST_FILE_MD5_TAG";

    private const int Workers = 5;
    /// <summary>
    /// 1 MiB for the server's answer; 16 MiB for the list archive and again for each entry unpacked
    /// from it.
    /// </summary>
    private const long MostInfoBytes = 1 << 20, MostListBytes = 16 << 20;

    private static readonly PerWorld<GamePatchSDK2> instance = new(() => new());

    private readonly List<GamePatchListener2> externalListenerList = [];
    /// <summary>
    /// Null until the first SetListener; reports before that go nowhere.
    /// </summary>
    private GamePatchListener2? interceptor;
    private string new_update_ext = "";
    /// <summary>
    /// The last comparison's result. No beans means there is nothing to fetch.
    /// </summary>
    private Update pending = new([], "", "");
    /// <summary>
    /// True from the start of a download until its success or failure, so that two never write the
    /// same files.
    /// </summary>
    private bool isDowning;

    /// <summary>With the publisher's public key only lists that he has signed are taken. Empty: all.</summary>
    public string KeyFile { get; set; } = "";

    public static GamePatchSDK2 GetInstance() => instance.Value;

    public void SetListener(GamePatchListener2 listener)
    {
        interceptor = this;
        if (!externalListenerList.Contains(listener)) externalListenerList.Add(listener);
    }

    public string GetCacheDir() => GamePatchUtils2.GetCacheDir();

    public void GetGamePatchInfo(string url)
    {
        url = VantaUtils.ToUrl(url);
        Log.i("get hot update url:" + url);
        VantaNetwork.Instance.DoGet(url, OnGetHotUpdateSuc, OnGetHotUpdateFail, mostBytes: MostInfoBytes);
    }

    public void StartHotUpdate()
    {
        if (!GamePatchCache2.IsInit())
        {
            interceptor?.OnGetGamePatchInfoFail("开始热更新之前，请先调用获取热更新信息接口");
            return;
        }
        // Nothing missing is a success at once. The version comes from the cache, as an emptied
        // pending has none.
        if (pending.Beans.Count == 0)
        {
            Log.w("all patch file is download!!!");
            interceptor?.OnDownloadGamePatchSuc(GamePatchCache2.GetHotVer(), GetCacheDir());
            return;
        }
        if (isDowning)
        {
            Log.w("file isdowning");
            // Told as a failure of the information, not of the download, which runs on
            // undisturbed.
            interceptor?.OnGetGamePatchInfoFail("正在下载！");
            return;
        }
        isDowning = true;
        // A new answer may replace pending during the download; the callbacks keep to the update
        // they began with.
        var update = pending;
        VantaNetwork.Instance.MultiDownload(new("", GetCacheDir(), update.Beans,
            path => OnDownloadSuc(update, path),
            (curSize, totalSize, count, totalCount, speed) =>
                interceptor?.OnDownloadgamePatching(update.Version, curSize, totalSize, count, totalCount, speed),
            OnDownloadFail, onDownloadFileSuc, Workers));
    }

    void GamePatchListener2.OnGetGamePatchInfoSuc(string hotVer, string path, long totalSize, long totalCount, string newUpdateExt) =>
        Tell(l => l.OnGetGamePatchInfoSuc(hotVer, path, totalSize, totalCount, newUpdateExt));

    void GamePatchListener2.OnGetGamePatchDownloadListFail(string msg) => Tell(l => l.OnGetGamePatchDownloadListFail(msg));

    void GamePatchListener2.OnGetGamePatchInfoFail(string msg)
    {
        Log.w(msg);
        Tell(l => l.OnGetGamePatchInfoFail(msg));
    }

    void GamePatchListener2.OnDownloadGamePatchSuc(string hotVer, string path) => Tell(l => l.OnDownloadGamePatchSuc(hotVer, path));

    void GamePatchListener2.OnDownloadgamePatching(string hotVer, long downloadSize, long totalSize, long downloadCount, long totalCount, long speed) =>
        Tell(l => l.OnDownloadgamePatching(hotVer, downloadSize, totalSize, downloadCount, totalCount, speed));

    void GamePatchListener2.OnDownloadGamePatchFail(string msg) => Tell(l => l.OnDownloadGamePatchFail(msg));

    private void Tell(Action<GamePatchListener2> report)
    {
        // By index, because a listener may add another one during its report; a foreach would
        // throw then.
        for (var i = 0; i < externalListenerList.Count; i++) report(externalListenerList[i]);
    }

    private void OnGetHotUpdateSuc(string result)
    {
        try
        {
            ToolSDK.GetInstance().initDynamicData(result);
            var answer = VantaNetworkBean.Parse(result);
            if (!answer.IsSuccess())
            {
                interceptor?.OnGetGamePatchInfoFail(answer.GetMsg());
                return;
            }
            // The exception ends in the catch below, like every other unusable answer.
            var data = answer.GetData() ?? throw new FormatException("'data' is no object");
            // When a newer game is demanded, no list is fetched and no listener is told.
            if (!ForceUpdate(data)) GoOn(data);
        }
        catch (Exception e)
        {
            Log.e(e.ToString());
            interceptor?.OnGetGamePatchInfoFail(VantaTextCode.GET_GAME_UPDATE_INFO_FAILED);
        }
    }

    private void GoOn(JsonElement data)
    {
        var cdn = data.Text("new_res_cdn");
        var version = data.Text("new_res_version");
        // The version becomes part of addresses and file names.
        if (version is "." or ".." || version.AsSpan().ContainsAny('/', '\\')) throw new FormatException($"'{version}' is no version");
        // Before the reports, since they carry this value.
        ReadExtra(data);
        // An answer without a version leaves the cache alone; a version from an earlier answer
        // then still counts below.
        if (version != "") GamePatchCache2.Init(cdn, version);
        if (!GamePatchCache2.IsInit())
        {
            Log.w("cur version is not have hot update");
            // No update at all is told as a success with nothing to fetch.
            interceptor?.OnGetGamePatchInfoSuc(GamePatchCache2.GetHotVer(), GetCacheDir(), 0, 0, new_update_ext);
            return;
        }
        // Only after Init, which moves on to the next address and sets the version that the
        // address contains.
        var url = GamePatchUtils2.GetSettingUrl();
        Log.w("download list.setting " + url);
        VantaNetwork.Instance.DoDownload(url, GetCacheDir() + GamePatchUtils2.ListArchive, null, OnDownloadListSettingSuc, OnDownloadListSettingFail, MostListBytes);
    }

    private void ReadExtra(JsonElement data)
    {
        try
        {
            // Not essential: a value that can't be read is logged, the earlier one stays and the
            // update goes on.
            new_update_ext = data.Text("new_update_ext");
        }
        catch (FormatException e)
        {
            Log.e(e.ToString());
        }
    }

    private void OnGetHotUpdateFail(string errorMsg)
    {
        Log.w("OnGetHotUpdateFail" + errorMsg);
        interceptor?.OnGetGamePatchInfoFail(errorMsg);
    }

    /// <summary>Whether the installed game is too old; a newer one is then asked for.</summary>
    private static bool ForceUpdate(JsonElement data)
    {
        Log.i("check version force update");
        AssetsUpdateHandler.force_update_version = data.Text("new_force_update_version");
        if (AssetsUpdateHandler.force_update_version == "")
        {
            Log.i("force version is empty, not need force update");
            return false;
        }
        AssetsUpdateHandler.force_update_url = data.Text("new_force_update_url");
        Log.i($"cur version:{Application.Version} force update version:{AssetsUpdateHandler.force_update_version}");
        // Compared part by part, not as text: 1.10.0 is newer than 1.9.0. A part left out is less
        // than 0, so an installed 1.2 is older than 1.2.0. Text that is no version throws, and the
        // caller reports a failure.
        if (Version.Parse(Application.Version) >= Version.Parse(AssetsUpdateHandler.force_update_version))
        {
            Log.i("app not need force update");
            return false;
        }
        Log.i("app need force update");
        // Looked at only when it is needed, and before the player is sent there.
        if (!VantaUtils.IsWebAddress(AssetsUpdateHandler.force_update_url)) throw new FormatException($"'{AssetsUpdateHandler.force_update_url}' is no web address");
        VantaSDK.ForceUpdate();
        return true;
    }

    /// <summary>
    /// Also the way out when the list is refused or the comparison fails.
    /// </summary>
    private void OnDownloadListSettingFail(string errorMsg)
    {
        Log.w("OnDownloadListSettingFail: 下载补丁配置文件失败");
        interceptor?.OnGetGamePatchDownloadListFail(errorMsg);
    }

    private void OnDownloadListSettingSuc(string path)
    {
        Log.w("OnDownloadListSettingSuc:" + path);
        string list;
        try
        {
            // The sum is that of the archive, not of the list inside.
            Preferences.Set(LIST_FILE_MD5_TAG, VantaUtils.GetMD5HashFromFile(path));
            Preferences.Save();
            list = ReadList(path);
            // ReadList throws when the signature is wrong, so such a list is never written.
            File.WriteAllText(GetCacheDir() + GamePatchUtils2.LIST_SETTING, list);
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException or CryptographicException or ArgumentException)
        {
            GameConsole.Error($"The list of the update's files is refused: {e.Message}");
            OnDownloadListSettingFail(e.Message);
            // pending is untouched, so an earlier comparison's result still stands.
            return;
        }
        GamePatchUtils2.GetNeedDownloadPatch(list, found =>
        {
            var beans = found.Needed;
            pending = new(beans, found.List, GamePatchCache2.GetHotVer());
            // With nothing to fetch, no download will end and save the list, so it is done here.
            // If that fails, the failure has already been told and success must not follow.
            if (beans.Count == 0 && !IsCompleted(pending, OnDownloadListSettingFail)) return;
            interceptor?.OnGetGamePatchInfoSuc(pending.Version, GetCacheDir(), beans.Sum(b => b.size), beans.Count, new_update_ext);
        }, OnDownloadListSettingFail);
    }

    /// <summary>Nothing of the archive but the list reaches the disk, and that only when the publisher has signed it.</summary>
    private string ReadList(string path)
    {
        using var archive = ZipFile.OpenRead(path);
        var list = ReadEntry(archive, GamePatchUtils2.LIST_SETTING);
        if (KeyFile != "")
        {
            using var key = ECDsa.Create();
            // Text without a usable key throws an ArgumentException, which the caller turns into a
            // refusal of the list.
            key.ImportFromPem(File.ReadAllText(KeyFile));
            // Signed are the raw bytes, so they are checked before they become text. This overload
            // expects the signature as its two numbers side by side, not in DER form.
            if (!key.VerifyData(list, ReadEntry(archive, GamePatchUtils2.ListSignature), HashAlgorithmName.SHA256))
                throw new CryptographicException("it is not signed by the publisher");
        }
        return new TextFile(list).Text;
    }

    private static byte[] ReadEntry(ZipArchive archive, string name)
    {
        var entry = archive.GetEntry(name) ?? throw new InvalidDataException($"the archive has no {name}");
        using var stream = entry.Open();
        // One byte more than announced, to notice an entry that goes on: for 100 bytes it reads up
        // to 101 and must get exactly 100. One announced with 20 MiB gets a buffer of 16 MiB and
        // one byte, and is refused by the comparison below.
        var content = new byte[Math.Min(entry.Length, MostListBytes) + 1];
        var length = stream.ReadAtLeast(content, content.Length, throwOnEndOfStream: false);
        if (length != entry.Length) throw new InvalidDataException($"{name} is too long, or not as long as announced");
        return content[..length];
    }

    /// <summary>
    /// Remembers a finished file until the whole update is complete; IsCompleted deletes the record
    /// then.
    /// </summary>
    private static void onDownloadFileSuc(DownloadBean bean) => DBUtl.Instance().insert(bean.name, bean.md5);

    private void OnDownloadSuc(Update update, string path)
    {
        // On failure OnDownloadFail has already cleared isDowning and told the listeners.
        if (!IsCompleted(update, OnDownloadFail)) return;
        isDowning = false;
        Log.w("download patch suc,path=" + path);
        interceptor?.OnDownloadGamePatchSuc(update.Version, GetCacheDir());
        // Only when no newer comparison has taken its place meanwhile. Records compare their
        // values, but the bean list only by reference.
        if (pending == update) pending = new([], "", "");
    }

    /// <summary>All its files are here: its list is the one that counts from now on.</summary>
    private static bool IsCompleted(Update update, Action<string> failed)
    {
        try
        {
            // First of all steps: if the list can't be written, records, old files and the saved
            // version stay as they are.
            GamePatchUtils2.KeepList(update.List);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            failed(e.Message);
            return false;
        }
        // Local paths are needed for the clearing up, addresses are not.
        var listed = GamePatchUtils2.ParseText(update.List, false, true);
        foreach (var name in listed.Keys) DBUtl.Instance().delete(name);
        GamePatchUtils2.RemoveLeftovers(listed.Values);
        // Saved last, so the version doesn't run ahead of the list it belongs to.
        Preferences.Set(GamePatchUtils2.LOCAL_HOT_VERSION, update.Version);
        Preferences.Save();
        return true;
    }

    private void OnDownloadFail(string errMsg)
    {
        // pending stays, so another StartHotUpdate tries the same files again and continues the
        // half ones.
        isDowning = false;
        Log.w("download patch failed " + errMsg);
        interceptor?.OnDownloadGamePatchFail(errMsg);
    }

    /// <summary>What a version still lacks here, and its whole list.</summary>
    private sealed record Update(List<DownloadBean> Beans, string List, string Version);
}
