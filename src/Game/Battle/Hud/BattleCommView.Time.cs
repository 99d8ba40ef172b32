/*
 * Runs two separate countdowns. The fight clock is dEndTime minus the scene's time, worked out by
 * UpdateTime in every OnUpdate between the start and the end of a fight. The wait on the skip
 * button is counted in battle frames by OnSkipBattleTimer, which a repeating timer calls until
 * skipFrames is used up. The handlers for the start, the next bout and the end of a fight set
 * bStart and bEnd, and also refresh bonds, close the bond window or show the final faces.
 */
using static BattleDef;

// The clock of the fight, and the button that ends it early.
public sealed partial class BattleCommView
{
    private const int SecondsOfMinute = 60;

    private LumoText? timeTxt, txtSkipBattle;
    private Node? SkipBattle, objSkipTime;
    private double dTotal, dEndTime;

    /// <summary>Frames until the skip button works, and the frame in which they were counted.</summary>
    private long skipFrames, skipCounted;

    private bool bStart, bEnd;
    /// <summary>
    /// No time on the clock equals -1, so the first value is always written.
    /// </summary>
    private int shownSeconds = -1;

    /// <summary>The clock counts in seconds of the slowest speed.</summary>
    private float TimeScaleParam = 1;

    public void SetTimeTxtPos(float y)
    {
        if (timeTxt != null) timeTxt.UiRect.AnchoredPosition = timeTxt.UiRect.AnchoredPosition with { Y = y };
    }

    /// <param name="disableTime">Seconds that the player has to wait before the button works.</param>
    public void ShowSkipBtn(bool isShow, int disableTime)
    {
        SkipBattle.Show(isShow);
        // Zero or less merely shows or hides the button and leaves a running wait as it is.
        if (disableTime <= 0 || Manager.Scene is not { } scene) return;
        objSkipTime.Show(true);
        (skipFrames, skipCounted) = (disableTime * FrameRate, scene.Frame);
        // Called once directly, so the number appears now and not after the first second.
        OnSkipBattleTimer();
        TimerManager.RemoveTimer(OnSkipBattleTimer);
        TimerManager.AddTimer(1, OnSkipBattleTimer, once: false, ignoreScale: false, 0);
    }

    private void BindTime()
    {
        timeTxt = Transform.Part<LumoText>("time/num");
        if (Manager.Scene is not { } scene) return;
        if (scene.msgBattleMsgCur?.fight_type == (uint)EBattleType.TryPlay) Transform.NodeAt("time").Show(false);
        StartClock(scene);
    }

    private void BindSkip()
    {
        Bind("Content/SkipBtn", OnSkipBattle);
        SkipBattle = Transform.NodeAt("Content/SkipBtn");
        objSkipTime = Transform.NodeAt("Content/SkipBtn/SkipTime");
        txtSkipBattle = Transform.Part<LumoText>("Content/SkipBtn/SkipTime/txtSkipBattle");
    }

    private void StartClock(BattleScene scene)
    {
        dTotal = scene.Cfg?.time ?? 0;
        dEndTime = scene.Time + dTotal;
    }

    private void UpdateTime()
    {
        if (!bStart || bEnd || !BattleManager.IsBattleRun || Manager.Scene is not { } scene) return;
        var left = dEndTime - scene.Time;
        // Once set, this stops further updates, with 00:00 as the last text, until OnStartFight
        // clears it.
        bEnd = left <= 0;
        // With 90 seconds left and a slowest speed of 1.5 this gives 60, written as 01:00.
        var seconds = bEnd ? 0 : (int)Math.Floor(left / TimeScaleParam);
        // Spares the text a rewrite in frames where the whole second has not changed.
        if (seconds == shownSeconds) return;
        shownSeconds = seconds;
        timeTxt.Write($"{seconds / SecondsOfMinute:00}:{seconds % SecondsOfMinute:00}");
    }

    private void OnStartFight()
    {
        if (Manager.Scene is not { } scene) return;
        (bStart, bEnd) = (true, false);
        dEndTime = scene.Time + dTotal;
    }

    private void OnStartNextFight()
    {
        if (Manager.Scene is not { } scene) return;
        // Has to precede OnStartFight, which computes the end from dTotal; the next bout may have
        // another length.
        StartClock(scene);
        OnStartFight();
        RefreshJiban();
        Manager.CloseEmbattleShackleWindow();
    }

    private void OnEndFight()
    {
        (bStart, bEnd) = (false, true);
        Manager.CloseEmbattleShackleWindow();
        ShowEndExpressions();
    }

    private void OnSkipBattleTimer()
    {
        if (Manager.Scene is { } scene && skipFrames > 0)
        {
            // The time of the battle is set back by each bout, its frames only by a restart.
            skipFrames -= Math.Max(scene.Frame - skipCounted, 0);
            // Taken anew even after a restart: if the frame falls from 900 to 5, nothing is
            // subtracted and counting goes on from 5.
            skipCounted = scene.Frame;
        }
        if (skipFrames > 0)
        {
            // Rounds up, so 0 is never shown while the wait lasts: at a FrameRate of 30, 31 frames
            // read 2 and a single frame reads 1.
            txtSkipBattle.Write(((skipFrames + FrameRate - 1) / FrameRate).ToString());
            return;
        }
        objSkipTime.Show(false);
        TimerManager.RemoveTimer(OnSkipBattleTimer);
    }

    private void OnSkipBattle()
    {
        if (Manager.Scene is { Battle: { BattleOver: false } battle }) battle.SkipBattle();
    }
}
