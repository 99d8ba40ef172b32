/*
 * Drags a caught fighter along with the missile that is this effect's parent. CanCatch takes the
 * missile and refuses when the parent is something else; Caught then places the fighter at its own
 * height, and Carry places it at height 0 until the missile is past the limit of the field. From
 * then on the fighter stays put, and the effect ends once the author is gone or the missile no
 * longer flies.
 */
using static BattleDef;

public sealed class EffCatchByBulletCfg : EffectCfg<EffCatchByBullet>
{
    public readonly double MoveTime;

    public EffCatchByBulletCfg(battle_effect_cfg row) : base(row, 1, EFightState.Disappear, EFightState.HoldEX)
    {
        MoveTime = Plain(0);
    }

    protected override void Fill(EffCatchByBullet effect) => effect.MoveTime = MoveTime;
}

/// <summary>Carried by a missile, up to the edge of the field.</summary>
public sealed class EffCatchByBullet() : CatchEffect(EMoveType.EffCatchByBullet)
{
    private const double Outside = 0.001;

    public EffMissle? AttackMissle;
    private EffectRef flight;
    private bool isAtEdge;

    private bool IsFlying => flight.IsLive && AttackMissle is { State: EOverState.None };

    public override void OnEnd()
    {
        base.OnEnd();
        AttackMissle = null;
    }

    public override void OnExEnd()
    {
        base.OnExEnd();
        AttackMissle = null;
    }

    protected override bool CanCatch(Fighter fighter)
    {
        AttackMissle = parent as EffMissle;
        flight = new EffectRef(AttackMissle);
        return AttackMissle != null;
    }

    protected override void Caught(Fighter fighter)
    {
        // The answer of Place is dropped here, so only Carry can find the edge.
        if (IsFlying) Place(fighter, fighter.Trans.Pos.y);
    }

    protected override void Carry(Fighter fighter)
    {
        if (Attack == null || !IsFlying) EndSelf();
        else if (!isAtEdge) isAtEdge = Place(fighter, 0);
    }

    /// <summary>True when the missile has left the field.</summary>
    private bool Place(Fighter fighter, double height)
    {
        var missile = AttackMissle!; // it flies
        var place = missile.Trans.Pos;
        var end = Scene.LimitAreaForward(missile.PosPrev, place, missile.Trans.Forward);
        fighter.SetPos(new QVVector3d(end.x, height, end.z), true);
        // A limited place that differs on either axis means the edge: x 10 cut to 9.5 gives true.
        return Math.Abs(end.x - place.x) > Outside || Math.Abs(end.z - place.z) > Outside;
    }
}
