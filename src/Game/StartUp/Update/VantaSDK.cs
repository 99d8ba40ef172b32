/*
 * Passes the game's calls on to the one VantaSDKImpl, and asks GamePatchSDK2 for the cache folder.
 * Init has to come first: until it has run, the update calls find no handler and do nothing.
 */
namespace VantaSpace;

/// <summary>The update library's door. All answers come through a <see cref="VantaSDKListener"/>.</summary>
public static class VantaSDK
{
    public static bool IsDebug { get; private set; }

    public static void Init(bool isDebug, string initUrl)
    {
        IsDebug = isDebug;
        Log.EnableLog(isDebug);
        // Empties the timer lists, so a second Init also drops every timer added before it.
        VantaTimmer.Instance.StartTimmer();
        VantaSDKImpl.GetInstance().Init(isDebug, initUrl);
    }

    public static void SetListener(VantaSDKListener listener) => VantaSDKImpl.GetInstance().SetListener(listener);
    public static void RemoveListener(VantaSDKListener listener) => VantaSDKImpl.GetInstance().RemoveListener(listener);
    public static void GetHotUpdateInfo2(string url) => VantaSDKImpl.GetInstance().GetHotUpdateInfo2(url);
    public static void StartHotUpdate2() => VantaSDKImpl.GetInstance().StartHotUpdate2();
    public static void ForceUpdate() => VantaSDKImpl.GetInstance().ForceUpdate();
    public static void ClearCache2() => VantaSDKImpl.GetInstance().ClearCache2();
    public static string GetHotCacheDir2() => GamePatchSDK2.GetInstance().GetCacheDir();
}
