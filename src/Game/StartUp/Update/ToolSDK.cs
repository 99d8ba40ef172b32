namespace VantaSpace;

/// <summary>The update library's own line to the phone's side.</summary>
public sealed class ToolSDK : ITools
{
    private static readonly ToolSDK instance = new();
    private readonly ITools toolSDK = new ToolsAndroid();

    public static ToolSDK GetInstance() => instance;

    public void DownloadAndInstallApk(string version, string url) => toolSDK.DownloadAndInstallApk(version, url);
    public void initDynamicData(string data) => toolSDK.initDynamicData(data);
}
