/*
 * Swaps author and bearer in one step and turns them to face each other. OnBegin breaks both,
 * marks both with the move type, exchanges their positions and announces the breaks last. Both
 * ways of ending go through Stop, which frees the two fighters again.
 */
using static BattleDef;

public sealed class EffPosSwapCfg(battle_effect_cfg row) : EffectCfg<EffPosSwap>(row, 0, EFightState.Disappear, EFightState.Hold, EFightState.HoldEX);

/// <summary>Author and bearer change places; who is in the air stays there.</summary>
public sealed class EffPosSwap : BaseEffect
{
    public Fighter? Defense;

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Attack is not { } author || Defense is not { } bearer) return;
        // The breaks and the changes of move type can end this effect, so it is checked after them
        // and nobody is moved once it is over.
        var self = new EffectRef(this);
        EffBreak.TryDoBreak(author, out var brokenOfAuthor);
        EffBreak.TryDoBreak(bearer, out var brokenOfBearer);
        if (!self.IsLive || Defense == null) return;
        // Both places are read before either fighter moves. An author at (1, 0, 2) and a bearer at
        // (5, 3, 6) end at (5, 0, 6) and (1, 3, 2), each with its own height.
        var (from, to) = (author.Trans.Pos, bearer.Trans.Pos);
        bearer.SetMoveType(EMoveType.EffPosSwap, false);
        if (!self.IsLive) return;
        author.SetMoveType(EMoveType.EffPosSwap, false);
        if (!self.IsLive) return;
        author.SetPos(new QVVector3d(to.x, from.y, to.z), true);
        bearer.SetPos(new QVVector3d(from.x, to.y, from.z), true);
        Scene.UpdateOneInAllDis(author);
        Scene.UpdateOneInAllDis(bearer);
        author.Trans.LookAt(bearer.Trans.Pos);
        bearer.Trans.LookAt(author.Trans.Pos);
        EffBreak.DispatchBreakEvent(author, brokenOfAuthor);
        EffBreak.DispatchBreakEvent(bearer, brokenOfBearer);
    }

    public override void OnEnd() => Stop(true);

    public override void OnExEnd() => Stop(false);

    private void Stop(bool isInBattle)
    {
        var (author, bearer) = (Attack, Defense);
        // Cleared before the release, so an end that comes in again meanwhile finds nobody to free
        // twice.
        Attack = Defense = null;
        Release(bearer, isInBattle);
        Release(author, isInBattle);
    }

    private static void Release(Fighter? fighter, bool isInBattle)
    {
        if (fighter == null) return;
        fighter.SetMoveType(EMoveType.None, true);
        ForcedMoveEffect.Settle(fighter, isInBattle);
    }
}
