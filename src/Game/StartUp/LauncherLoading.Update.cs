using System.Collections;
using System.Text.Json;
using VantaSpace;
using Log = TamselCore.Log;

namespace Game.StartUp;

/// <summary>The hot update as the player sees it.</summary>
public sealed partial class LauncherLoading : VantaSDKListener
{
    private const long SizeToAskAbout = 5 << 20;
    private const double SecondsBetweenSpeeds = 0.2;

    private static readonly Color SizeColor = new(0.69803923f, 0.22352941f, 0.22352941f), AdviceColor = new(0.5019608f, 0.5058824f, 0.6f);

    private long totalDownSize, lastSize;
    private float totalDownSizeFixed;
    private string totalDownSizeUtil = "";
    private double lastTime;
    private bool m_bStarDownload, hasNewFiles, isBehind;

    public void OnResult(int code, string data)
    {
        try
        {
            Take(code, data);
        }
        catch (Exception e) when (e is JsonException or FormatException or InvalidOperationException or OverflowException)
        {
            Log.Error(e, $"The update's answer {code} cannot be read: ", data);
            FailTips();
        }
    }

    private void Take(int code, string data)
    {
        switch (code)
        {
            case VantaSDKCode.Get_Hot_Update_Info_Suc:
                GameConsole.Warning("请求热更信息成功");
                OnDynamicUpdateInfo(data);
                break;
            case VantaSDKCode.Get_Hot_Update_Info_Fail:
                GameConsole.Info("game hot update info fail msg:" + data);
                FailTips();
                break;
            case VantaSDKCode.Get_Hot_Update_Download_List_Fail:
                GameConsole.Info("game download config file failed.");
                FailTips();
                break;
            case VantaSDKCode.Hot_Update_Suc:
                GameConsole.Info("patch path:" + Read(data).Text("path"));
                OnDynamicUpdateDataSuccess();
                VantaSDK.RemoveListener(this);
                break;
            case VantaSDKCode.Hot_Update_Ing:
                var progress = Read(data);
                GameConsole.Info($"downloadSize:{progress.Number("downloadSize")} totalSize:{progress.Number("totalSize")} speed:{progress.Number("speed")}");
                OnDynamicUpdate(progress.Number("downloadSize"));
                break;
            case VantaSDKCode.Hot_Update_Fail:
                GameConsole.Info("game hot update fail msg:" + data);
                FailTips();
                break;
            case VantaSDKCode.Force_Update_Find:
                GameConsole.Info("game find force update.");
                break;
            case VantaSDKCode.Force_Update_End:
                GameConsole.Info("game force update end.");
                break;
        }
    }

    private static JsonElement Read(string data) => JsonSerializer.Deserialize<JsonElement>(data);

    private void isGetNewDynamicUrl(object?[] args) => StartRoutine(OnInitSuccess());

    private void IsGetResUrlFinish(object?[] args) => StartRoutine(LaunchGame());

    private IEnumerator OnInitSuccess()
    {
        yield return null;
        if (SDKManager.Inst.IsDynamicUpdateOpen)
        {
            GetDynamicUpdateInfo();
            yield break;
        }
        SDKManager.Inst.IsGetDynamicUpdatePath = true;
        StartRoutine(LaunchGame());
    }

    private void GetDynamicUpdateInfo()
    {
        VantaSDK.Init(false, "");
        GamePatchSDK2.GetInstance().KeyFile = Launcher.PatchKey == "" ? "" : Path.Combine(Application.PackagedFolder, Launcher.PatchKey);
        VantaSDK.SetListener(this);
        Report("-1996");
        VantaSDK.GetHotUpdateInfo2(SDKManager.Inst.GetSDKUpdateUrl());
    }

    private static void Report(string step) => SDKManager.Inst.SendMsg(SDKManager.SEND_GAME_STEP_INFO, step);

