/*
 * Decides in each frame whether the bout goes on, gives way to the next or ends the battle. When a
 * side is down or the time is up, OnUpdate asks TryLoadNextBout first and calls End only if that
 * finds no further pair of teams. With Scene.IsWeb the next bout loads at once through
 * LoadNexBout; otherwise WaitNextBattle is set and BoutEndWait raised, and the load has to be
 * started from outside.
 */
using static BattleDef;

/// <summary>
/// Plays one or more bouts: the current team of each side fights until one is down or the time is up, and while both have
/// a further team the next bout follows.
/// </summary>
public sealed class NormalBattle(BattleScene scene) : TeamBattle(scene)
{
    protected override bool IsMatchFight => Scene.msgBattleMsgCur?.fight_type == (uint)EBattleType.MatchFight;

    protected override bool IsOutWithOne => false;

    public override void Init(i_fight_arg battleData, bool useDefender)
    {
        ResetFlags();
        if (Scene.Cfg is { } group) InitFromArgument(group, battleData, useDefender);
        else Fail();
    }

    public override void Init(long[]? AttackerSids, long[][]? DefenserSids)
    {
        ResetFlags();
        if (Scene.Cfg is { } group) InitFromTables(group, AttackerSids, DefenserSids, null);
        else Fail();
    }

    public override bool OnUpdate()
    {
        if (BattleOver) return true;

        IdleTime += FrameDelta;
        if (IsOneSideDown)
        {
            if (TryLoadNextBout()) return false;
            End(GetGameOverState(), Defenders!.IsAllDead);
            Log.Debug("[NormalBattle] BattleOver on AllDead.");
        }
        else if (IsTimeOver)
        {
            // A bout that runs out of time also leads to the next pair of teams; the out-of-time
            // rules choose a winner only when no pair is left.
            if (TryLoadNextBout()) return false;
            var state = GetOutOfTimeState();
            End(state, state == GameState.ArmyWin);
            Log.Debug("[NormalBattle] BattleOver on TimeOver.");
        }
        else GoOn();
        return true;
    }

    public override void LoadTeams(object? param)
    {
        Log.Debug("NormalBattle.LoadTeams");
        base.LoadTeams(param);
    }

    /// <summary>Loads the next pair of teams. Every bout repeats the draws from the start and has the full time.</summary>
    public override void LoadNexBout()
    {
        Scene.RemoveAllSceneObject();
        Scene.ClearAllSceneObjectsDestroyed();
        Scene.ResetSeed();
        // The number must rise before InitBout and the statistics, which both take it for the new
        // bout.
        BoutCount++;
        InitBout(Attackers);
        InitBout(Defenders);
        Scene.Statistics?.InitCurData(BoutCount);
        ResetAllTeamLists();
        Attackers?.SetSP(0, false);
        Defenders?.SetSP(0, false);
        SetEnemyFight();
        SetSelfFight();
        Scene.StoneAverageLv = (Attackers?.GetStoneAvLv() ?? 0) / 10.0;
        Scene.RandomAllSceneObject();
        Scene.UpdateDist();
        Scene.ReInitTime();
        ContinueWithNextFight();
    }

    public override void SkipBattle()
    {
        if (!Scene.IsServerAutoBattle())
        {
            // The real end is found by a run without views, from the record with these commands.
            Scene.Cmd.PushCmd(new SetAutoSkillCmd { fighterAiSkillState = FighterAiSkillState.MasterSkill, teamType = ETeamType.Attacker }, 1, true);
            Scene.Cmd.PushCmd(new SetAutoGhostSkillCmd { TeamType = ETeamType.Attacker, IsAuto = 1 }, 1, true);
            // From here on OnUpdate returns at its first test, so no rule in it can end the battle
            // again or replace the Skip state.
            BattleOver = true;
            Scene.GameOverState = (int)GameState.Skip;
            Scene.DispatchEvent(EBattleStateView.SkipBattleNotServerAuto);
        }
        base.SkipBattle();
    }

    protected override long CarryOverAttackers(i_fight_arg battleData)
    {
        var type = (EBattleType)battleData.fight_type;
        if (!IsBattleTypeDynamicProp(type)) return 0;

        Attackers!.InitDynamicProps(battleData.cards);
        // Story battles hand on the energy as well as the card values; a SeasonTower battle takes
        // over the cards but returns 0.
        return IsBattleTypeStoryProp(type) ? battleData.spiritual_power : 0;
    }

    protected override void CarryOverDefenders(i_fight_arg battleData)
    {
        var type = (EBattleType)battleData.fight_type;
        // A RogueLikeBoss battle matches neither case: its attackers carry values over, its
        // defenders do not.
        if (IsBattleTypeDynamicNormalProp(type)) Defenders!.InitDynamicProps(battleData.defender_cards);
        else if (IsBattleTypeStoryProp(type)) Defenders!.InitStoryProps();
    }

    private bool TryLoadNextBout()
    {
        // The entry is added before the search for further teams, so the last bout gets one too.
        Scene.MultiplyGameOverState.Add((int)(Defenders!.IsAllDead ? GameState.ArmyWin : GameState.EnemyWin));
        if (!HasNextTeam(Attackers!) || !HasNextTeam(Defenders)) return false;

        LeaveStillFrame();
        if (Scene.IsWeb) LoadNexBout();
        else
        {
            WaitNextBattle = true;
            Scene.DispatchEvent(EBattleStateView.BoutEndWait);
        }
        return true;
    }

    /// <summary>
    /// Works on an ArrayIndex counted from 1: with three teams, 2 leaves another and 3 does not. A
    /// missing team list compares as false.
    /// </summary>
    private static bool HasNextTeam(TeamData team) => team.fight_team?.Count > team.ArrayIndex;

    private void InitBout(TeamData? team)
    {
        if (team == null) return;
        team.ArrayIndex++;
        team.InitBout(BoutCount);
    }
}
