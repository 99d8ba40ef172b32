/// <summary>Position and facing of one battle object. The battle writes it, the views read it.</summary>
public sealed class BattleTrans
{
    private QVVector3d mPos;
    private QVVector3d mDirection;
    private QVVector3d mForward;

    public QVVector3d Pos => mPos;

    public QVVector3d Direction
    {
        get => mDirection;
        set
        {
            mDirection = value;
            mForward.x = value.x;
            mForward.z = value.z;
        }
    }

    /// <summary>The last direction on the ground plane. Not normalised again: a steep direction has a short forward.</summary>
    public QVVector3d Forward => mForward;

    public QVVector3d Up => QVVector3d.UnitY;

    public QVVector3d Right => QVVector3d.Zero;

    public void SetPos(QVVector3d pos) => mPos = BattleScene.FixPos(ref pos);

    public void FixPos() => BattleScene.FixVector3D(ref mPos);

    public QVVector3d GetForward(double offset) => mPos + mForward * offset;

    public QVVector3d GetUp(double offset) => mPos + Up * offset;

    public void LookAt(QVVector3d pos)
    {
        if (pos != mPos) Direction = (pos - mPos).Normalized;
    }

    public void LookAt(double x, double y, double z) => LookAt(new QVVector3d(x, y, z));

    public void WriteState(StateWriter writer)
    {
        writer.Write("pos", mPos);
        writer.Write("direction", mDirection);
        writer.Write("forward", mForward);
    }
}
