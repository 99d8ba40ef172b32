/*
 * Pushes the bearer along the line from the author through it. Only the end point is chosen here;
 * KnockBackEffect seizes the bearer, clips the way at the border and times it.
 */
using static BattleDef;

public sealed class EffGoBackCfg : EffectCfg<EffGoBack>
{
    public readonly double MoveDistance;
    public readonly double MoveTime;

    public EffGoBackCfg(battle_effect_cfg row) : base(row, 2, EFightState.Disappear, EFightState.HoldEX)
    {
        MoveDistance = Plain(0);
        MoveTime = Plain(1);
    }

    protected override void Fill(EffGoBack effect)
    {
        effect.MoveDistance = MoveDistance;
        effect.MoveTime = MoveTime;
    }
}

/// <summary>Straight away from the author.</summary>
public sealed class EffGoBack() : KnockBackEffect(EMoveType.EffGoBack)
{
    /// <summary>
    /// An author at x 2, a bearer at x 5 and a distance of 4 give x 9.
    /// </summary>
    protected override QVVector3d? EndPoint(QVVector3d author, Fighter pusher) => From + ((From - author).Normalized * MoveDistance);
}
