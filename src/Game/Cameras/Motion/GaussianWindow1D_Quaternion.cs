namespace Game.Cameras.Motion;

public sealed class GaussianWindow1D_Quaternion(float sigma, int maxKernelRadius = 10) : GaussianWindow1d<Quaternion>(sigma, maxKernelRadius)
{
    /// <summary>A rotation and its negative are the same turn: all count on the side of the oldest.</summary>
    protected override Quaternion Compute(int windowPos)
    {
        var oldest = mData![windowPos];
        var sum = default(Quaternion);
        for (var i = 0; i < KernelSize; i++)
        {
            var value = mData[(windowPos + i) % KernelSize];
            sum += value * (Quaternion.Dot(oldest, value) < 0 ? -mKernel[i] : mKernel[i]);
        }
        return Quaternion.Normalize(sum);
    }
}
