using static BattleDef;

/// <summary>At one of the bearer's own missiles.</summary>
public sealed class EffChargeMissle() : ChargeAtEffect(EMoveType.EffChargeMissle)
{
    public long MissleId;

    protected override bool Aim(Fighter fighter, out QVVector3d end, out QVVector3d direction, out bool isInRange)
    {
        (end, direction, isInRange) = (default, default, false);
        if (fighter.Effect.GetAloneEffectRandom(MissleId) is not EffMissle missile)
        {
            if (parent is not EffMissle own || own.AloneSid != MissleId || !ReferenceEquals(own.BindSceneObject, fighter))
                return false;
            missile = own;
        }
        end = missile.Trans.Pos;
        direction = (From - end).Normalized;
        return true;
    }
}
