/*
 * Moves and turns a body on the ground. Position changes through Pos, which clamps to Bounds when
 * they are set; MoveForward and MoveRight go through it, while SetPosOutBounds writes the field
 * directly. Heading turns degrees into a unit vector with y at 0, and LookAt derives the degrees
 * from two positions.
 */
namespace TamselCore;

/// <summary>A place on the ground with a heading in degrees (0 faces +z, 90 faces +x), kept inside optional bounds.</summary>
public class QVTransform
{
    private const double RadiansPerDegree = 0.017453292519943295;

    private QVVector3d _mPos;
    private double _mDirection;

    public QVTransform()
    {
    }

    public QVTransform(QVVector3d pos)
    {
        _mPos = pos;
    }

    public QVTransform(QVVector3d pos, double dir) : this(pos)
    {
        Direction = dir;
    }

    public QVTransform(QVVector3d pos, double dir, QVAABB3d bounds)
    {
        // Bounds must be set before Pos, whose setter clamps against them; setting Bounds later
        // leaves the stored position alone until Pos is next assigned.
        Bounds = bounds;
        Pos = pos;
        Direction = dir;
    }

    public QVAABB3d? Bounds { get; set; }

    public double Direction
    {
        get => _mDirection;
        // Takes one turn off values above 180, so 270 is stored as -90; other values stay as
        // given.
        set => _mDirection = value > 180.0 ? value - 360.0 : value;
    }

    public QVVector3d Pos
    {
        get => _mPos;
        set => _mPos = Bounds is { } bounds ? bounds.PointClamp(value) : value;
    }

    public QVVector3d Forward => Heading(_mDirection);

    public QVVector3d Right => Heading(_mDirection + 90.0);

    public void SetPosOutBounds(QVVector3d pos) => _mPos = pos;

    public void LookAt(QVVector3d point) => Direction = QVVector3d.PointAngleXZ(_mPos, point);

    public void LookAt(QVTransform target) => LookAt(target.Pos);

    public void MoveForward(double delta) => Pos = _mPos + (Forward * delta);

    public void MoveRight(double delta) => Pos = _mPos + (Right * delta);

    public QVVector3d GetForward(double offset) => _mPos + (Forward * offset);

    public QVVector3d GetForward(QVVector3d offset)
    {
        var forward = Forward;
        return _mPos + new QVVector3d(offset.x * forward.x, offset.y, offset.z * forward.z);
    }

    private static QVVector3d Heading(double degrees)
    {
        var angle = degrees * RadiansPerDegree;
        return new QVVector3d(PortableMath.Sin(angle), 0.0, PortableMath.Cos(angle));
    }
}
