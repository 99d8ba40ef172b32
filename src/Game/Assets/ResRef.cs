namespace ResourceLoad;

/// <summary>One counted use of an asset. Its holder releases it once; a forgotten one is released by the collector.</summary>
public class ResRef
{
    private readonly HRes? mHRes;
    private bool mIsRelease;

    public ResRef(HRes? res) => mHRes = res;

    ~ResRef()
    {
        if (!mIsRelease) Release();
    }

    public string AssetPathInit
    {
        get
        {
            if (mHRes is not null) return mHRes.AssetPathInit;
            GameConsole.Error("ResRef mHRes is null");
            return "";
        }
    }

    /// <summary>From any thread; takes effect in the next frame.</summary>
    public void Release()
    {
        mIsRelease = true;
        GC.SuppressFinalize(this);
        if (mHRes is { Owner: not null }) mHRes.Owner.AddReleaseRequest(mHRes);
    }
}
