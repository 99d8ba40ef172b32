/*
 * Lifts a fighter in phases and holds it in a hit stun meanwhile. OnBegin sets the states, the
 * heights and the phase Up; OnUpdate then calls Fly of the derived effect each time, which moves
 * the fighter with MoveTo and so passes from phase to phase. At None the fighter stays where it is
 * until the effect ends, and OnEnd puts it on height 0.
 */
using static BattleDef;

/// <summary>Lifts its bearer into the air, stunned, and puts it down again.</summary>
public abstract class LiftEffect(EFightState state) : BaseEffect
{
    private const double Near = 0.001;

    public double FlyHeight;
    public Fighter? Defense;
    protected double FromY;
    protected double TargetY;
    protected Phase phase;
    /// <summary>
    /// Set once this effect has added its states; without it OnUpdate answers false and nothing
    /// flies.
    /// </summary>
    private bool AddFlightFlag;

    protected enum Phase
    {
        None = 0,
        Up = 1,
        Stable = 2,
        Down = 3,
    }

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense is not { } fighter) return;
        var self = new EffectRef(this);
        BeforeLift(fighter);
        // BeforeLift may have ended this effect, and a fighter already in the state isn't lifted a
        // second time.
        if (!self.IsLive || Defense == null || fighter.HasState(state)) return;
        fighter.AddState(state);
        fighter.AddState(EFightState.Dizz);
        AddFlightFlag = true;
        EffBreak.TryDoBreak(fighter, out var broken);
        // The break can end this effect too; a stun started after that would outlast it.
        if (!self.IsLive || Defense == null) return;
        fighter.ObjBehavior.DoHitStunBehavior(GetLastParameter(EffectLastType.TimeOver));
        FromY = LandingHeight(fighter);
        // Counted from the present height: a fighter at 2 with a FlyHeight of 3 goes up to 5.
        TargetY = fighter.Trans.Pos.y + FlyHeight;
        phase = Phase.Up;
        EffBreak.DispatchBreakEvent(fighter, broken);
    }

    public override bool OnUpdate()
    {
        if (!IsLastTime || !AddFlightFlag || Defense?.HasState(state) != true) return false;
        if (phase != Phase.None) Fly();
        return true;
    }

    public override void OnEnd()
    {
        SetPosY(0);
        // A dead fighter is put down but keeps its states and its stun.
        if (Defense is { IsDie: false } fighter)
        {
            fighter.RemoveState(state);
            fighter.RemoveState(EFightState.Dizz);
            fighter.ObjBehavior.StopHitStunBehavior();
        }
        Defense = null;
    }

    protected virtual void BeforeLift(Fighter fighter)
    {
    }

    protected abstract double LandingHeight(Fighter fighter);

    /// <summary>One frame in the air.</summary>
    protected abstract void Fly();

    /// <summary>A part of the way between two heights; at its end the next phase begins.</summary>
    protected void MoveTo(double from, double to, double part, Phase next)
    {
        var y = from + ((to - from) * QVMath.Clamp02(part));
        // Within 0.001 of the goal the height is set to it exactly, so rounding can't hold up the
        // next phase. From 0 to 3, a part of 0.5 gives 1.5 and the phase stays.
        var isThere = Math.Abs(y - to) < Near;
        SetPosY(isThere ? to : y);
        if (isThere) phase = next;
    }

    /// <summary>A phase that takes no time is over at once.</summary>
    protected static double PartOf(double time, double length) => length <= 0 ? 1 : time / length;

    protected void SetPosY(double y)
    {
        if (BindSceneObject is not { Trans.Pos: var pos } owner) return;
        owner.SetPos(new QVVector3d(pos.x, y, pos.z), true);
    }
}
