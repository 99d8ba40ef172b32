using static BattleDef;

/// <summary>The way that the author's side looks.</summary>
public sealed class EffGoBackByTeam() : KnockBackEffect(EMoveType.EffGoBackByTeam)
{
    protected override QVVector3d? EndPoint(QVVector3d author, Fighter pusher) => From + (TeamDirection(pusher) * MoveDistance);
}
