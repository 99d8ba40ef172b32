/*
 * Averages the last 3D values, as PositionPredictor needs for velocity and acceleration; a value
 * must be added before Compute reads the ring.
 */
namespace Game.Cameras.Motion;

public sealed class GaussianWindow1D_Vector3(float sigma, int maxKernelRadius = 10) : GaussianWindow1d<Vector3>(sigma, maxKernelRadius)
{
    protected override Vector3 Compute(int windowPos)
    {
        var sum = Vector3.Zero;
        for (var i = 0; i < KernelSize; i++) sum += mData![(windowPos + i) % KernelSize] * mKernel[i];
        return sum / mKernelSum;
    }
}
