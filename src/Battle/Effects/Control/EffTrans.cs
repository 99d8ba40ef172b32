/*
 * Swaps the bearer's skills for its other set while it is in the Trans state, along with the
 * release cooldown and the least attack distance. The state guards the swap: OnBegin swaps only
 * without it and TurnBack only with it, so swaps there and back stay in pairs.
 */
using static BattleDef;

public sealed class EffTransCfg(battle_effect_cfg row) : EffectCfg<EffTrans>(row);

/// <summary>Transforms the bearer: it fights with its other set of skills. The first of several to end turns it back.</summary>
public sealed class EffTrans : BaseEffect
{
    public Fighter? Defense;

    public override void OnBegin()
    {
        Defense = Bearer;
        // A second transformation changes nothing but keeps its bearer, which is why its end can
        // turn the fighter back.
        if (Defense is not { } fighter || fighter.HasState(EFightState.Trans)) return;
        fighter.AddState(EFightState.Trans);
        Swap(fighter, fighter.Data.BaseCfg?.TransSkillCommonCD, fighter.Data.skills2MinDistance);
        Announce(fighter);
    }

    public override void OnEnd()
    {
        if (TurnBack() is { } fighter) Announce(fighter);
    }

    /// <summary>
    /// Turns the fighter back without telling anyone, unlike OnEnd.
    /// </summary>
    public override void OnExEnd() => TurnBack();

    private Fighter? TurnBack()
    {
        var fighter = Defense;
        // Cleared at once, so a second call finds no fighter and doesn't swap again.
        Defense = null;
        if (fighter?.HasState(EFightState.Trans) != true) return null;
        fighter.RemoveState(EFightState.Trans);
        Swap(fighter, fighter.Data.BaseCfg?.SkillCommonCD, fighter.Data.skills1MinDistance);
        return fighter;
    }

    private void Swap(Fighter fighter, double? commonCD, double distance)
    {
        fighter.Data.SwapTransSkill(Scene.Time);
        fighter.SkillReleaseCD = commonCD ?? 0;
        fighter.minAttackDis = distance;
    }

    private void Announce(Fighter fighter)
    {
        Scene.Battle.GetTeamData(fighter.TeamType)?.DispatchEvent(ETeamEvent.SkillChange, this);
        fighter.DispatchEvent(ESceneObjectEvent.SkillChange, this);
        fighter.DispatchEvent(ESceneObjectViewEvent.SkillChange, this);
    }
}
