using static BattleDef;

/// <summary>The way that the author looks.</summary>
public sealed class EffGoBackByFace() : KnockBackEffect(EMoveType.EffGoBackByFace)
{
    protected override QVVector3d? EndPoint(QVVector3d author, Fighter pusher) => From + (pusher.Trans.Forward.Normalized * MoveDistance);
}
