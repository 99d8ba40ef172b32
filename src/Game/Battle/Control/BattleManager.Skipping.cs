using static BattleDef;

// A battle is decided by its argument and the player's commands, so its end can be found without showing it.
public sealed partial class BattleManager
{
    private const string TransitionPath = "UI/UI_effect/fubenzhuanchang_effect/ef_fubenzhuanchang", TouchHint = "ef_dianji", TransitionPool = "Default";
    private const float RebuildAfter = 0.6f, TransitionEnd = 1.3f, OutOfSight = 2000;

    private Transform? transition;

    /// <summary>Starts the same battle over, behind a transition. The ids are for a battle that was built from such.</summary>
    public void RestartGame(long[]? attackerSids, long[][]? defenserSids)
    {
        if (Pause || Scene is not { Battle.BattleOver: false } scene) return;
        scene.Battle.WaitNextBattle = isWaveAwaited = false; // the next wave stays away
        CommonEffect.Instance.SetGhostFadeState(false);
        CommonEffect.Instance.Clear();
        BattleCommonEff?.Dispose();
        StillFrameEffect?.Clear();
        Clock.Scale = 0;
        Pause = true;
        if (View != null && View.SkillView != null) View.SkillView.Sp = 0;
        // the pool says nothing of an effect that it can't load, the preload does
        FPoolManager.Instance.CacheObjToPool(TransitionPath, ready =>
        {
            if (this == null) return;
            if (ready != null) FPoolManager.Instance.LoadObjectFromPool(TransitionPath, View, (_, effect) => transition = effect, TransitionPool);
            if (Engine.Objects.Scene.Find(TouchHint) is { } hint) hint.Active = false;
            Clock.Scale = 1;
            if (transition == null)
            {
                Rebuild(attackerSids, defenserSids);
                return;
            }
            MoveSkillBar(OutOfSight);
            transition.Node.GetOrAdd<UIParticleOrderChange>();
            GameUtility.DelayRun(this, RebuildAfter, () =>
            {
                Rebuild(attackerSids, defenserSids);
                MoveSkillBar(-OutOfSight);
            });
            GameUtility.DelayRun(this, TransitionEnd, DropTransition);
        }, TransitionPool);
    }

    public void DestroyFighterRoot()
    {
        var scope = View != null && View.fighterSkillView != null ? View.fighterSkillView : null;
        if (scope != null) scope.SetParent(null);
        foreach (var view in EffectRoot.GetAll<BaseEffectView>(Reach.Below)) view.Remove();
        FighterRoot.Destroy();
        FighterRoot = AddRoot("FighterRoot");
        if (scope != null) scope.SetParent(FighterRoot.Transform);
    }

    private void MoveSkillBar(float way)
    {
        if (View != null && View.SkillView != null) View.SkillView.Transform.LocalPosition += new Vector3(0, way, 0);
    }

    private void DropTransition()
    {
        if (transition != null) FPoolManager.Instance.PutInPool(transition, TransitionPool, true);
        transition = null;
    }

    private void Rebuild(long[]? attackerSids, long[][]? defenserSids)
    {
        if (Scene is not { Battle.BattleOver: false } scene)
        {
            DropTransition();
            return;
        }
        EndEffects();
        if (scene.msgBattleMsgCur is { } arg) scene.ReInit(arg, scene.UseDefender);
        else if (IsTestBattle) scene.ReInit(CurTestAttackerSid, CurTestDefenderSid);
        else scene.ReInit(attackerSids, defenserSids);
        begin?.Invoke(scene);
        battleGuideManager = battleGuideManager?.StartOver();
        battleHubBubbleManager?.Stop();
        battleHubBubbleManager?.AddBattleEvent();
        if (NormalView != null) NormalView.Reinit(scene);
        CommonEffect.Instance.ReInit();
        StillFrameEffect = new();
        StillFrameEffect.SetData();
        DestroyFighterRoot();
        SceneObjects.Clear(); // who was still running in has never been in the world that forgets him
        ConnectView.Clear();
        scene.Battle.LoadTeams(null);
        if (View != null) View.StartOver();
        SetBattleStart();
        ShowBattleTeam();
    }

    /// <summary>None lingers into the new fight, wherever its fighter has left it.</summary>
    private static void EndEffects()
    {
        foreach (var view in Engine.Objects.Scene.All<BaseEffectView>())
        {
            view.Remove();
            view.RemoveDelay();
        }
    }

    /// <summary>A second world fights the rest, from the same argument and all that the player has done so far.</summary>
    private void OnSkipBattleNotServerAuto()
    {
        if (Scene is not { } shown || replyBattleData is not { } arg) return;
        RemoveEvent();
        // the first one has been switched on already
        for (var slot = 1; slot < shown.Battle.AtkAutoGhostSkillDatas.Count && !IsRecord; slot++)
            shown.Cmd.PushCmd(new SetAutoGhostSkillCmd { TeamType = ETeamType.Attacker, GhostIndex = slot, IsAuto = 1 }, 1, true);
        var actions = shown.Cmd.GetPlayerAllAction();
        var commands = shown.Cmd.GetPlayerCmd();
        if (arg.attacker_team.Count == 0) Log.Error("此战斗不可跳过");
        else if (BuildScene(arg, null) is { } rest) Scene = rest;
        var isSameWorld = ReferenceEquals(Scene, shown);
        Scene.InitCmd(arg.fight_cmd);
        if (!IsRecord)
        {
            Scene.AddCmd(commands);
            Scene.Cmd.SetPlayerAllAction(actions);
        }
        AddEvent(isShown: isSameWorld);
        statistics = new(Scene);
        statistics.InitCurData(FirstBout);
        if (isSameWorld) return;
        // no further wave may wait for its views
        Scene.IsWeb = true;
        Scene.Battle.DispatchEvent(EBattleState.StartFight);
        HeadlessBattle.Finish(Scene, IsRecord ? null : _ => SetAutoMasterSkill(ETeamType.Attacker, true));
        if (NormalView != null) NormalView.ClearBattle(); // nobody ends a cast any more, and who casts doesn't pose
    }
}
