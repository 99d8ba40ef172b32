/*
 * Sends named calls to EngineServices.Host and turns its JSON messages into events. Going out,
 * SendMsg and SendInitMsg both pass through Prepare, which logs and converts the arguments, and
 * then CallHost. Coming in, OnGetMessage finds the event for the head, lets Keep store paths and
 * addresses, dispatches the event and finally tells the scripts. It is subscribed from OnCreate to
 * OnDestroy. Main.Init reads the stored update path and resource address, so they have to arrive
 * before it to take effect there.
 */
using System.Text.Json;

namespace Game.StartUp;

/// <summary>
/// The one line between the game and the phone's side: calls by name go out, JSON messages come in and become events,
/// and every message also reaches the scripts.
/// </summary>
public sealed class SDKManager : SDKEvent
{
    public const string SEND_GAME_STEP_INFO = "gameStepInfo";
    public const string IS_INIT = "isInit";
    public const string GET_NOTCH_SCREEN = "openNotchScreen";
    public const string SEND_GET_DYNAMIC_UPDATE_NO = "getDynamicUpdateists";
    public const string PUSH_NOTIFICATION = "pushNotification";
    public const string REMOVE_VIEW = "removeView";
    public const string GET_NEW_DYNSMIC_URL = "getNewDynamicUrl";
    public const string GET_GAME_RES_URL = "getGameResUrl";
    public const string EXITS = "exits";
    public const string SHOW_EXIT = "showExit";
    public const string DOWN_DYNAMIC_UPDATE = "downDynamicUpdate";
    public const string SEND_DYNAMIC_UPDATE = "getDynamicUpdate";
    public const string DOWN_DYNAMIC_UPDATE_ZIP = "downDynamicUpdateZip";
    public const string SEND_DYNAMIC_UPDATE_ZIP = "getDynamicUpdateZip";
    public const string SEND_UPDATE_INFO = "updateInfo";
    public const string GET_PHONE_INFO = "getPhoneInfo";
    public const string GET_APP_INFO = "getAppInfo";
    public const string GET_BATTERY = "getBattery";
    public const string CLEAR_UPDATE_CACHE = "clearUpdateCache";
    public const string CLEAR_UPDATE_ZIP = "cleanZipCache";

    /// <summary>
    /// Maps the head of an incoming message to its event; the match is exact and case-sensitive. A
    /// head that is not listed raises no event but is still passed to LuaOnGetMessage.
    /// </summary>
    private static readonly Dictionary<string, eSDKMngEvent> Heads = new()
    {
        ["get_dynamic_update_total_size"] = eSDKMngEvent.GetDynamicUpdateSuccess,
        ["get_dynamic_update_per"] = eSDKMngEvent.DynamicUpdate,
        ["get_dynamic_update_failed"] = eSDKMngEvent.DynamicUpdateFailed,
        ["get_dynamic_update_success"] = eSDKMngEvent.DynamicUpdatePath,
        ["get_dynamic_update_total_size_zip"] = eSDKMngEvent.GetDynamicUpdateSuccessZIP,
        ["get_dynamic_update_per_zip"] = eSDKMngEvent.DynamicUpdateZIP,
        ["get_dynamic_update_failed_zip"] = eSDKMngEvent.DynamicUpdateFailedZIP,
        ["get_dynamic_update_success_zip"] = eSDKMngEvent.DynamicUpdatePathZIP,
        ["updatefile_success"] = eSDKMngEvent.UpdateFileSuccess,
        ["notchScreenInfo"] = eSDKMngEvent.GetNotchScreen,
        ["phoneinfo"] = eSDKMngEvent.GetPhoneInfo,
        ["current_battery"] = eSDKMngEvent.GetBattery,
        ["get_app_info"] = eSDKMngEvent.GetAppInfo,
        ["init_success"] = eSDKMngEvent.InitFinish,
        ["game_res_url"] = eSDKMngEvent.ResUrl,
        ["get_dynamic_update_no"] = eSDKMngEvent.GetDynamicUpdateNo,
        ["get_new_dynamic_url"] = eSDKMngEvent.GetNewDynamicUrl,
    };

    /// <summary>The scripts' ear: head and body of every message.</summary>
    public static Action<string, string?>? LuaOnGetMessage;

    public SDKManager() => ScriptFences.KeepToProgram(typeof(SDKManager));

    /// <summary>Null before the first launcher.</summary>
    public static SDKManager Inst { get; private set; } = null!;

    /// <summary>The hot update is on; opens <see cref="SendMsg"/> as a host SDK does.</summary>
    public bool IsDynamicUpdateOpen { get; set; }

    /// <summary>The folder of the hot update's files.</summary>
    public string SDK_UPDATE_RESROOT { get; internal set; } = "";
    public string SDK_ZIP_UPDATE_RESROOT { get; set; } = "";
    public string SDK_GAME_RES_URL { get; set; } = "";
    public string SDK_GAME_Update_URL { get; set; } = "";
    public bool IsGetDynamicUpdatePath { get; set; }
    /// <summary>
    /// Stays at -1 until InitNotchScreenInfo is called. The notch message itself is only
    /// dispatched, as Keep does not store it; the battery text below works the same way.
    /// </summary>
    public string NotchScreenMsg { get; private set; } = "-1";
    public string BatteryMsg { get; private set; } = "-1";

