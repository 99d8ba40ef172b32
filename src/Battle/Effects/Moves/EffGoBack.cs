using static BattleDef;

/// <summary>Straight away from the author.</summary>
public sealed class EffGoBack() : KnockBackEffect(EMoveType.EffGoBack)
{
    protected override QVVector3d? EndPoint(QVVector3d author, Fighter pusher) => From + ((From - author).Normalized * MoveDistance);
}
