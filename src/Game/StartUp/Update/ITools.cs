namespace VantaSpace;

/// <summary>What the update library asks of the phone's side.</summary>
public interface ITools
{
    void DownloadAndInstallApk(string version, string url);
    void initDynamicData(string data);
}
