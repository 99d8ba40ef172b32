/*
 * Dashes the bearer at the skill's first aim, no further than a set distance: Fill sorts the last
 * parameter into time or speed, and Aim works out the end for the base class.
 */
using static BattleDef;

/// <summary>The last parameter is a time or a speed, as the second says.</summary>
public sealed class EffChargeTargetCfg : EffectCfg<EffChargeTarget>
{
    public readonly int TouchType;
    public readonly int MoveType;
    public readonly double MoveDistance;
    public readonly double MoveParam;

    public EffChargeTargetCfg(battle_effect_cfg row) : base(row, 4, EFightState.Disappear, EFightState.Hold, EFightState.HoldEX)
    {
        TouchType = Whole(0);
        MoveType = Whole(1);
        MoveDistance = Plain(2);
        MoveParam = Plain(3);
    }

    protected override void Fill(EffChargeTarget effect)
    {
        effect.MoveDistance = MoveDistance;
        effect.MoveTime = MoveType == 1 ? MoveParam : 0;
        effect.MoveSpeed = MoveType == 1 ? 0 : MoveParam;
        effect.TouchType = TouchType;
    }
}

/// <summary>At the first point that the skill has aimed at.</summary>
public sealed class EffChargeTarget() : ChargeAtEffect(EMoveType.EffChargeTarget)
{
    public double MoveDistance;
    /// <summary>0 stops within reach, everything else at the body.</summary>
    public int TouchType;

    protected override bool Aim(Fighter fighter, out QVVector3d end, out QVVector3d direction, out bool isInRange)
    {
        (end, direction, isInRange) = (default, default, false);
        if (data?.FirstAim is not { } aim) return false;
        // With virtual fighters in the skill's data the aim counts with its virtual size.
        var size = data.lstVirtualFighter.Count > 0 ? aim.VirtualSize : aim.Size;
        var way = aim.Trans.Pos - From;
        direction = way.Normalized;
        // At a distance of 5 with a reach of 3, 2 are left, so an aim of size 2 is just in range.
        isInRange = TouchType == 0 && BattleUtils.LessEqual(way.Magnitude - fighter.minAttackDis, size);
        var reach = TouchType == 0 && !isInRange ? fighter.minAttackDis : fighter.Size;
        // Stops short by the reach and the aim's size: 10 away with 3 and 1 gives an end 6 along
        // the way.
        end = aim.Trans.Pos - (direction * reach) - (direction * size);
        // The limit is held against the whole way to the aim's middle. With 4 and a way of 10 the
        // end lies 4 from the start.
        if (BattleUtils.Less(MoveDistance * MoveDistance, way.SqrMagnitude)) end = From + (direction * MoveDistance);
        return true;
    }
}
