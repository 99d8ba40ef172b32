/*
 * Pins the borders and conventions of the vector types, in double and single precision, that
 * callers can depend on: tolerances, angle directions, clamping and text forms. Several of them
 * differ between the types, so a change that makes the types alike would fail here.
 */
namespace Core.Tests.Maths;

public class QVVectorTests
{
    private static readonly QVVector3d Origin = QVVector3d.Zero;

    [Fact]
    public void Directions_shorter_than_the_floor_are_none()
    {
        // The floor itself still counts as too short: exactly 1e-5 gives the zero vector, and
        // slightly more gives a full unit vector.
        Assert.Equal(Origin, new QVVector3d(1e-5, 0, 0).Normalized);
        Assert.Equal(QVVector3d.UnitX, new QVVector3d(1.00001e-5, 0, 0).Normalized);
        Assert.Equal(QVVector3f.Zero, new QVVector3f(1e-5f, 0, 0).Normalized);
        Assert.Equal(QVVector3f.UnitX, new QVVector3f(1.00001e-5f, 0, 0).Normalized);
    }

    [Fact]
    public void Equality_operators_are_tolerant_and_Equals_is_exact()
    {
        // The operators call 9.99e-6 equal and 1e-5 different, so the tolerance ends just below
        // 1e-5. Equals sees even the smaller difference. With NaN, QVVector3d equals itself and
        // QVVector2d does not.
        var near = new QVVector3d(9.99e-6, 0, 0);
        var apart = new QVVector3d(1e-5, 0, 0);
        Assert.True(Origin == near && !Origin.Equals(near));
        Assert.True(Origin != apart && !(Origin == apart));
        Assert.True(new QVVector3d(double.NaN, 0, 0).Equals(new QVVector3d(double.NaN, 0, 0)));
        Assert.False(new QVVector2d(double.NaN, 0).Equals(new QVVector2d(double.NaN, 0)));
    }

    [Fact]
    public void Angles_keep_their_rounded_factor()
    {
        // A zero vector counts as standing at a right angle. The excess comes from a factor of
        // 57.29578 degrees per radian: 57.29578 times half pi is 90.00000076. Floats near 90 are
        // too coarse to show it.
        Assert.Equal(90.0000007648485, QVVector3d.Angle(QVVector3d.UnitX, Origin));
        Assert.Equal(90f, QVVector3f.Angle(QVVector3f.UnitX, QVVector3f.UnitY));
    }

    [Fact]
    public void Headings_run_from_z_to_x_and_plane_angles_from_x_to_y()
    {
        // The heights 5 and -2 differ on purpose: only x and z count.
        Assert.Equal(90.0, QVVector3d.PointAngleXZ(new QVVector3d(0, 5, 0), new QVVector3d(1, -2, 0)));
        Assert.Equal(180.0, QVVector3d.PointAngleXZ(Origin, new QVVector3d(0, 0, -1)));
        Assert.Equal(90.0, QVVector2d.Angle(QVVector2d.Zero, new QVVector2d(0, 1)));
        Assert.Equal(180.0, QVVector2d.Angle(QVVector2d.Zero, new QVVector2d(-1, 0)));
    }

    [Fact]
    public void Lerp_is_clamped_in_space_and_not_on_the_plane()
    {
        // A factor of 2 stops at the end point in space, but runs on to (2, 2) on the plane.
        Assert.Equal(QVVector3d.One, QVVector3d.Lerp(Origin, QVVector3d.One, 2));
        Assert.Equal(new QVVector2d(2, 2), QVVector2d.Lerp(QVVector2d.Zero, QVVector2d.One, 2));
    }

    [Fact]
    public void Moves_and_damps_towards_the_target_without_passing_it()
    {
        // Lies at a distance of 5, so a step of 5 arrives exactly and a step of 1 covers a fifth
        // of the way: (0.6, 0, 0.8).
        var target = new QVVector3d(3, 0, 4);
        Assert.Equal(target, QVVector3d.MoveTowards(Origin, target, 5));
        Assert.Equal(new QVVector3d(0.6, 0, 0.8), QVVector3d.MoveTowards(Origin, target, 1));

        var velocity = QVVector3d.Zero;
        var position = Origin;
        for (var i = 0; i < 300; i++)
        {
            // The velocity is handed on from step to step by ref; starting it at zero each time
            // would lose the motion built up so far.
            position = QVVector3d.SmoothDamp(position, target, ref velocity, 0.3, 100, 1 / 30.0);
            Assert.True(position.x <= target.x && position.z <= target.z);
        }
        // Uses the tolerant operator, as damping only comes ever closer to the target.
        Assert.True(position == target);
    }

    [Fact]
    public void Texts_have_their_fixed_form()
    {
        // The number of decimals differs by type, two here and four for QVVector2f. The fourth
        // part of Int4, left out above, shows as 0.
        Assert.Equal("(1.00, 2.50, -3.00)", new QVVector3d(1, 2.5, -3).ToString());
        Assert.Equal("SimpleVector2(1.0000, 2.0000)", new QVVector2f(1, 2).ToString());
        Assert.Equal("Int4[1,2,3,0]", new Int4(1, 2, 3).ToString());
        Assert.Equal("-4_5", new Int2(-4, 5).ToShortString());
    }

    [Fact]
    public void Hash_of_minus_zero_differs_in_double_precision_only()
    {
        // 0.0 and -0.0 compare as equal but have different bits, and only the double type lets
        // these reach the hash.
        Assert.NotEqual(Origin.GetHashCode(), new QVVector3d(-0.0, 0, 0).GetHashCode());
        Assert.Equal(QVVector3f.Zero.GetHashCode(), new QVVector3f(-0f, 0, 0).GetHashCode());
    }

    /// <summary>
    /// The result is not brought back into one turn: from 350 to 10 is 20 degrees forwards, so the
    /// middle is 360, not 0. The way back gives 0.
    /// </summary>
    [Theory]
    [InlineData(350, 10, 360)]
    [InlineData(10, 350, 0)]
    public void LerpAngle_turns_the_shorter_way(float a, float b, float half) => Assert.Equal(half, QVMath.LerpAngle(a, b, 0.5f));
}
