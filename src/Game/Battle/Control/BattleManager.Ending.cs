using static BattleDef;

// The end: the result goes to the scripts, the winners pose, the teams leave, and when the scripts are done the battle goes.
public sealed partial class BattleManager
{
    private const long EndDelayRow = 22;
    private const float LeaveDelay = 1;

    /// <summary>The scripts have shown the victory; nobody moves any more.</summary>
    public static void ShowFightPoseEnd()
    {
        if (!IsBattleRun || Inst.Scene is not { Battle.BattleOver: true } scene) return;
        if (BattleView.BattleViewPause) BattleView.ResumeBattleViewPause(true);
        scene.DispatchEvent(EBattleState.FightPoseEnd);
        // after a skip the figures are those of the world before
        if (Inst.NormalView is { } shown && shown != null && !ReferenceEquals(shown.Scene, scene)) shown.ClearBattle();
        scene.Battle.BattleSettlement = true;
        EndFlights();
    }

    /// <summary>The world stands now: what flies would never arrive, and what lingers never go.</summary>
    private static void EndFlights()
    {
        foreach (var view in Engine.Objects.Scene.All<BaseEffectView>())
        {
            if (view is EffectMissleView) view.Remove();
            view.RemoveDelay();
        }
    }

    /// <summary>For a finale: only the floating words stay.</summary>
    public void HideBattleViewExceptTips()
    {
        if (View == null) return;
        foreach (var layer in (Component?[])[View.UiRoot, View.fighterTopView, View.fighterFootView, View.fighterSkillView])
            if (layer != null) layer.Node.Active = false;
        BattleUsualRoot.Active = false;
    }

    private void OnEndFight()
    {
        if (View != null && View.MaskImage != null) View.MaskImage.Active = true;
        var commands = Scene?.Cmd.GetPlayerCmd();
        if (!IsRecord && replyBattleData is { } arg)
        {
            arg.fight_cmd = commands;
            BattleRecordManager.Inst.MakeRecord(arg, Scene?.Sid ?? 0);
        }
        FightBoutEnd();
        if (!IsRecord && Scene is { } scene)
        {
            var isWon = scene.GameOverState == (int)GameState.ArmyWin;
            var bouts = BoutsOf(scene, isWon);
            GetBattleResult(isWon && bouts is null, bouts, commands, (int)scene.Frame, null)?.Dispose();
        }
        if (View != null && View.fighterTopView != null) View.fighterTopView.TellTheRest();
        if (TopBarRoot != null) TopBarRoot.Active = false;
        Scene?.BattleSettlementClearEffect();
        WaitForEnd();
    }

    private void WaitForEnd()
    {
        var delays = QVUtils.ToIntArray(ConfigManager.Instance.GetConfigFromDic<battle_define_cfg>(EndDelayRow)?.Value ?? "", '+');
        var state = (GameState)(Scene?.GameOverState ?? (int)GameState.Skip);
        var place = state == GameState.ArmyWin ? 0 : 1;
        if (state is GameState.ArmyWin or GameState.OutOfTime or GameState.EnemyWin && place < delays.Length) GameUtility.DelayRun(this, delays[place], EndFight);
        else EndFight();
    }

    private void EndFight()
    {
        GameConsole.Info("[BattleManager]OnEndFight");
        CommonEffect.Instance.SetGhostFadeState(false);
        StillFrameEffect?.Clear();
        if (View != null) View.ExitBattleTeam(() => Leave(LeaveDelay));
        else Leave(0);
        BattleResManager.Inst.SetDefaultPoolName();
    }

    /// <summary>A battle with a stage of its own takes the controller with it; any other one only its interface.</summary>
    private void Leave(float delay)
    {
        var hasView = View != null;
        var combiner = new AsyncCombiner();
        var handle = combiner.CreateAsyncHandle();
        if (IsStageOwner) combiner.AddCompletionCall(Destroy);
        else if (hasView) combiner.AddCompletionCall(DropInterface);
        if (!hasView) Log.Info("开始调用FightAllEnd");
        FightAllEnd(() =>
        {
            if (delay > 0) GameUtility.DelayRun(this, delay, handle.Finish);
            else handle.Finish();
        });
    }

    private void DropInterface()
    {
        if (View != null) View.Node.Destroy();
        View = null;
        if (TopBarRoot != null) TopBarRoot.Destroy();
        TopBarRoot = null;
        ForgetSides();
    }

    private static void FightAllEnd(CallBack done)
    {
        GameConsole.Info("调试3");
        Tell(CallLuaFightAllEnd, done, static _ => { });
    }
}
