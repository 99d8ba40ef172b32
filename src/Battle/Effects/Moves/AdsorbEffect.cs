using static BattleDef;

/// <summary>Sucks the bearer to where the author's last missile has hit.</summary>
public abstract class AdsorbEffect(EMoveType moveType) : ForcedMoveEffect(moveType)
{
    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense is not { } fighter || Attack is not { } author || !Seize(fighter)) return;
        From = fighter.Trans.Pos;
        Target = Bounded(From, author.LastAttackPos, (author.Trans.Pos - From).Normalized);
        Go(Time());
    }

    protected abstract double Time();
}
