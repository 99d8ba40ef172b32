/*
 * Pushes the bearer the way the author looks, with KnockBackEffect doing the seizing, clipping and
 * timing around the end point given here.
 */
using static BattleDef;

public sealed class EffGoBackByFaceCfg : EffectCfg<EffGoBackByFace>
{
    public readonly double MoveDistance;
    public readonly double MoveTime;

    public EffGoBackByFaceCfg(battle_effect_cfg row) : base(row, 2, EFightState.Disappear, EFightState.HoldEX)
    {
        MoveDistance = Plain(0);
        MoveTime = Plain(1);
    }

    protected override void Fill(EffGoBackByFace effect)
    {
        effect.MoveDistance = MoveDistance;
        effect.MoveTime = MoveTime;
    }
}

/// <summary>The way that the author looks.</summary>
public sealed class EffGoBackByFace() : KnockBackEffect(EMoveType.EffGoBackByFace)
{
    /// <summary>
    /// Where the author stands plays no part, so a bearer behind it is pushed toward it and not
    /// away.
    /// </summary>
    protected override QVVector3d? EndPoint(QVVector3d author, Fighter pusher) => From + (pusher.Trans.Forward.Normalized * MoveDistance);
}
