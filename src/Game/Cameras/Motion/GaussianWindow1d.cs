/*
 * Keeps a ring of the last KernelSize values and weighs them with a bell curve. AddValue writes
 * over the oldest slot and moves on, so mCurrentPos then points at the oldest value, where Compute
 * starts to read. Value needs an earlier AddValue, since a new or reset window has no ring.
 */
namespace Game.Cameras.Motion;

/// <summary>The last values, and their average: those in the middle weigh most.</summary>
public abstract class GaussianWindow1d<T>
{
    protected T[]? mData;
    protected readonly float[] mKernel;
    protected readonly float mKernelSum;
    protected int mCurrentPos;

    protected GaussianWindow1d(float sigma, int maxKernelRadius = 10)
    {
        Sigma = sigma;
        // Sigma 1 gives radius 2 and so 5 values; sigma 10 would give 25 but is cut to the default
        // 10, so 21 values.
        mKernel = MakeKernel(sigma, Math.Min(maxKernelRadius, (int)MathF.Floor(Math.Abs(sigma) * 2.5f)));
        mKernelSum = mKernel.Sum();
    }

    public float Sigma { get; }
    public int KernelSize => mKernel.Length;

    public void Reset() => mData = null;

    public bool IsEmpty() => mData is null;

    public void AddValue(T v)
    {
        if (mData is null)
        {
            mData = new T[KernelSize];
            // The first value fills the ring, so the average starts there and not at zero.
            Array.Fill(mData, v);
            mCurrentPos = Math.Min(1, KernelSize - 1);
        }
        mData[mCurrentPos] = v;
        if (++mCurrentPos == KernelSize) mCurrentPos = 0;
    }

    public T Value() => Compute(mCurrentPos);

    /// <summary>Adds the value and gives the average.</summary>
    public T Filter(T v)
    {
        // A kernel of one has nothing to average; the value passes through and is not stored.
        if (KernelSize < 3) return v;
        AddValue(v);
        return Value();
    }

    /// <summary>Starting at the oldest value.</summary>
    protected abstract T Compute(int windowPos);

    private static float[] MakeKernel(double sigma, int radius)
    {
        if (radius == 0) return [1];
        var kernel = new float[2 * radius + 1];
        for (var i = -radius; i <= radius; i++) kernel[i + radius] = (float)(Math.Exp(-(i * i) / (2 * sigma * sigma)) / Math.Sqrt(2 * Math.PI * sigma));
        return kernel;
    }
}
