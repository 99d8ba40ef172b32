/*
 * Holds the Disappear state and, on getting into it, stops what the bearer does, switches off its
 * collision and ends the effects listed in Ended. On release the fighter goes through
 * OnStopRushBehavior.
 */
using static BattleDef;

public sealed class EffDisappearCfg(battle_effect_cfg row) : EffectCfg<EffDisappear>(row);

/// <summary>Takes its bearer out of play.</summary>
public sealed class EffDisappear() : FighterStateEffect(EFightState.Disappear)
{
    private static readonly ESkillEffectType[] Ended =
    [
        ESkillEffectType.EffBlowFly, ESkillEffectType.EffFly2, ESkillEffectType.EffFlightStatus, ESkillEffectType.EffFear,
        ESkillEffectType.EffFallDown, ESkillEffectType.EffAtkDown, ESkillEffectType.EffPosChange, ESkillEffectType.EffPosChangeBack,
        ESkillEffectType.EffPosSwap, ESkillEffectType.EffGoBack, ESkillEffectType.EffDrag, ESkillEffectType.EffCharge,
        ESkillEffectType.EffChargeTarget, ESkillEffectType.EffChargeEnemy, ESkillEffectType.EffChargePoint, ESkillEffectType.EffAdsorbByTime,
        ESkillEffectType.EffAdsorbBySpeed, ESkillEffectType.EffCatchByAttacker, ESkillEffectType.EffCatchByBullet, ESkillEffectType.EffGoBackByFace,
    ];

    protected override void Held(Fighter fighter)
    {
        // Stopping a behavior or clearing an effect can end this effect as well. Each later step
        // therefore checks that it is still live and has its bearer; without that it would switch
        // off the collision of a fighter already released.
        var self = new EffectRef(this);
        fighter.ObjBehavior.StopAllBehavior();
        fighter.ObjBehavior.StopBehavior<RushToNearestFrontBehavior>(false);
        if (self.IsLive && Defense != null) fighter.EnableCollide = false;
        foreach (var kind in Ended)
        {
            if (!self.IsLive || Defense == null) return;
            fighter.Effect.ClearSkillEffectType(kind, false, null);
        }
        if (self.IsLive && Defense != null)
            fighter.EnableCollide = false; // the end of a move has switched it on
    }

    protected override void Released(Fighter fighter) => RushToNearestFrontBehavior.OnStopRushBehavior(fighter);
}
