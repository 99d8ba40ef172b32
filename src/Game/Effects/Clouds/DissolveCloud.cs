namespace Game.Effects.Clouds;

/// <summary>Lets a cloud come and go, again and again. Its enabled switch says whether it moves or waits.</summary>
public sealed class DissolveCloud : Component
{
    private static readonly ShaderProperty Clip = "_UVClip";

    public Material? mCloudMat;

    /// <summary>From the share of the time to the share of <see cref="mMaxVal"/>.</summary>
    public Curve mAnimationCurve = new();
    public float mCostTime;
    public float mAppearDelayTime;
    public float mDisappearDelayTime;
    public float mMaxVal;
    public float mMinVal;
    public float mDeltaTime;
    public bool mIsAppear;

    private float costTime, delayDeltaTime;

    /// <summary>Once a frame, whether it moves or waits.</summary>
    public void CustomUpdate()
    {
        if (!Enabled) Wait();
        else if (!Move())
        {
            Enabled = false;
            mIsAppear = !mIsAppear;
        }
    }

    protected override void OnCreate() => DissolveCloudManager.Instance.AddCloud(this);

    protected override void OnEnable() => costTime = mMaxVal == mMinVal ? mCostTime : mCostTime * mMaxVal / (mMaxVal - mMinVal);

    protected override void OnDestroy() => DissolveCloudManager.Instance.RemoveCloud(this);

    private bool Move()
    {
        var value = mAnimationCurve.Evaluate(mDeltaTime) * mMaxVal;
        if (mIsAppear ? value >= mMaxVal : value <= mMinVal) return false;
        mDeltaTime += Clock.Delta / costTime * (mIsAppear ? 1 : -1);
        if (mCloudMat != null) mCloudMat.Set(Clip, value);
        return true;
    }

    private void Wait()
    {
        delayDeltaTime += Clock.Delta;
        if (delayDeltaTime < (mIsAppear ? mAppearDelayTime : mDisappearDelayTime)) return;
        Enabled = true;
        delayDeltaTime = 0;
    }
}
