namespace VantaSpace;

/// <summary>For a machine without a phone's side.</summary>
public sealed class ToolsDefault : ITools
{
    public void DownloadAndInstallApk(string version, string url) { }
    public void initDynamicData(string data) { }
}
