using static BattleDef;

/// <summary>What the four kinds of battle share: two sides of fighters, SP that grows back, a time limit, an end.</summary>
public abstract partial class TeamBattle(BattleScene scene) : BaseBattle(scene)
{
    /// <summary>Whether a side still gets AIs.</summary>
    public enum BountType
    {
        Null = 0,
        Over = 1,
    }

    public BountType SelfType { get; protected set; }

    public BountType EnemyType { get; protected set; }

    protected double BeginTime { get; private set; }

    protected double IdleTime { get; set; }

    protected double BoutTime => Scene.Time - BeginTime;

    protected bool IsOneSideDown =>
        (Defenders!.IsAllDead || Attackers!.IsAllDead) && (Attackers!.AllInDeadBehavior || Defenders.AllInDeadBehavior); // both sides exist once Init has run

    protected bool IsTimeOver => BattleUtils.GreaterEqual(BoutTime, TotalTime);

    public override void Restart()
    {
        base.Restart();
        SelfType = EnemyType = BountType.Null;
    }

    /// <summary>The frame of a battle that goes on: SP grows back, still frames run.</summary>
    protected void GoOn()
    {
        if (BattleUtils.Greater(IdleTime, Attackers!.mSpResumeTime)) RecoverSp();
        StillFrameUpdate();
    }

    protected void End(GameState state, object result)
    {
        LeaveStillFrame();
        BattleOver = true;
        Scene.GameOverState = (int)state;
        Scene.DispatchEvent(EBattleStateView.EndFight, result);
        ClearBattle();
    }

    /// <summary>For whoever shows the battle: with this bout all is lost, whatever further teams there are.</summary>
    public void GiveUp()
    {
        WaitNextBattle = false;
        End(GameState.EnemyWin, false);
    }

    public override void SkipBattle() => End(GameState.Skip, GameState.Skip);

    public override void Fail(string reason)
    {
        if (BattleOver) return;
        Log.Error($"[{GetType().Name}] battle {Scene.Sid}: {reason}");
        Fail();
    }

    public override void LoadTeams(object? param) => AnnounceTeams(param);

    public override void LoadNextTeams() => AnnounceTeams(null);

    public override void OnStartNextFight()
    {
        // Entering a fight sets off passive skills, which may change the lists.
        foreach (var fighter in (Fighter[])[.. AllTeamFighters, .. AllFighters]) EnterScene(fighter);
    }

    /// <summary>After a change of bout: without views the fight goes on at once, else whoever shows it continues.</summary>
    protected void ContinueWithNextFight()
    {
        if (Scene.IsMultipleAutoBattle())
            Scene.Cmd.PushCmd(new SetAutoSkillCmd { fighterAiSkillState = FighterAiSkillState.MasterSkill, teamType = ETeamType.Attacker }, 1, false);
        if (Scene.IsWeb) OnStartNextFight();
        else Scene.DispatchEvent(EBattleStateView.WaitNextFight);
    }

    protected void EnterScene(Fighter fighter)
    {
        StartPassiveSkill(ESkillTriggerTime.EnterScene, fighter, null, null);
        if (fighter is not VirtualFighter) fighter.initTeamDis();
    }

    protected void ClearBattle()
    {
        Unhear(EBattleState.StartFight, OnStartNextFight);
        ClearTeam(Attackers);
        ClearTeam(Defenders);
        SetStillNone();
    }

    protected void OnFightPoseEnd()
    {
        Unhear(EBattleState.FightPoseEnd, OnFightPoseEnd);
        foreach (var team in AllTeams)
        {
            foreach (var fighter in team?.ArrayAll ?? []) fighter?.Effect.ClearAllTimeEffect(0);
        }
    }

    /// <summary>Both sides gain on the attackers' period.</summary>
    private void RecoverSp()
    {
        IdleTime = 0;
        if (Attackers!.AnyAliveFighter != null) Attackers.AddSP(1, true);
        if (Defenders!.AnyAliveFighter != null) Defenders.AddSP(1, true);
        if (!GmMode) return;

        Attackers.Mp = GmAddMp;
        Attackers.AddSP(GmAddSp, false);
    }

    private void AnnounceTeams(object? param)
    {
        Announce(Attackers, param);
        Announce(Defenders, param);
    }

    private void Announce(TeamData? team, object? param)
    {
        foreach (var fighter in team?.ArrayAll ?? [])
        {
            if (fighter != null) Announce(new ObjectCreation(fighter, param));
        }
        if (team?.ArrayTeamFight is { } teamFighter) Announce(new ObjectCreation(teamFighter, null));
    }

    private void Announce(ObjectCreation created)
    {
        Scene.DispatchEvent(ESceneObjectEvent.SceneObjectCreate, created);
        Scene.DispatchEvent(ESceneObjectViewEvent.SceneObjectCreate, created);
    }

    /// <summary>Ends a side's part in the battle. Who is casting may finish.</summary>
    private static void ClearTeam(TeamData? team)
    {
        foreach (var fighter in team?.ArrayAll ?? [])
        {
            if (fighter == null) continue;
            if (!fighter.IsDie && fighter.ReadyOrRunningDoBehavior is not (SkillBehavior or PassiveSkillBehavior)) StopBehaviors(fighter);
            fighter.AddState(EFightState.BattleOverNoEffect);
            Disarm(fighter);
        }

        if (team?.ArrayTeamFight is not { } teamFighter) return;
        StopBehaviors(teamFighter);
        Disarm(teamFighter);
    }
}
