using static BattleDef;

// The world advances one frame for each fixed step, so the engine's time scale is the speed of the battle.
public sealed partial class BattleManager
{
    private const long AutoJointSkillFunction = 67;

    /// <summary>The connection is lost and the player is being asked.</summary>
    public static bool GameNetTipsPause;

    private bool _pause;

    /// <summary>Reads true also while the connection is lost.</summary>
    public bool Pause
    {
        get => _pause || GameNetTipsPause;
        set
        {
            GameConsole.Info(value ? "调试战斗暂停" : "调试战斗继续");
            if (!value && !IsBegin && Scene != null) Log.Error("还没开始战斗就已经取消暂停");
            _pause = value;
        }
    }

    public static void GameNetTipsPauseBattle(bool hideUI)
    {
        GameConsole.Info("调试断线重连暂停");
        GameNetTipsPause = true;
    }

    public static void GameNetTipsResumeBattle()
    {
        GameConsole.Info("调试断线重连继续");
        GameNetTipsPause = false;
    }

    /// <summary>Everybody freezes; with <paramref name="hideUI"/> the interface goes too.</summary>
    public void PauseBattle(bool hideUI)
    {
        if (Pause) return;
        BattleView.SetBattleViewPause(false);
        if (View != null) View.Node.Active = !hideUI;
    }

    public void ResumeBattle()
    {
        if (!Pause) return;
        BattleView.ResumeBattleViewPause(false);
        if (View != null) View.Node.Active = true;
    }

    /// <summary>1 shows a button of the pause panel.</summary>
    public void SetPauseBtnState(int btn1State, int btn2State, int btn3State) =>
        (PauseBtn1Enabled, PauseBtn2Enabled, PauseBtn3Enabled) = (btn1State == 1, btn2State == 1, btn3State == 1);

    public float GetCurSpeed() => RunSpeed;

    public void LuaCallCsSetSpeed(int index)
    {
        if (uid == 0) uid = ReadPlayerUid();
        RunSpeed = Speeds[index];
    }

    public void SetExSpeedIndex(int exIndex) => ExSpeedIndex = exIndex;

    /// <summary>From the next frame on.</summary>
    public void SetAutoMasterSkill(ETeamType team, bool enabled) => Scene?.Cmd.PushCmd(
        new SetAutoSkillCmd { fighterAiSkillState = enabled ? FighterAiSkillState.MasterSkill : FighterAiSkillState.Normal, teamType = team }, 1, true);

    public void SetAutoJointSkillOpen(bool isOpen) => isAutoJointSkillOpen = isOpen;

    /// <summary>The scripts answer through <see cref="SetAutoJointSkillOpen"/>.</summary>
    public void CheckAutoJointSkillOpen() => Tell(CallLuaFunctionOpen, static table => table.Set("function_id", AutoJointSkillFunction));

    protected override void OnFixedStep()
    {
        if (!IsBegin || Pause || Scene is not { Battle.IsRunnig: true } scene) return;
        scene.OnUpdate();
        battleGuideManager?.OnUpdate();
    }
}
