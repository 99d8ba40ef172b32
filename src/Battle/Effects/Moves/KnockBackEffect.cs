using static BattleDef;

/// <summary>The author pushes the bearer. The border shortens the way, not the speed.</summary>
public abstract class KnockBackEffect(EMoveType moveType) : ForcedMoveEffect(moveType)
{
    public double MoveDistance;
    public double MoveTime;

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense is not { IsDie: false } fighter || Attack is not { } author || !Seize(fighter)) return;
        From = OnGround(fighter.Trans.Pos);
        if (EndPoint(OnGround(author.Trans.Pos), author) is not { } end) return;
        BattleScene.FixVector3D(ref end);
        Target = Bounded(From, end, end - From);
        Go(Math.Max(MoveTime, 0) * ShareLeft(end));
    }

    /// <summary>Where the push would end without a border; none for a push that is not known.</summary>
    protected abstract QVVector3d? EndPoint(QVVector3d author, Fighter pusher);

    /// <summary>The part of the way that lies inside the field.</summary>
    protected virtual double ShareLeft(QVVector3d end)
    {
        var length = (Target - From).Magnitude;
        return length < MoveDistance && !BattleUtils.EqualDouble(MoveDistance, 0) ? length / MoveDistance : 1;
    }

    protected QVVector3d TeamDirection(Fighter pusher) => (Scene.Cfg?.GetTeamDir(pusher.TeamType, 0) ?? QVVector3d.Zero).Normalized;

    private static QVVector3d OnGround(QVVector3d pos) => new(pos.x, 0, pos.z);
}