    /// <summary>
    /// The null check lets code here log before there is a launcher; the answer is false then.
    /// </summary>
    private static bool IsDebugging => Launcher.Inst != null && Launcher.Inst.AppSetting_DEBUG;

    /// <summary>Sent only while there is a host SDK or the hot update is on.</summary>
    public void SendMsg(string msg, params object?[] args)
    {
        // Runs even when nothing is sent afterwards, so the log shows the message and the caller's
        // array may be changed in either case.
        Prepare(msg, args, "");
        if (Launcher.Inst.IsSDK || IsDynamicUpdateOpen) CallHost(msg, args);
    }

    /// <summary>Always sent.</summary>
    public void SendInitMsg(string msg, params object?[] args)
    {
        Prepare(msg, args, "Init_______");
        CallHost(msg, args);
    }

    /// <summary>
    /// A message with head game_res_url and body X, for example, first sets SDK_GAME_RES_URL to X,
    /// then dispatches ResUrl with X, and last calls LuaOnGetMessage with both texts.
    /// </summary>
    public void OnGetMessage(string msg)
    {
        if (IsDebugging) Log.Debug("mydebug SDKReceiveMsg:", msg);
        try
        {
            using var json = JsonDocument.Parse(msg);
            var head = json.RootElement.Text("head");
            // Null marks a message without a body. Keep stores that as empty text, while the
            // scripts receive the null and listeners an array holding one null.
            var body = json.RootElement.TryGetProperty("body", out _) ? json.RootElement.Text("body") : null;
            if (Heads.TryGetValue(head, out var type))
            {
                // Has to come before the dispatch, so that listeners reading the properties see
                // the new values.
                Keep(type, body);
                DispatchEvent(type, body);
            }
            LuaOnGetMessage?.Invoke(head, body);
        }
        catch (Exception e)
        {
            // Malformed JSON and exceptions from listeners or scripts end here instead of
            // travelling back into the host's event. They are logged only while debugging.
            if (IsDebugging) GameConsole.Error("SDKReceiveError:" + e);
        }
    }

    public void InitNotchScreenInfo(string args) => NotchScreenMsg = args;
    public void InitBetteryInfo(string args) => BatteryMsg = args;

    public string GetSDKUpdatePath() => SDK_UPDATE_RESROOT;
    public string GetSDKUpdateUrl() => SDK_GAME_Update_URL;
    public string GetSDKGameResUrl() => SDK_GAME_RES_URL;

    protected override void OnCreate()
    {
        // Set before the subscription, so that whatever the first message sets off can already use
        // Inst.
        Inst = this;
        EngineServices.Host.Message += OnGetMessage;
        if (IsDebugging) GameConsole.Info("SDKManager Awake Over");
    }

    protected override void OnDestroy() => EngineServices.Host.Message -= OnGetMessage;

    private void Keep(eSDKMngEvent type, string? body)
    {
        // Only these four events leave a value behind, and a null body overwrites the former one
        // with empty text. Other events are just dispatched.
        switch (type)
        {
            case eSDKMngEvent.DynamicUpdatePath: SDK_UPDATE_RESROOT = body ?? ""; break;
            case eSDKMngEvent.DynamicUpdatePathZIP: SDK_ZIP_UPDATE_RESROOT = body ?? ""; break;
            case eSDKMngEvent.ResUrl: SDK_GAME_RES_URL = body ?? ""; break;
            case eSDKMngEvent.GetNewDynamicUrl: SDK_GAME_Update_URL = body ?? ""; break;
        }
    }

    /// <summary>The host takes 32-bit numbers only; scripts have none but 64-bit ones.</summary>
    private static void Prepare(string msg, object?[] args, string mark)
    {
        Tell($"{mark}SDK消息标识>>>>>>>>>>>>>>{msg}");
        Tell($"[{string.Join(", ", args)}]");
        Tell($"{mark}以上是SDK消息内容>>>>>>>>>>>>>>>");
        for (var i = 0; i < args.Length; i++)
        {
            // Null arguments are left as they are and reach the host as null.
            if (args[i] is not { } value) continue;
            Tell($"{msg}值:{value},类型:{value.GetType()}");
            if (value is not long number) continue;
            // Replaces the element in place, because CallHost sends this same array: a long 5
            // becomes an int 5. Values of other types stay as they are.
            args[i] = QVUtils.ToInt(number.ToString());
            Tell($"转换：{msg}值:{args[i]},类型:{typeof(int)}");
        }

        static void Tell(string line)
        {
            if (IsDebugging) GameConsole.Info(line);
        }
    }

    /// <summary>
    /// A failing host call does not reach the caller, who gets no result either way; the exception
    /// is logged only while debugging.
    /// </summary>
    private static void CallHost(string msg, object?[] args)
    {
        try
        {
            EngineServices.Host.Call(msg, args);
        }
        catch (Exception e)
        {
            if (IsDebugging) GameConsole.Error($"SDKSendError:{e}\n");
        }
    }
}
