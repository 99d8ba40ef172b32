using static BattleDef;

/// <summary>While a master skill holds the battle still, the light goes down and only those it is about move.</summary>
public sealed class BattleStillFrameEffect
{
    public BattleScene? Scene;
    public bool Bright = true;
    public List<FighterView>? BrightFighters = [];

    public void SetData()
    {
        Scene = BattleManager.Inst.Scene;
        if (Scene?.Battle is not { } battle) return;
        battle.AddEvent(EBattleStateView.StillFrameStart, OnStillFrameStart);
        battle.AddEvent(EBattleStateView.StillFrameEnd, OnStillFrameEnd);
    }

    public void Clear()
    {
        if (Scene?.Battle is { } battle)
        {
            battle.RemoveEvent(EBattleStateView.StillFrameStart, OnStillFrameStart);
            battle.RemoveEvent(EBattleStateView.StillFrameEnd, OnStillFrameEnd);
        }
        Scene = null;
        BrightFighters?.Clear();
        BrightFighters = null;
    }

    private static void OnStillFrameStart(object[] args) => Refresh();

    private static void OnStillFrameEnd(object[] args) => Refresh();

    private static void Refresh()
    {
        BattleView.RefreshBattleViewFade();
        BattleView.RefreshbattlePauseView(true);
    }
}
