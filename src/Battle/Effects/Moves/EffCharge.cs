/*
 * Dashes the bearer a set distance in a set time along its own facing, with the row's values
 * copied in by Fill and the direction worked out by a helper open to other effects.
 */
using static BattleDef;

public sealed class EffChargeCfg : EffectCfg<EffCharge>
{
    public readonly double MoveDistance;
    public readonly double MoveTime;
    public readonly double MoveAngle;

    public EffChargeCfg(battle_effect_cfg row) : base(row, 2, EFightState.Disappear, EFightState.Hold, EFightState.HoldEX)
    {
        MoveDistance = Plain(0);
        MoveTime = Plain(1);
        MoveAngle = Plain(2);
    }

    protected override void Fill(EffCharge effect)
    {
        effect.MoveDistance = MoveDistance;
        effect.MoveTime = MoveTime;
        effect.MoveAngle = MoveAngle;
    }
}

/// <summary>Dashes the way that the bearer looks, or with a negative distance backwards.</summary>
public sealed class EffCharge() : ForcedMoveEffect(EMoveType.EffCharge)
{
    private const double LeastAngle = 0.001;

    public double MoveDistance;
    public double MoveTime;
    public double MoveAngle;

    public override void OnBegin()
    {
        Defense = Bearer;
        // Without a bearer, or if Seize refuses, no dash begins.
        if (Defense is not { } fighter || !Seize(fighter)) return;
        From = fighter.Trans.Pos;
        var forward = Direction(fighter, MoveDistance, MoveAngle);
        // Direction has already turned round for a negative distance, so only the size counts
        // here: -4 goes 4 backwards.
        Target = Bounded(From, From + (forward * Math.Abs(MoveDistance)), forward);
        Go(MoveTime);
    }

    /// <summary>The way the fighter looks, turned round for a negative distance and then by an angle.</summary>
    internal static QVVector3d Direction(Fighter fighter, double distance, double angle)
    {
        var forward = BattleUtils.Less(distance, 0) ? -fighter.Trans.Forward : fighter.Trans.Forward;
        // Angles up to 0.001 either way count as none. The turn is about the vertical axis and
        // comes after the reversal.
        return BattleUtils.Greater(Math.Abs(angle), LeastAngle) ? QVQuaternion.FromAngleAxis(QVVector3d.UnitY, angle) * forward : forward;
    }
}
