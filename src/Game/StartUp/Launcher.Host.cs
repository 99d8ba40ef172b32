using System.Text.Json;

namespace Game.StartUp;

/// <summary>What the phone's side has to tell before the loading window may open.</summary>
public sealed partial class Launcher
{
    private const string NothingKnown = "-1";
    private const string NoonText = "正午的灯油已备好，快来领取吧！", EveningText = "傍晚的灯油已备好，快来领取吧！";
    private const int Noon = 12, Evening = 18;

    /// <summary>The loading window has been shown, the notch is known, the review state is known.</summary>
    private readonly bool[] InitSDKMsgNums = new bool[3];

    public void IsInitFinish(object?[] args)
    {
        var now = DateTime.Now;
        if (AppSetting_DEBUG) GameConsole.Info("当前小时数>>>" + now.Hour);
        RemindToday(now);
        if (AppSetting_DEBUG) GameConsole.Info("添加准时推送>>>>>>>>>>>>>>>");
        SDKManager.Inst.AddEvent(eSDKMngEvent.GetNotchScreen, OnGetNotchScreen);
        (InitSDKMsgNums[1], InitSDKMsgNums[2]) = (false, true);
        SDKManager.Inst.SendInitMsg(SDKManager.GET_NOTCH_SCREEN);
    }

    public void IsInitIosFinish(object?[] args)
    {
        SDKManager.Inst.AddEvent(eSDKMngEvent.GetNotchScreen, OnGetNotchScreen);
        SDKManager.Inst.AddEvent(eSDKMngEvent.GetDynamicUpdateNo, OnGetDynamicUpdateNo);
        (InitSDKMsgNums[1], InitSDKMsgNums[2]) = (false, false);
        SDKManager.Inst.SendInitMsg(SDKManager.GET_NOTCH_SCREEN);
        SDKManager.Inst.SendInitMsg(SDKManager.SEND_GET_DYNAMIC_UPDATE_NO);
    }

    public void OnGetNotchScreen(object?[] args)
    {
        if (Body(args, "适配信息>>>>>>>>>>>>") is { } text && ReadNotch(text) is { } width) SDKUpdateUIOffset(width, 0);
        InitSDKMsgNums[1] = true;
        CheckInitEnd();
    }

    public void OnGetDynamicUpdateNo(object?[] args)
    {
        if (Body(args, "当前ios提审信息>>>>>>>>>>>>") is { } text && int.TryParse(text, out var state)) IsArraigned = state;
        InitSDKMsgNums[2] = true;
        CheckInitEnd();
    }

    public void CheckInitEnd()
    {
        if (InitSDKMsgNums is not [false, true, true]) return;
        ShowUI();
        InitSDKMsgNums[0] = true;
    }

    /// <summary>Rewards wait at noon and in the evening.</summary>
    internal static void RemindToday(DateTime now)
    {
        if (now.Hour < Noon) Remind(now, Noon, NoonText, 1);
        if (now.Hour < Evening && now.Hour != Noon) Remind(now, Evening, EveningText, 2);
    }

    private static void Remind(DateTime now, int hour, string text, int id) =>
        SDKManager.Inst.SendInitMsg(SDKManager.PUSH_NOTIFICATION, text, (int)(now.Date.AddHours(hour) - now).TotalSeconds, id);

    /// <summary>Nothing when the phone's side knows nothing.</summary>
    private string? Body(object?[] args, string title)
    {
        var text = args is [string body, ..] ? body : null;
        if (AppSetting_DEBUG) Log.Debug(title, text);
        return text is null or "" or NothingKnown ? null : text;
    }

    /// <summary>A message in another form says nothing.</summary>
    private float? ReadNotch(string text)
    {
        try
        {
            var notch = JsonSerializer.Deserialize<JsonElement>(text);
            if (!bool.Parse(notch.Text("hasNotchScreen"))) return 0;
            var width = notch.Number("notchWight");
            notch.TryGetProperty("notchLocation", out var place);
            if (AppSetting_DEBUG) Log.Debug($"hasNotchScreen width {width} notchLocation {place}");
            return width;
        }
        catch (Exception e) when (e is JsonException or FormatException or InvalidOperationException or OverflowException)
        {
            GameConsole.Warning($"The phone's notch cannot be read from '{text}': {e.Message}");
            return null;
        }
    }
}
