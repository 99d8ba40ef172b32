using static BattleDef;

/// <summary>At whom the bearer fights.</summary>
public sealed class EffChargeEnemy() : ChargeAtEffect(EMoveType.EffChargeEnemy)
{
    public double MoveDistance;
    /// <summary>0 stops within reach, everything else at the body.</summary>
    public int TouchType;

    protected override bool Aim(Fighter fighter, out QVVector3d end, out QVVector3d direction, out bool isInRange)
    {
        (end, direction, isInRange) = (default, default, false);
        if (fighter.Enemy is not { } enemy)
            return false;
        direction = (From - enemy.Trans.Pos).Normalized;
        isInRange = TouchType == 0 && BattleUtils.LessEqual(fighter.GetAttackDistanceQ(enemy), fighter.minAttackDis);
        var reach = TouchType == 0 && !isInRange ? fighter.minAttackDis : fighter.Size;
        end = enemy.Trans.Pos + (direction * (reach + enemy.Size));
        return true;
    }
}
