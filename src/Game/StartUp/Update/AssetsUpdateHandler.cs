/*
 * Runs the hot update through GamePatchSDK2 and reports its stages as codes to
 * VantaListenerHandler. The constructor connects both ends: a listener that turns patch callbacks
 * into a code with text or JSON, and an interceptor that says which codes pass. GetHotUpdateInfo2
 * and StartHotUpdate2 only start work; their outcome comes back through the listener. Separately,
 * ForceUpdate replaces the whole application, and CallForceUpdate, set off by the Init_Suc code,
 * reports that a new version has been installed.
 */
using System.Text.Json;

namespace VantaSpace;

/// <summary>Turns the stages of the hot update into result codes, and lets only those of updates pass.</summary>
public sealed class AssetsUpdateHandler : IAssetsUpdate
{
    private const string PackVersion = "current_pack_version";

    /// <summary>
    /// ForceUpdate reads these three static fields when it runs, so they have to be filled in
    /// before the call.
    /// </summary>
    public static string force_update_version = "";
    public static string force_update_url = "";
    /// <summary>One of <see cref="GamePatchUpdateType2"/>, or not set.</summary>
    public static string? force_update_type;

    /// <summary>
    /// The codes that AssetsUpdateInterceptor lets pass. Init_Suc is not among them: it sets off
    /// the version check and is itself turned down.
    /// </summary>
    private static readonly HashSet<int> Passing =
    [
        VantaSDKCode.Get_Hot_Update_Info_Suc, VantaSDKCode.Get_Hot_Update_Info_Fail, VantaSDKCode.Get_Hot_Update_Download_List_Fail,
        VantaSDKCode.Hot_Update_Suc, VantaSDKCode.Hot_Update_Ing, VantaSDKCode.Hot_Update_Fail,
        VantaSDKCode.Force_Update_Find, VantaSDKCode.Force_Update_End,
        VantaSDKCode.Get_Game_Res_Info_Suc, VantaSDKCode.Get_Game_Res_Info_Fail, VantaSDKCode.Get_Game_Res_Download_List_Fail,
        VantaSDKCode.Game_Res_Download_Suc, VantaSDKCode.Game_Res_Downloading, VantaSDKCode.Game_Res_Download_Fail,
        VantaSDKCode.Game_Res_Unzip_Suc, VantaSDKCode.Game_Res_Unzip_Start, VantaSDKCode.Game_Res_Unzip_Fail, VantaSDKCode.Game_Res_Unzip_Ing,
        VantaSDKCode.Get_Download_Info_Suc, VantaSDKCode.Get_Download_Info_Fail, VantaSDKCode.Get_Download_Info_List_Fail,
        VantaSDKCode.Download_Suc, VantaSDKCode.Download_Ing, VantaSDKCode.Download_Fail,
    ];

    public AssetsUpdateHandler()
    {
        VantaListenerHandler.Instance.SetInterceptor(AssetsUpdateInterceptor(), []);
        GamePatchSDK2.GetInstance().SetListener(new MyGamePatchListener2());
    }

    public void GetHotUpdateInfo2(string url) => GamePatchSDK2.GetInstance().GetGamePatchInfo(url);
    public void StartHotUpdate2() => GamePatchSDK2.GetInstance().StartHotUpdate();
    public void ClearCache2() => GamePatchUtils2.ClearCache();

    public void ForceUpdate()
    {
        Log.i("ForceUpdate");
        // Only the web type opens the page and quits. Any other value, null included, goes on to
        // the download below.
        if (force_update_type == GamePatchUpdateType2.Web)
        {
            Log.i("type is web, close app and skip download url");
            Application.OpenUrl(force_update_url);
            Application.Quit();
            return;
        }
        // The type changes only the log text here; the download is tried in both cases.
        Log.i(force_update_type == GamePatchUpdateType2.Download ? "type is download, start android download and install apk" : "type is download,");
        // Anything that is not a web address is logged as an error and never reaches the
        // installer.
        if (VantaUtils.IsWebAddress(force_update_url)) ToolSDK.GetInstance().DownloadAndInstallApk(force_update_version, force_update_url);
        else GameConsole.Error($"'{force_update_url}' is no web address: nothing is installed from there");
    }

    /// <summary>Tells when another version of the game has been installed since the last time.</summary>
    public void CallForceUpdate()
    {
        // Both values are read before the current version overwrites them. With 1.0 stored and 1.1
        // running, Force_Update_End is sent; on a first start nothing is stored yet, so the
        // version is only remembered.
        var isKnown = Preferences.Has(PackVersion);
        var known = Preferences.GetText(PackVersion);
        Log.i(isKnown ? $"有缓存，缓存版本号:{known} 当前版本号：{Application.Version}" : "没有缓存，进行版本号缓存，" + Application.Version);
        // Stored before the report, so a second call in the same run finds equal versions and
        // stays silent.
        Preferences.Set(PackVersion, Application.Version);
        if (isKnown && known != Application.Version) VantaListenerHandler.Instance.OnResult(VantaSDKCode.Force_Update_End, "", false);
        Preferences.Save();
    }

    /// <summary>
    /// Code and data are handed back unchanged; only the first element of the result decides
    /// whether they pass.
    /// </summary>
    public VantaInterceptor AssetsUpdateInterceptor() => (code, data) =>
    {
        if (code == VantaSDKCode.Init_Suc) CallForceUpdate();
        return (Passing.Contains(code), code, data);
    };

    private sealed class MyGamePatchListener2 : GamePatchListener2
    {
        /// <summary>
        /// The JSON keys are the parameter names themselves, so renaming a parameter here changes
        /// what the receiver has to read.
        /// </summary>
        public void OnGetGamePatchInfoSuc(string hotVer, string path, long totalSize, long totalCount, string newUpdateExt) =>
            Send(VantaSDKCode.Get_Hot_Update_Info_Suc, JsonSerializer.Serialize(new { path, totalSize, totalCount, hotVer, newUpdateExt }));

        /// <summary>
        /// Failures carry their message as plain text, not JSON, so a receiver has to look at the
        /// code before parsing the data.
        /// </summary>
        public void OnGetGamePatchInfoFail(string msg) => Send(VantaSDKCode.Get_Hot_Update_Info_Fail, msg);

        public void OnGetGamePatchDownloadListFail(string msg) => Send(VantaSDKCode.Get_Hot_Update_Download_List_Fail, msg);

        public void OnDownloadGamePatchSuc(string hotVer, string path) => Send(VantaSDKCode.Hot_Update_Suc, JsonSerializer.Serialize(new { path, hotVer }));

        public void OnDownloadgamePatching(string hotVer, long downloadSize, long totalSize, long downloadCount, long totalCount, long speed) =>
            Send(VantaSDKCode.Hot_Update_Ing, JsonSerializer.Serialize(new { downloadSize, totalSize, downloadCount, totalCount, speed, hotVer }));

        public void OnDownloadGamePatchFail(string msg) => Send(VantaSDKCode.Hot_Update_Fail, msg);

        /// <summary>
        /// The listener's callbacks all leave through here. A new code sent from this class also
        /// has to be added to Passing, or the interceptor turns it down.
        /// </summary>
        private static void Send(int code, string data) => VantaListenerHandler.Instance.OnResult(code, data, false);
    }
}
