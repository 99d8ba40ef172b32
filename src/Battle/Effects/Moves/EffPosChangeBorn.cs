/*
 * Sends the bearer from where it stands to its team's formation place. OnBegin seizes it and sets
 * both ends of the path, and the base class walks it there within MoveTime.
 */
using static BattleDef;

public sealed class EffPosChangeBornCfg : EffectCfg<EffPosChangeBorn>
{
    public readonly double MoveTime;

    public EffPosChangeBornCfg(battle_effect_cfg row) : base(row, 0, EFightState.Disappear, EFightState.Hold, EFightState.HoldEX)
    {
        MoveTime = Plain(0);
    }

    protected override void Fill(EffPosChangeBorn effect) => effect.MoveTime = MoveTime;
}

/// <summary>Back to the place in the formation.</summary>
public sealed class EffPosChangeBorn() : ForcedMoveEffect(EMoveType.EffPosChangeBorn)
{
    public double MoveTime;

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense is not { } fighter || !Seize(fighter)) return;
        From = fighter.Trans.Pos;
        // Places are looked up one below PosIndex, so PosIndex 1 asks for place 0. Without a scene
        // Cfg the origin is used.
        var place = Scene.Cfg?.GetTeamPos(fighter.TeamType, fighter.PosIndex - 1) ?? QVVector3d.Zero;
        Target = Bounded(From, place, place - From);
        Go(MoveTime);
    }
}
