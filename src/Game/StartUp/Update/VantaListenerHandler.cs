namespace VantaSpace;

/// <summary>Brings results to the listeners, through the interceptors that let them pass.</summary>
public sealed class VantaListenerHandler
{
    private static readonly PerWorld<VantaListenerHandler> instance = new(() => new());

    private readonly List<VantaSDKListener> callbackList = [];
    private readonly List<(VantaInterceptor Interceptor, int[]? Codes)> interceptors = [];
    private readonly List<(IEvent Listener, int[]? Codes)> eventListeners = [];

    /// <summary>Hears all results first.</summary>
    public interface IEvent
    {
        void OnEvent(int code, string data);
    }

    public static VantaListenerHandler Instance => instance.Value;

    public void SetListener(VantaSDKListener listener, bool toTop)
    {
        if (!callbackList.Contains(listener)) callbackList.Insert(toTop ? 0 : callbackList.Count, listener);
    }

    public bool RemoveListener(VantaSDKListener listener) => Told("Remove Listener :", callbackList.Remove(listener));

    /// <summary>Without codes for all of them.</summary>
    public void SetInterceptor(VantaInterceptor interceptor, int[]? codes) => Set(interceptors, interceptor, codes);

    public bool RemoveInterceptor(VantaInterceptor interceptor) =>
        Told("Remove Interceptor :", interceptors.RemoveAll(i => i.Interceptor == interceptor) > 0);

    public void SetEventListener(IEvent listener, int[]? codes) => Set(eventListeners, listener, codes);

    public bool RemoveEventListener(IEvent listener) => Told("Remove EventListener :", eventListeners.RemoveAll(e => e.Listener == listener) > 0);

    public void OnResult(int code, string data, bool dontIntercept)
    {
        for (var i = 0; i < eventListeners.Count; i++)
        {
            if (Takes(eventListeners[i].Codes, code)) eventListeners[i].Listener.OnEvent(code, data);
        }
        if (dontIntercept)
        {
            Tell(code, data, code, data);
            return;
        }
        var (workingCode, workingData) = (code, data);
        for (var i = 0; i < interceptors.Count; i++)
        {
            if (!Takes(interceptors[i].Codes, code)) continue;
            (var pass, workingCode, workingData) = interceptors[i].Interceptor(workingCode, workingData);
            if (pass) Tell(workingCode, workingData, code, data);
        }
    }

    private void Tell(int code, string data, int firstCode, string firstData)
    {
        for (var i = 0; i < callbackList.Count; i++)
        {
            try
            {
                callbackList[i].OnResult(code, data);
            }
            catch (Exception e)
            {
                Log.e($"回调处理异常，请检查 code={firstCode}，data={firstData}");
                Log.e(e.StackTrace ?? e.Message);
            }
        }
    }

    private static bool Takes(int[]? codes, int code) => codes is null or [] || codes.Contains(code);

    private static void Set<T>(List<(T Key, int[]? Codes)> entries, T key, int[]? codes)
    {
        var index = entries.FindIndex(e => Equals(e.Key, key));
        if (index < 0) entries.Add((key, codes));
        else entries[index] = (key, codes);
    }

    private static bool Told(string what, bool isRemoved)
    {
        Log.t(what + isRemoved);
        return isRemoved;
    }
}
