/*
 * Dashes the bearer to where a missile is at that moment: Fill sorts the parameter into time or
 * speed, and Aim finds the missile by its id.
 */
using static BattleDef;

/// <summary>The second parameter is a time or a speed, as the first says.</summary>
public sealed class EffChargeMissleCfg : EffectCfg<EffChargeMissle>
{
    public readonly double MoveType;
    public readonly double MoveParam;
    public readonly long MissleId;

    public EffChargeMissleCfg(battle_effect_cfg row) : base(row, 3, EFightState.Disappear, EFightState.Hold, EFightState.HoldEX)
    {
        MoveType = Plain(0);
        MoveParam = Plain(1);
        MissleId = Long(2);
    }

    protected override void Fill(EffChargeMissle effect)
    {
        effect.MoveTime = MoveType == 1 ? MoveParam : 0;
        effect.MoveSpeed = MoveType == 1 ? 0 : MoveParam;
        effect.MissleId = MissleId;
    }
}

/// <summary>At one of the bearer's own missiles.</summary>
public sealed class EffChargeMissle() : ChargeAtEffect(EMoveType.EffChargeMissle)
{
    public long MissleId;

    protected override bool Aim(Fighter fighter, out QVVector3d end, out QVVector3d direction, out bool isInRange)
    {
        (end, direction, isInRange) = (default, default, false);
        // Looks among the bearer's own effects first. Failing that, the missile that started this
        // effect will do, if it has the right id and is bound to this same bearer.
        if (fighter.Effect.GetAloneEffectRandom(MissleId) is not EffMissle missile)
        {
            if (parent is not EffMissle own || own.AloneSid != MissleId || !ReferenceEquals(own.BindSceneObject, fighter)) return false;
            missile = own;
        }
        end = missile.Trans.Pos;
        direction = (From - end).Normalized;
        // isInRange stays false, so the bearer sets off however near the missile is.
        return true;
    }
}
