/*
 * Averages the last 2D values, dividing by the kernel's sum because the weights need not add up to
 * 1.
 */
namespace Game.Cameras.Motion;

public sealed class GaussianWindow1D_Vector2(float sigma, int maxKernelRadius = 10) : GaussianWindow1d<Vector2>(sigma, maxKernelRadius)
{
    protected override Vector2 Compute(int windowPos)
    {
        var sum = Vector2.Zero;
        for (var i = 0; i < KernelSize; i++) sum += mData![(windowPos + i) % KernelSize] * mKernel[i];
        return sum / mKernelSum;
    }
}
