/*
 * Dashes the bearer at its current enemy: Fill sorts the row's last parameter into time or speed,
 * and Aim tells the base class where to stop.
 */
using static BattleDef;

/// <summary>The last parameter is a time or a speed, as the second says.</summary>
public sealed class EffChargeEnemyCfg : EffectCfg<EffChargeEnemy>
{
    public readonly int TouchType;
    public readonly int MoveType;
    public readonly double MoveDistance;
    public readonly double MoveParam;

    public EffChargeEnemyCfg(battle_effect_cfg row) : base(row, 4, EFightState.Disappear, EFightState.Hold, EFightState.HoldEX)
    {
        TouchType = Whole(0);
        MoveType = Whole(1);
        MoveDistance = Plain(2);
        MoveParam = Plain(3);
    }

    protected override void Fill(EffChargeEnemy effect)
    {
        effect.MoveDistance = MoveDistance;
        // 1 makes the parameter a time, everything else a speed; the one not meant is set to 0.
        effect.MoveTime = MoveType == 1 ? MoveParam : 0;
        effect.MoveSpeed = MoveType == 1 ? 0 : MoveParam;
        effect.TouchType = TouchType;
    }
}

/// <summary>At whom the bearer fights.</summary>
public sealed class EffChargeEnemy() : ChargeAtEffect(EMoveType.EffChargeEnemy)
{
    public double MoveDistance;
    /// <summary>0 stops within reach, everything else at the body.</summary>
    public int TouchType;

    protected override bool Aim(Fighter fighter, out QVVector3d end, out QVVector3d direction, out bool isInRange)
    {
        (end, direction, isInRange) = (default, default, false);
        if (fighter.Enemy is not { } enemy) return false;
        // Points from the enemy back to the bearer, so adding it below moves the end to the
        // bearer's side.
        direction = (From - enemy.Trans.Pos).Normalized;
        // In range, the base class only turns the bearer towards the end and keeps it where it
        // stands.
        isInRange = TouchType == 0 && BattleUtils.LessEqual(fighter.GetAttackDistanceQ(enemy), fighter.minAttackDis);
        var reach = TouchType == 0 && !isInRange ? fighter.minAttackDis : fighter.Size;
        // Counted from the enemy's middle: a reach of 2 and a size of 1 end the dash 3 away.
        end = enemy.Trans.Pos + (direction * (reach + enemy.Size));
        return true;
    }
}
