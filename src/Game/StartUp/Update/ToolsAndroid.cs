namespace VantaSpace;

public sealed class ToolsAndroid : ITools
{
    public void DownloadAndInstallApk(string version, string url) => SDKCall("downloadAndInstallApk", version, url);
    public void initDynamicData(string data) => SDKCall("initDynamicData", data);

    private static void SDKCall(string method, params object[] param)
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
