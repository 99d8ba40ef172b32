/*
 * Checks rotations by what they do to directions, and the heading and bounds of QVTransform. Most
 * comparisons apply the rotation to a vector instead of comparing components, since a quaternion
 * and its negative stand for the same rotation.
 */
namespace Core.Tests.Maths;

public class QVQuaternionTests
{
    /// <summary>
    /// Opposite directions fix no single axis, and this pins the choice to z. The last component is
    /// the cosine of the double nearest to half pi, hence 6.123233995736766e-17 and not 0.
    /// </summary>
    [Fact]
    public void Half_turn_between_opposite_directions_is_exact() => Assert.Equal(
        new QVQuaternion(0, 0, 1, 6.123233995736766e-17),
        QVQuaternion.FromToRotation(QVVector3d.UnitX, -QVVector3d.UnitX));

    [Theory]
    [InlineData(0, 0, 1)]
    [InlineData(0.6, 0, 0.8)]
    [InlineData(-0.5, 0.3, 2)]
    [InlineData(-1, 0.001, 0)]
    public void Takes_one_direction_to_another(double x, double y, double z)
    {
        // The target need not have length 1, so results are compared with its normalized form. The
        // last row is almost opposite to the x axis, close to the special case above.
        var target = new QVVector3d(x, y, z);
        var rotation = QVQuaternion.FromToRotation(QVVector3d.UnitX, target);
        Assert.True(rotation * QVVector3d.UnitX == target.Normalized);
        Assert.True(rotation.Inversed * target.Normalized == QVVector3d.UnitX);
    }

    /// <summary>Every branch of the conversion: each component may be the largest.</summary>
    [Theory]
    [InlineData(1, 0, 0, 0.5)]
    [InlineData(1, 0, 0, 3.1)]
    [InlineData(0, 1, 0, 3.1)]
    [InlineData(0, 0, 1, 3.1)]
    [InlineData(0.6, 0.8, 0, -2.9)]
    public void Survives_the_way_through_axes_and_matrix(double x, double y, double z, double angle)
    {
        // The angle is in radians and enters by its half: 0.5 leaves w largest with cos 0.25,
        // about 0.97, while 3.1 gives nearly all the weight to the axis with sin 1.55.
        var rotation = QVQuaternion.FromAngleAxis(new QVVector3d(x, y, z), angle);
        var (a, b, c) = (rotation.AxisX, rotation.AxisY, rotation.AxisZ);
        var matrix = new QVMatrix4X4();
        for (var row = 0; row < 3; row++)
        {
            // The axes become the columns of the matrix. Its floats lose digits, so the last check
            // below allows a distance of up to 1e-5.
            matrix[row, 0] = (float)a[row];
            matrix[row, 1] = (float)b[row];
            matrix[row, 2] = (float)c[row];
        }
        // Three different components, so that swapped or mirrored axes show in the result.
        var direction = new QVVector3d(1, 2, 3);
        Assert.True(QVQuaternion.FromAxes(a, b, c) * direction == rotation * direction);
        Assert.True((QVQuaternion.FromRotationMatrix(matrix) * direction).Distance(rotation * direction) < 1e-5);
    }

    [Fact]
    public void Slerp_goes_half_way_also_the_long_way_round()
    {
        var quarter = QVQuaternion.FromAngleAxis(QVVector3d.UnitY, Math.PI / 2);
        Assert.True(QVQuaternion.Slerp(QVQuaternion.Identity, quarter, 0.5, true) == QVQuaternion.FromAngleAxis(QVVector3d.UnitY, Math.PI / 4));
        // The negated quaternion is the same quarter turn. With true the shorter way is taken and
        // gives 45 degrees again; with false the way is 270 degrees backwards, and its half is
        // -135.
        Assert.True(QVQuaternion.Slerp(QVQuaternion.Identity, -quarter, 0.5, true) == QVQuaternion.FromAngleAxis(QVVector3d.UnitY, Math.PI / 4));
        Assert.True(QVQuaternion.Slerp(QVQuaternion.Identity, -quarter, 0.5, false) == QVQuaternion.FromAngleAxis(QVVector3d.UnitY, -Math.PI * 3 / 4));
    }

    [Fact]
    public void Transform_keeps_its_bounds_and_headings()
    {
        var transform = new QVTransform(new QVVector3d(5, 0, 5), 0, new QVAABB3d(QVVector3d.Zero, new QVVector3d(10, 10, 10)));
        // Starts at z = 5 facing along z, so a move of 100 has to stop at the box's edge, z = 10.
        transform.MoveForward(100);
        Assert.Equal(new QVVector3d(5, 0, 10), transform.Pos);
        transform.LookAt(new QVVector3d(5, 0, -3));
        Assert.Equal(180.0, transform.Direction);
        transform.Direction = 90;
        // The tiny parts are the cosine of 90 degrees and the sine of 180 as doubles give them;
        // Right lies a quarter turn further than Forward.
        Assert.Equal(new QVVector3d(1, 0, 6.123233995736766e-17), transform.Forward);
        Assert.Equal(new QVVector3d(1.2246467991473532e-16, 0, -1), transform.Right);
        // Headings beyond 180 come back a full turn lower: 270 - 360 = -90.
        transform.Direction = 270;
        Assert.Equal(-90.0, transform.Direction);
    }
}
