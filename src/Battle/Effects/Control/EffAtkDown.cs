/*
 * Stuns its bearer for as long as the effect lasts. OnBegin listens for changes of the effect's
 * time and calls DoAtkDown, which adds Dizz, breaks the cast and starts the hit stun; a renewal
 * restarts that stun or, if it is gone, calls DoAtkDown again. OnEnd stops listening and takes
 * back each Dizz that was added.
 */
using static BattleDef;

public sealed class EffAtkDownCfg(battle_effect_cfg row) : EffectCfg<EffAtkDown>(row, refusals: EFightState.Disappear);

/// <summary>The stun that can be renewed, lengthened and shortened.</summary>
public sealed class EffAtkDown : BaseEffect
{
    /// <summary>Enough to count as begun.</summary>
    private const double JustBegun = 0.00001;

    public Fighter? Defense;
    /// <summary>
    /// How often this effect has added Dizz. A begin and two renewals outside hit stun make 3, so
    /// OnEnd removes 3.
    /// </summary>
    private int dizzy;

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense == null) return;
        Defense.Hear<EffectTimeChange>(ESceneObjectEvent.EffectLastTimeChange, OnEffectLastTimeChange);
        DoAtkDown();
    }

    public override void OnOverlayUpdate()
    {
        if (Defense is not { } fighter) return;
        if (fighter.ReadyOrRunningDoBehavior is not HitStunBehavior)
        {
            DoAtkDown();
            return;
        }
        if (fighter.RunningBehavior is not HitStunBehavior stun) return;
        // Reset comes before the new times, so that they stand.
        stun.ResetData();
        stun.HitStunTime = GetLastParameter(EffectLastType.TimeOver);
        stun.RunningTime = JustBegun;
    }

    public override void OnEnd()
    {
        if (Defense is not { } fighter) return;
        Defense = null;
        fighter.Unhear<EffectTimeChange>(ESceneObjectEvent.EffectLastTimeChange, OnEffectLastTimeChange);
        if (fighter.IsDie) return;
        for (; dizzy > 0; dizzy--) fighter.RemoveState(EFightState.Dizz);
        fighter.ObjBehavior.StopHitStunBehavior();
    }

    private void DoAtkDown()
    {
        if (Defense is not { IsDie: false } fighter) return;
        fighter.AddState(EFightState.Dizz);
        // Counted before the break, which may end this effect: OnEnd then takes this one back too.
        dizzy++;
        var self = new EffectRef(this);
        EffBreak.TryDoBreak(fighter, out var broken);
        if (!self.IsLive || Defense == null) return;
        fighter.ObjBehavior.DoHitStunBehavior(GetLastParameter(EffectLastType.TimeOver));
        EffBreak.DispatchBreakEvent(fighter, broken);
    }

    private void OnEffectLastTimeChange(EffectTimeChange time)
    {
        // Changes to other effects are ignored. The time stops at zero: 1.5 with a change of -2
        // gives 0.
        if (time.Effect.Sid == Sid && Defense?.RunningBehavior is HitStunBehavior stun)
            stun.HitStunTime = Math.Max(0, stun.HitStunTime + time.Change);
    }
}
