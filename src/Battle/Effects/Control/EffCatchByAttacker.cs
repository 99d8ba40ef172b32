/*
 * Keeps a caught fighter at the offset from the author that it had when CanCatch ran. CanCatch
 * stores that offset, so it has to run before Carry, which adds it to the author's present
 * position.
 */
using static BattleDef;

public sealed class EffCatchByAttackerCfg : EffectCfg<EffCatchByAttacker>
{
    public readonly double MoveTime;

    public EffCatchByAttackerCfg(battle_effect_cfg row) : base(row, 1, EFightState.Disappear, EFightState.HoldEX)
    {
        MoveTime = Plain(0);
    }

    protected override void Fill(EffCatchByAttacker effect) => effect.MoveTime = MoveTime;
}

/// <summary>Carried by the author, as far from it as it was.</summary>
public sealed class EffCatchByAttacker() : CatchEffect(EMoveType.EffCatchByAttacker)
{
    private QVVector3d RelativePos;

    protected override bool CanCatch(Fighter fighter)
    {
        if (Attack == null) return false;
        RelativePos = fighter.Trans.Pos - Attack.Trans.Pos;
        return true;
    }

    protected override void Carry(Fighter fighter)
    {
        if (Attack is not { Trans: not null } author)
        {
            EndSelf();
            return;
        }
        // The offset isn't turned with the author: with the author at x 5 and an offset of 1 the
        // place is x 6, whichever way the author faces.
        var place = author.Trans.Pos + RelativePos;
        BattleScene.FixVector3D(ref place);
        var end = Scene.LimitAreaForward(place, place, author.Trans.Forward);
        fighter.SetPos(new QVVector3d(end.x, fighter.Trans.Pos.y, end.z), true);
    }
}