    private void OnDynamicUpdateInfo(string data)
    {
        if (Launcher.IsArraigned == 1)
        {
            SDKManager.Inst.IsGetDynamicUpdatePath = true;
            VantaSDK.RemoveListener(this);
            StartRoutine(LaunchGame());
            return;
        }
        var info = Read(data);
        Report("-1997");
        totalDownSize = info.Number("totalSize");
        // Files whose size nobody has listed count for nothing in the sum.
        isBehind = totalDownSize > 0 || info.TryGetProperty("totalCount", out var count) && count.GetInt64() > 0;
        var version = info.Text("hotVer");
        hasNewFiles |= isBehind || version != Launcher.SdkUpdateVersion;
        Launcher.SdkUpdateVersion = version;
        SDKManager.Inst.SDK_UPDATE_RESROOT = info.Text("path");
        OnDynamicUpdateSuccess();
        GameConsole.Info($"get hot update info suc  totalSize:{totalDownSize}   patch path:{info.Text("path")}   hotVer:{info.Text("hotVer")}");
    }

    /// <summary>
    /// A game that starts again may meet other files than it has been playing with. All of them are there by now: what is asked for earlier
    /// must not find half of them.
    /// </summary>
    private void LeaveOldFiles()
    {
        if (!hasNewFiles || !ResourceManager.Instance.mIsInit) return;
        AudioManager.Instance.ClearAllSound();
        AudioManager.Instance.ClearSoundSourceCache();
        ResourceManager.Instance.ReleaseAll();
    }

    private void OnDynamicUpdateSuccess()
    {
        if (!isBehind)
        {
            VantaSDK.RemoveListener(this);
            GetGameResUrl();
            return;
        }
        totalDownSizeUtil = FormatDataSize(totalDownSize, out totalDownSizeFixed);
        if (totalDownSize < SizeToAskAbout)
        {
            VantaSDK.StartHotUpdate2();
            return;
        }
        var size = HandlerTextAddColor(SizeColor, totalDownSizeFixed + totalDownSizeUtil);
        Ask(Text("发现新版本，立即更新\r\n资源大小: ", "發現新版本，立即更新\r\n資源大小: ", "There is a new version.\r\nIts size: ") + size + "\r\n"
            + HandlerTextAddColor(AdviceColor, Text("建议在无线网络环境下下载", "建議在無綫網絡環境下下載", "Best over Wi-Fi")),
            Lang.IsEnglish ? "Update" : Application.Platform == Platform.Android ? "更新" : "确定", () =>
            {
                InitHotView();
                VantaSDK.StartHotUpdate2();
            });
    }

    private void FailTips() => Ask(Text("获取热更文件失败，请重试", "獲取熱更檔案失敗，請重試", "The update doesn't come. Try again?"), Text("确定", "確定", "Try again"),
        () => VantaSDK.GetHotUpdateInfo2(SDKManager.Inst.GetSDKUpdateUrl()));

    /// <summary>Who does not agree leaves the game.</summary>
    private void Ask(string text, string yes, Action agreed)
    {
        isShowUpdateConfirm = true;
        ShowAlert(Text("提示", "提示", "Update"), text, Text("取消", "取消", "Quit"), yes, args =>
        {
            isShowUpdateConfirm = false;
            if (args is [2]) agreed();
            else SDKManager.Inst.SendMsg(SDKManager.EXITS);
        });
    }

    /// <summary>A part of the game is missing: there is only the way out.</summary>
    /// <param name="comesAgain">The next start fetches it; else only a new installation brings it back.</param>
    public void ShowBroken(string bundle, bool comesAgain)
    {
        var advice = comesAgain
            ? Text("更新文件已损坏，请重新启动游戏\r\n", "更新檔案已損壞，請重新啟動遊戲\r\n", "A file of the update is damaged. Please start the game again\r\n")
            : Text("游戏文件缺失或损坏，请重新安装\r\n", "遊戲檔案缺失或損壞，請重新安裝\r\n", "A file of the game is missing or damaged. Please install it again\r\n");
        ShowAlert(Text("提示", "提示", "Sorry"), advice + bundle, Text("取消", "取消", "Quit"), Text("确定", "確定", "All right"), static _ => Application.Quit());
    }

