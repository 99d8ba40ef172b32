/*
 * Pushes the bearer along the direction of the author's team, with KnockBackEffect doing the
 * seizing, clipping and timing around the end point given here.
 */
using static BattleDef;

public sealed class EffGoBackByTeamCfg : EffectCfg<EffGoBackByTeam>
{
    public readonly double MoveDistance;
    public readonly double MoveTime;

    public EffGoBackByTeamCfg(battle_effect_cfg row) : base(row, 2, EFightState.Disappear, EFightState.HoldEX)
    {
        MoveDistance = Plain(0);
        MoveTime = Plain(1);
    }

    protected override void Fill(EffGoBackByTeam effect)
    {
        effect.MoveDistance = MoveDistance;
        effect.MoveTime = MoveTime;
    }
}

/// <summary>The way that the author's side looks.</summary>
public sealed class EffGoBackByTeam() : KnockBackEffect(EMoveType.EffGoBackByTeam)
{
    /// <summary>
    /// Without a scene Cfg the team direction is zero, and the end is the place where the bearer
    /// stands.
    /// </summary>
    protected override QVVector3d? EndPoint(QVVector3d author, Fighter pusher) => From + (TeamDirection(pusher) * MoveDistance);
}
