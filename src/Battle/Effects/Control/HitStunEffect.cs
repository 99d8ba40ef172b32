using static BattleDef;

/// <summary>Breaks what its bearer does and holds it in a hit stun.</summary>
public abstract class HitStunEffect(EFightState state) : FighterStateEffect(state, isForLiving: true)
{
    protected override void Held(Fighter fighter)
    {
        var self = new EffectRef(this);
        EffBreak.TryDoBreak(fighter, out var broken);
        if (!self.IsLive || Defense == null) return;
        fighter.ObjBehavior.DoHitStunBehavior(GetLastParameter(EffectLastType.TimeOver));
        EffBreak.DispatchBreakEvent(fighter, broken);
    }

    /// <summary>Only the last of several stuns lets the fighter go.</summary>
    protected override void Released(Fighter fighter) => fighter.ObjBehavior.StopHitStunBehavior();
}
