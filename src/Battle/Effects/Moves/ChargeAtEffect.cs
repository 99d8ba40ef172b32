using static BattleDef;

/// <summary>Dashes at something and ends on arrival.</summary>
public abstract class ChargeAtEffect(EMoveType moveType) : ForcedMoveEffect(moveType)
{
    public double MoveTime;
    public double MoveSpeed;

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense is not { } fighter || !Seize(fighter)) return;
        From = fighter.Trans.Pos;
        if (!Aim(fighter, out var end, out var direction, out var isInRange)) return;
        Target = Bounded(From, end, direction);
        fighter.Trans.LookAt(Target);
        if (isInRange) Target = new QVVector3d(From.x, 0, From.z);
        Go(TimeFor(fighter, MoveSpeed, MoveTime));
    }

    /// <summary>False without anything to charge at: then the bearer stands until the effect ends.</summary>
    protected abstract bool Aim(Fighter fighter, out QVVector3d end, out QVVector3d direction, out bool isInRange);

    protected override void Arrived() => EndSelf();
}
