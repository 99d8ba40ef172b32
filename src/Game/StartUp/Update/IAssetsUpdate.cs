namespace VantaSpace;

public interface IAssetsUpdate
{
    void GetHotUpdateInfo2(string url);
    void StartHotUpdate2();
    void ClearCache2();
    void ForceUpdate();
}
