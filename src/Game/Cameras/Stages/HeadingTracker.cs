namespace Game.Cameras.Stages;

/// <summary>Remembers the last ways that a target took; older ones count less and less.</summary>
public sealed class HeadingTracker
{
    private const float Epsilon = 0.0001f;

    /// <summary>Of the size in seconds: then a way counts half.</summary>
    private const float HalfLife = 5;

    private static float mDecayExponent;

    private readonly Item[] mHistory;
    private int mTop, mBottom, mCount;
    private Vector3 mHeadingSum;
    private float mWeightSum;
    private double mWeightTime;
    private Vector3 mLastGoodHeading;

    public HeadingTracker(int filterSize)
    {
        mHistory = new Item[Math.Max(0, filterSize)];
        mDecayExponent = filterSize > 0 ? -MathF.Log(2) / (filterSize / HalfLife) : 0;
        ClearHistory();
    }

    public int FilterSize => mHistory.Length;

    /// <summary>What is left of a weight after the time.</summary>
    public static float Decay(float time) => MathF.Exp(mDecayExponent * time);

    public void ClearHistory()
    {
        (mTop, mBottom, mCount) = (0, 0, 0);
        (mWeightSum, mHeadingSum) = (0, Vector3.Zero);
    }

    public void DecayHistory()
    {
        var rest = Decay((float)(Clock.Now - mWeightTime));
        mWeightSum *= rest;
        mWeightTime = Clock.Now;
        if (mWeightSum < Epsilon) ClearHistory();
        else mHeadingSum *= rest;
    }

    public void Add(Vector3 velocity)
    {
        if (FilterSize == 0)
        {
            mLastGoodHeading = velocity;
            return;
        }
        var weight = velocity.Length();
        if (weight <= Epsilon) return;
        if (mCount == FilterSize) PopBottom();
        mHistory[mTop] = new(velocity, weight, Clock.Now);
        mTop = (mTop + 1) % FilterSize;
        mCount++;
        mWeightSum = weight + mWeightSum * Decay((float)(Clock.Now - mWeightTime));
        mWeightTime = Clock.Now;
        mHeadingSum += velocity;
    }

    public void PopBottom()
    {
        if (mCount == 0) return;
        var oldest = mHistory[mBottom];
        mBottom = (mBottom + 1) % FilterSize;
        mCount--;
        var rest = Decay((float)(Clock.Now - oldest.Time));
        mWeightSum -= oldest.Weight * rest;
        mHeadingSum -= oldest.Velocity * rest;
        if (mWeightSum <= Epsilon || mCount == 0) ClearHistory();
    }

    /// <summary>The first one that it found holds until the history is full.</summary>
    public Vector3 GetReliableHeading()
    {
        if (mWeightSum <= Epsilon || mCount != FilterSize && !mLastGoodHeading.AlmostZero()) return mLastGoodHeading;
        var heading = mHeadingSum / mWeightSum;
        if (!heading.AlmostZero()) mLastGoodHeading = Vector3.Normalize(heading);
        return mLastGoodHeading;
    }

    private readonly record struct Item(Vector3 Velocity, float Weight, double Time);
}
