/*
 * Puts the bearer at a new place in a single step, kept inside the field. Go is never called, so
 * the inherited OnUpdate moves nothing and only holds the bearer until the effect's time is over.
 */
using static BattleDef;

public sealed class EffPosChangeCfg : EffectCfg<EffPosChange>
{
    public readonly double MoveDistance;
    public readonly double MoveAngle;

    public EffPosChangeCfg(battle_effect_cfg row) : base(row, 2, EFightState.Disappear, EFightState.Hold, EFightState.HoldEX)
    {
        MoveDistance = Plain(0);
        MoveAngle = Plain(1);
    }

    protected override void Fill(EffPosChange effect)
    {
        effect.MoveDistance = MoveDistance;
        effect.MoveAngle = MoveAngle;
    }
}

/// <summary>The bearer is somewhere else at once, along the way that it looks.</summary>
public sealed class EffPosChange() : ForcedMoveEffect(EMoveType.EffPosChange)
{
    public double MoveDistance;
    public double MoveAngle;

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense is not { } fighter || !Seize(fighter)) return;
        var forward = EffCharge.Direction(fighter, MoveDistance, MoveAngle);
        From = fighter.Trans.Pos;
        // The sign of MoveDistance matters only to Direction; the length is its absolute value, so
        // -3 still gives a step of 3 along the returned way.
        Target = Bounded(From, From + (forward * Math.Abs(MoveDistance)), forward);
        fighter.SetPos(Target, true);
        Scene.UpdateOneInAllDis(fighter);
    }
}
