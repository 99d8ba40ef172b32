/*
 * Holds a state, changes the bearer's speed and has a derived effect start and stop the walk.
 */
using static BattleDef;

/// <summary>Makes its bearer walk, at another speed than its own.</summary>
public abstract class ForcedWalkEffect(EFightState state) : FighterStateEffect(state)
{
    /// <summary>1 leaves the speed as it is.</summary>
    public double Percent;
    /// <summary>
    /// What was added to the speed, kept so that the release takes off the same amount. A Percent
    /// of 0.5 adds the converted form of -0.5.
    /// </summary>
    protected long ChangeSpeed;

    public override void OnEnd()
    {
        base.OnEnd();
        Attack = null;
    }

    protected override void Held(Fighter fighter)
    {
        var self = new EffectRef(this);
        ChangeSpeed = BattleScene.FloatToLong(Percent - 1);
        fighter.AddProp(EFightProp.EffMoveSpeedChange, ChangeSpeed);
        // If the change of speed has ended this effect, a walk started now would have nothing left
        // to stop it.
        if (self.IsLive && Defense != null) Walk(fighter);
    }

    protected override void Released(Fighter fighter)
    {
        fighter.AddProp(EFightProp.EffMoveSpeedChange, -ChangeSpeed);
        Stop(fighter);
    }

    protected abstract void Walk(Fighter fighter);

    protected abstract void Stop(Fighter fighter);
}
