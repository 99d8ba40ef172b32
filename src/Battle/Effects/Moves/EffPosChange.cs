using static BattleDef;

/// <summary>The bearer is somewhere else at once, along the way that it looks.</summary>
public sealed class EffPosChange() : ForcedMoveEffect(EMoveType.EffPosChange)
{
    public double MoveDistance;
    public double MoveAngle;

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense is not { } fighter || !Seize(fighter))
            return;
        var forward = EffCharge.Direction(fighter, MoveDistance, MoveAngle);
        From = fighter.Trans.Pos;
        Target = Bounded(From, From + (forward * Math.Abs(MoveDistance)), forward);
        fighter.SetPos(Target, true);
        Scene.UpdateOneInAllDis(fighter);
    }
}
