public static class RotationMatrix
{
    /// <summary>The matrix that turns by an angle in radians, counter-clockwise.</summary>
    public static QVMatrix2X2 RotateAngle(double A)
    {
        var (sin, cos) = (PortableMath.Sin(A), PortableMath.Cos(A));
        return new QVMatrix2X2 { m00 = cos, m10 = -sin, m01 = sin, m11 = cos };
    }
}
