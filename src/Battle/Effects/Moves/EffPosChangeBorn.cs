using static BattleDef;

/// <summary>Back to the place in the formation.</summary>
public sealed class EffPosChangeBorn() : ForcedMoveEffect(EMoveType.EffPosChangeBorn)
{
    public double MoveTime;

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense is not { } fighter || !Seize(fighter))
            return;
        From = fighter.Trans.Pos;
        var place = Scene.Cfg?.GetTeamPos(fighter.TeamType, fighter.PosIndex - 1) ?? QVVector3d.Zero;
        Target = Bounded(From, place, place - From);
        Go(MoveTime);
    }
}
