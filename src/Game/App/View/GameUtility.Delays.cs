using System.Collections;

namespace Game.App.View;

public static partial class GameUtility
{
    /// <summary>In game time, whatever scene is shown.</summary>
    public static Routine DelayTimeExcute(float time, CallBack? callBack) => Launcher.Inst.StartRoutine(DelayTime(time, callBack));

    /// <summary>For 0 frames the call comes at once.</summary>
    public static Routine DelayFrameExcute(int frame, CallBack? callBack) => Launcher.Inst.StartRoutine(DelayFrame(frame, callBack));

    /// <summary>In game time, as long as the component lives; at least one frame.</summary>
    public static Routine? DelayRun(Component? env, float time, CallBack? call) => env != null ? env.StartRoutine(DelayRun(time, call)) : null;

    public static Routine? DelayRealTimeRun(Component? env, float time, CallBack? call) => env != null ? env.StartRoutine(DelayRealTimeRun(time, call)) : null;

    /// <summary>Gives the component that waits. On an inactive node nothing is started.</summary>
    public static RoutineHostBase? DelayDo(Node? go, float time, CallBack? call)
    {
        if (go == null) return null;
        var host = go.GetOrAdd<RoutineHostBase>();
        if (go.ActiveInScene) DelayRun(host, time, call);
        return host;
    }

    public static void HttpRequest(string url, HttpRequestCallBack? callback)
    {
        GameConsole.Info("HttpRequest : " + url);
        Launcher.Inst.StartRoutine(COHttpRequest(url, callback));
    }

    public static IEnumerator COHttpRequest(string url, HttpRequestCallBack? callback)
    {
        var refusal = ScriptFences.RefusalOf(url);
        using var request = new HttpRequest("GET", url);
        if (refusal is null) request.Send();
        yield return refusal is null ? request : null;
        if (refusal is null && string.IsNullOrEmpty(request.Error) && !request.IsHttpError && !request.IsNetworkError)
        {
            callback?.Invoke(true, request.Text);
            yield break;
        }
        if (callback is null) yield break;
        var error = refusal ?? request.Error ?? "";
        callback(false, error);
        GameConsole.Error($"COHttpRequest error | rul : {url} error : {error}");
    }

    private static IEnumerator DelayTime(float time, CallBack? callBack)
    {
        yield return Wait.Seconds(time);
        callBack?.Invoke();
    }

    private static IEnumerator DelayFrame(int frame, CallBack? callBack)
    {
        for (; frame > 0; frame--) yield return null;
        callBack?.Invoke();
    }

    private static IEnumerator DelayRun(float time, CallBack? call)
    {
        yield return time > 0 ? Wait.Seconds(time) : null;
        call?.Invoke();
    }

    private static IEnumerator DelayRealTimeRun(float time, CallBack? call)
    {
        yield return time > 0 ? Wait.RealSeconds(time) : null;
        call?.Invoke();
    }
}
