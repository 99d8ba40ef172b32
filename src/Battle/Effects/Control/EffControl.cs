/*
 * Makes its bearer walk to the author under the Control state, and again whenever the author gets
 * farther away. ForcedWalkEffect starts the first walk and changes the speed; OnUpdate watches the
 * distance between walks.
 */
using static BattleDef;

public sealed class EffControlCfg : EffectCfg<EffControl>
{
    public readonly double Percent;

    public EffControlCfg(battle_effect_cfg row) : base(row, 1)
    {
        Percent = Plain(0);
    }

    protected override void Fill(EffControl effect) => effect.Percent = Percent;
}

/// <summary>The bearer walks to the author, again and again.</summary>
public sealed class EffControl() : ForcedWalkEffect(EFightState.Control)
{
    /// <summary>How far from the author it stopped, squared; below 0 before it has.</summary>
    public double MinDist = -1;

    public override bool OnUpdate()
    {
        if (Defense is not { } fighter || fighter.RunningBehavior is RushToNearestFrontBehavior) return IsLastTime;
        var distance = fighter.GetDistanceQ(Attack);
        // The first update without a walk records the distance. If it stopped at 4 and the
        // distance grows to 9, it walks again, and the record is dropped so that the next stop
        // sets a new one.
        if (MinDist < 0) MinDist = distance;
        if (BattleUtils.Greater(distance, MinDist))
        {
            Walk(fighter);
            MinDist = -1;
        }
        return IsLastTime;
    }

    protected override void Walk(Fighter fighter)
    {
        if (fighter.ObjBehavior.DoBehavior<RushToNearestFrontBehavior>() is not { } walk) return;
        walk.SetSkillData(data);
        walk.Distances = 0;
        walk.TargetFighter = Attack;
    }

    protected override void Stop(Fighter fighter) => fighter.ObjBehavior.Cancel<RushToNearestFrontBehavior>();
}
