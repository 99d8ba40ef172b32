using static BattleDef;

/// <summary>
/// The screen during a great skill: the battle stands still and the panels leave, only the floating layer keeps its place.
/// When several skills overlap, the last one brings everything back.
/// </summary>
internal sealed class SkillStage(BattleView view)
{
    private const float Away = 3000;

    private double end;
    private Vector2 place, tipsPlace;

    /// <summary>The battle whose still frame is waited for.</summary>
    private BaseBattle? still;

    /// <summary>A skill is being presented.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>The panels are away, perhaps a little longer than the presentation.</summary>
    public bool IsCleared { get; private set; }

    public void Clear(float seconds)
    {
        BattleView.SetBattleViewPause(true);
        StopWaiting();
        MoveAway();
        IsPlaying = true;
        end = Math.Max(end, Clock.Now + seconds);
        TimerManager.RemoveTimer(End);
        TimerManager.AddTimer((float)(end - Clock.Now), End, once: true, ignoreScale: false, 0);
    }

    /// <summary>Waits for no still frame any more: the fight that it belonged to is over.</summary>
    public void Reset()
    {
        if (!IsPlaying) Return();
    }

    public void Dispose()
    {
        TimerManager.RemoveTimer(End);
        StopWaiting();
    }

    private void End()
    {
        IsPlaying = false;
        var battle = BattleManager.Inst.Scene?.Battle;
        var isStill = battle?.IsInStillFrame() == true;
        BattleView.ResumeBattleViewPause(!isStill);
        if (!isStill)
        {
            Return();
            return;
        }
        still = battle;
        still!.Hear(EBattleStateView.StillFrameEnd, Return);
    }

    private void StopWaiting()
    {
        still?.Unhear(EBattleStateView.StillFrameEnd, Return);
        still = null;
    }

    private void MoveAway()
    {
        if (IsCleared) return;
        IsCleared = true;
        if (view.Transform is UiRect root) root.AnchoredPosition = (place = root.AnchoredPosition) + new Vector2(0, Away);
        if (view.TipsView is { } tips && tips != null)
        {
            var floating = (UiRect)tips.Transform;
            floating.AnchoredPosition = (tipsPlace = floating.AnchoredPosition) - new Vector2(0, Away);
            tips.SetDamageBarActive(false);
            tips.SetBreakBarActive(false);
        }
        if (view.fighterTopView != null) view.fighterTopView.HideAllHP();
    }

    private void Return()
    {
        StopWaiting();
        if (!IsCleared) return;
        IsCleared = false;
        BattleView.RefreshBattleViewFade();
        if (view.Transform is UiRect root) root.AnchoredPosition = place;
        if (view.TipsView is { } tips && tips != null)
        {
            ((UiRect)tips.Transform).AnchoredPosition = tipsPlace;
            tips.SetDamageBarActive(true);
            tips.SetBreakBarActive(true);
        }
        if (view.fighterTopView != null) view.fighterTopView.ShowAllHP();
    }
}
