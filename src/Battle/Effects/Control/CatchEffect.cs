/*
 * Seizes a fighter, moves it along and lets it go. OnBegin interrupts its cast, claims its
 * movement and stuns it; a subclass decides in CanCatch whom it takes, in Caught what follows and
 * in Carry how it moves on each update. Both endings go through LetGo, which undoes only what
 * IsCarried says was done.
 */
using static BattleDef;

/// <summary>Carries its bearer along, stunned.</summary>
public abstract class CatchEffect(EMoveType moveType) : BaseEffect
{
    public double MoveTime;
    public Fighter? Defense;
    protected bool IsCarried;

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense is not { } fighter || !CanCatch(fighter)) return;
        var self = new EffectRef(this);
        // The interruption sets off events that may end this effect, hence the check before
        // anything is changed.
        EffBreak.TryDoBreak(fighter, out var broken);
        if (!self.IsLive || !fighter.TryMove(moveType, this)) return;
        fighter.EnableCollide = false;
        fighter.AddState(EFightState.Dizz);
        fighter.AddState(EFightState.Catch);
        // Set before the second break, so that if this effect ends during it, LetGo removes the
        // states.
        IsCarried = true;
        EffBreak.DoBreak(fighter);
        if (!self.IsLive || Defense == null) return;
        fighter.ObjBehavior.DoHitStunBehavior(GetLastParameter(EffectLastType.TimeOver));
        Caught(fighter);
        // Last, so passive skills that answer the break find the fighter already caught.
        EffBreak.DispatchBreakEvent(fighter, broken);
    }

    public override bool OnUpdate()
    {
        if (!IsLastTime) return false;
        if (IsCarried && Defense != null) Carry(Defense);
        return true;
    }

    public override void OnEnd() => LetGo(true);

    public override void OnExEnd() => LetGo(false);

    protected abstract bool CanCatch(Fighter fighter);

    protected virtual void Caught(Fighter fighter)
    {
    }

    protected abstract void Carry(Fighter fighter);

    private void LetGo(bool isInBattle)
    {
        var fighter = Defense;
        // Cleared first, so a second call, or one set off from below, finds nothing to undo.
        Attack = Defense = null;
        if (fighter == null || !IsCarried) return;
        IsCarried = false;
        fighter.SetMoveType(EMoveType.None, false);
        fighter.RemoveState(EFightState.Catch);
        // A dead fighter keeps the stun; only the move and Catch are taken back.
        if (!fighter.IsDie)
        {
            fighter.RemoveState(EFightState.Dizz);
            fighter.ObjBehavior.StopHitStunBehavior();
        }
        ForcedMoveEffect.Settle(fighter, isInBattle);
    }
}
