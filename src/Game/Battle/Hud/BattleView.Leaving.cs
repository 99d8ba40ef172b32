/*
 * Ends a fight for the attackers and plays the exit of a summon. ExitBattleTeam stores the
 * callback in ShowCallBack, then either calls Complete at once or waits for the longest death
 * animation before LeaveField. LeaveField has Leave hide the attackers' bars and foot marks, and
 * its answers decide whether Complete runs at once or after a second wait. Both waits are delayed
 * runs on Manager, so the scene is looked up anew when LeaveField begins.
 */
using static BattleDef;

// Fighters go: the teams at the end of a fight, and summons.
public sealed partial class BattleView
{
    private const string Death = "death_1";
    private const float ShortestExit = 1, StillStandingWait = 0.5f;

    public void ExitBattleTeam(CallBack? Back)
    {
        // A boss stage, or a scene that lacks its config or either team's fighters, calls back at
        // once: ShowCallBack is not set and the skill view does not exit.
        if (Manager.Scene is not { Cfg: { } stage, Battle: { Attackers.AllFighters: { } attackers, Defenders.AllFighters: { } defenders } }
            || stage.GroupType == GroupType.Boss)
        {
            Back?.Invoke();
            return;
        }
        // Must come before the branches below, since outside a normal battle Complete runs within
        // this same call.
        ShowCallBack = Back;
        if (SkillView != null) SkillView.Exit();
        if (Manager.GetBattleType() != (int)BattleManager.BattleType.NormalBattle) Complete();
        else GameUtility.DelayRun(Manager, Math.Max(LongestDeath(attackers), LongestDeath(defenders)), LeaveField); // the interface may be hidden
    }

    public void ExitBattleSummon(Fighter? fSummon, summon_cfg? cfg)
    {
        if (ViewOf(fSummon) is not FighterView view || cfg is null) return;
        // An empty ExitAni skips only the animation; the effect path is handed on either way.
        if (!string.IsNullOrEmpty(cfg.ExitAni)) view.PlayAnim(cfg.ExitAni);
        view.OnSummonInOutShowView(cfg.ExitEffPath);
    }

    /// <summary>The exit waits until the last one has fallen.</summary>
    private static float LongestDeath(Fighter[] fighters)
    {
        // The floor for an empty team or one without a death playing: lengths of 0.6 and 2.4 give
        // 2.4, 0.6 alone gives 1.
        var longest = ShortestExit;
        foreach (var fighter in fighters)
        {
            if (ViewOf(fighter) is not FighterView { activeRoleController: { } role } || role.animator == null) continue;
            // Takes the whole clip's length, not what is left of it, and only while the death is
            // the animation now playing.
            if (role.getNowPlayName()?.Contains(Death) == true) longest = Math.Max(longest, GameUtility.GetAnimationClipLength(role.animator, Death));
        }
        return longest;
    }

    private void LeaveField()
    {
        if (Manager.Scene?.Battle.Attackers is not { } attackers)
        {
            Complete();
            return;
        }
        var isAnybodyStanding = false;
        foreach (var fighter in attackers.AllFighters ?? [])
        {
            // The compound "or" does not short-circuit, so Leave still hides the bars of later
            // fighters after one has answered true.
            if (fighter?.Data?.Cfg is not null) isAnybodyStanding |= Leave(fighter, attackers);
        }
        // A configured exit time of 1.5 gives 2 seconds here.
        if (isAnybodyStanding) GameUtility.DelayRun(Manager, ExitWait() + StillStandingWait, Complete);
        else Complete();
        Log.Debug("[BattleView] Scene in exit.");
    }

    private static float ExitWait() =>
        QVUtils.ToFloat(ConfigManager.Instance.GetConfigFromDic<battle_define_cfg>((long)DefineCfg.ExitBattleTime)?.Value ?? "");

    /// <summary>True for one whose end the player should still see.</summary>
    private bool Leave(Fighter fighter, TeamData team)
    {
        var card = CardOf(fighter);
        if (ConfigManager.Instance.GetConfigFromDic<card_cfg>(card) is null)
        {
            Log.Error(string.Format(NoCard, card));
            return false;
        }
        if (fighter.UnitType is not (EUnitType.Master or EUnitType.Ghost or EUnitType.Summon))
        {
            Log.Error($"[BattleView] UnitType {fighter.UnitType} in error.");
            return false;
        }
        if (ViewOf(fighter) is not { } view) return false;
        if (view is FighterView shown)
        {
            if (fighterTopView != null) fighterTopView.HideHp(shown);
            if (fighterFootView != null) fighterFootView.HideFoot(shown);
        }
        // A fallen master counts while others of the team live; a ghost or summon counts while it
        // is alive itself.
        return fighter.UnitType == EUnitType.Master ? fighter.IsDie && !team.IsAllDead : !fighter.IsDie;
    }
}
