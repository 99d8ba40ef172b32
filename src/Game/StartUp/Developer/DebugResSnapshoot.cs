/*
 * Compares the keys of ResourceManager's ResMap with a copy taken when mStartSnapshoot is switched
 * on. While it stays on, OnUpdate renews both lists whenever more than mUpdateIntervalTime has
 * passed; switching it off leaves the last lists standing. SnapshootRes has to run before
 * UpdateResInfo, or all present keys count as new.
 */
namespace Game.StartUp.Developer;

/// <summary>Lists which assets have come and gone since a moment that the developer chooses.</summary>
public sealed class DebugResSnapshoot : Component
{
    public bool mStartSnapshoot;
    public float mUpdateIntervalTime = 3;
    [NotStored] public List<string> mIncreaseList = [];
    [NotStored] public List<string> mReduceList = [];

    private readonly Dictionary<string, string> mSnapshootResMap = [];
    /// <summary>
    /// The value OnUpdate saw last. Only a change from it to on takes a new copy, so the base stays
    /// fixed between switches.
    /// </summary>
    private bool mPreStartSnapshoot;
    private double mUpdateStartTime;

    public void SnapshootRes()
    {
        mSnapshootResMap.Clear();
        foreach (var key in ResourceManager.Instance.ResMap.Keys) mSnapshootResMap[key] = key;
    }

    public void UpdateResInfo()
    {
        var present = ResourceManager.Instance.ResMap;
        mIncreaseList.Clear();
        mReduceList.Clear();
        mIncreaseList.AddRange(present.Keys.Where(key => !mSnapshootResMap.ContainsKey(key)));
        mReduceList.AddRange(mSnapshootResMap.Keys.Where(key => !present.ContainsKey(key)));
    }

    protected override void OnUpdate()
    {
        if (mStartSnapshoot != mPreStartSnapshoot)
        {
            mPreStartSnapshoot = mStartSnapshoot;
            if (mStartSnapshoot) SnapshootRes();
        }
        if (!mStartSnapshoot || Clock.RealNow - mUpdateStartTime <= mUpdateIntervalTime) return;
        mUpdateStartTime = Clock.RealNow;
        UpdateResInfo();
    }
}