    public void ShowAlert(string title, string msg, string btn1Txt, string btn2Txt, LauncherAlertCallBack? callBack)
    {
        if (Scene.Find("EventSystem") == null) new Node("EventSystem").Add<EventSystem>();
        var alert = BuiltIn.Load<Node>("Launcher/LoadingAlert")!.Clone(Transform.Find("Canvas"));
        alert.Name = "LoadingAlert";
        alert.Add<LauncherAlert>().InitAlert(title, msg, btn1Txt, btn2Txt, callBack);
    }

    private void InitHotView()
    {
        hProgressSlider!.Value = 0;
        ShowSize(0);
        speedNum!.Text = "<color=#95e7ff>0b/s</color>";
        content!.Active = false;
        content2!.Active = true;
    }

    private void OnDynamicUpdate(long msize)
    {
        if (!m_bStarDownload)
        {
            Report("-1999");
            m_bStarDownload = true;
        }
        hProgressSlider!.Value = (float)msize / Math.Max(1, totalDownSize);
        var now = Clock.RealNow;
        if (now - lastTime > SecondsBetweenSpeeds)
        {
            var unit = FormatDataSize((long)((msize - lastSize) / (now - lastTime)), out var speed);
            speedNum!.Text = $"<color=#95e7ff>{speed}{unit}/s</color>";
            (lastSize, lastTime) = (msize, now);
        }
        if (totalDownSize >= 1) ShowSize(msize);
    }

    private void ShowSize(long size)
    {
        var unit = FormatDataSize(size, out var shown);
        resNum!.Text = $"<color=#41ea91>{shown}{unit}</color>/{totalDownSizeFixed}{totalDownSizeUtil}";
    }

    private void OnDynamicUpdateDataSuccess()
    {
        GameConsole.Warning("热更全部下载成功");
        content2!.Active = false;
        content!.Active = true;
        Bundle.ClearCache();
        GetGameResUrl();
        Report("-2000");
        progressTxt!.Text = Text("资源加载中，请稍后...", "資源加载中，请稍后...", "Loading ...");
    }

    private void GetGameResUrl()
    {
        LeaveOldFiles();
        if (Application.Platform == Platform.Android && HasHost)
        {
            if (IsDebugging) Log.Debug("SDK获取边玩边下资源路径调用>>>>>>>>>>>>");
            SDKManager.Inst.AddEvent(eSDKMngEvent.ResUrl, IsGetResUrlFinish);
            SDKManager.Inst.SendMsg(SDKManager.GET_GAME_RES_URL);
        }
        else if (Application.Platform is Platform.Android or Platform.Ios) StartRoutine(LaunchGame());
    }

    /// <summary>Gives the unit and the rounded number before it.</summary>
    public static string FormatDataSize(long inSize, out float outSize)
    {
        const double step = 1.0 / 1024;
        double value = inSize;
        var unit = "B";
        if (inSize >= 1024)
        {
            value *= step;
            unit = "KB";
            if (value >= 1024)
            {
                value *= step;
                unit = "MB";
            }
        }
        outSize = (float)Math.Round(Math.Max(0.01, value), 1);
        return unit;
    }

    public static string HandlerTextAddColor(Color c, string str) => GetTextColor(c) + str + "</color>";
    public static string GetTextColor(Color c) => $"<color=#{GetColorStr(c)}>";
    public static string GetColorStr(Color c) => $"{fTon(c.R):x2}{fTon(c.G):x2}{fTon(c.B):x2}";
    public static int fTon(float f) => (int)MathF.Ceiling(f * 255);
}
