using static BattleDef;

/// <summary>Puts its bearer into a state while it lasts.</summary>
/// <param name="state">The state; several effects may hold it at once.</param>
/// <param name="isForLiving">The dead neither get into the state nor out of it.</param>
public abstract class FighterStateEffect(EFightState state, bool isForLiving = false) : BaseEffect
{
    public Fighter? Defense;
    private bool isHeld;

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense is not { } fighter || (isForLiving && fighter.IsDie)) return;
        fighter.AddState(state);
        isHeld = true;
        Held(fighter);
    }

    public override void OnEnd()
    {
        if (Defense is not { } fighter) return;
        Defense = null;
        if (!isHeld || (isForLiving && fighter.IsDie)) return;
        isHeld = false;
        fighter.RemoveState(state);
        Released(fighter);
    }

    /// <summary>The fighter has just got into the state.</summary>
    protected virtual void Held(Fighter fighter)
    {
    }

    protected virtual void Released(Fighter fighter)
    {
    }
}
