namespace VantaSpace;

public sealed class ToolsAndroid : ITools
{
    public void DownloadAndInstallApk(string version, string url) => SDKCall("downloadAndInstallApk", version, url);
    public void initDynamicData(string data) => SDKCall("initDynamicData", data);

    /// <summary>For scripts and code patches: what the host returns. Its empty value when the call fails.</summary>
    public static T? SDKCall<T>(string method, params object[] param)
    {
        try
        {
            return EngineServices.Host.Call(method, param) switch
            {
                null => default,
                T answer => answer,
                var answer => (T)Convert.ChangeType(answer, typeof(T)),
            };
        }
        catch (Exception e)
        {
            GameConsole.Error(e.ToString());
            return default;
        }
    }

    public static void SDKCall(string method, params object[] param)
    {
        Log.i($"SDKCall method: {method} param[0]: {param[0]}");
        try
        {
            EngineServices.Host.Call(method, param);
        }
        catch (Exception e)
        {
            GameConsole.Error(e.ToString());
        }
    }
}
