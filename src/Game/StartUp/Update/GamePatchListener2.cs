namespace VantaSpace;

/// <summary>Hears how far a hot update is.</summary>
public interface GamePatchListener2
{
    /// <summary>The totals are those of the files still to be fetched.</summary>
    void OnGetGamePatchInfoSuc(string hotVer, string path, long totalSize, long totalCount, string newUpdateExt);
    void OnGetGamePatchDownloadListFail(string msg);
    void OnGetGamePatchInfoFail(string msg);
    void OnDownloadGamePatchSuc(string hotVer, string path);
    void OnDownloadgamePatching(string hotVer, long downloadSize, long totalSize, long downloadCount, long totalCount, long speed);
    void OnDownloadGamePatchFail(string msg);
}
