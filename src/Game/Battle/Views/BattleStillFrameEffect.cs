using static BattleDef;

/// <summary>While a master skill holds the battle still, the light goes down and only those it is about move.</summary>
public sealed class BattleStillFrameEffect
{
    public BattleScene? Scene;
    public bool Bright = true;
    public List<FighterView>? BrightFighters = [];

    private readonly Subscriptions heard = new();

    public void SetData()
    {
        Scene = BattleManager.Inst.Scene;
        heard.Add(Scene?.Battle, EBattleStateView.StillFrameStart, Refresh);
        heard.Add(Scene?.Battle, EBattleStateView.StillFrameEnd, Refresh);
    }

    public void Clear()
    {
        heard.End();
        Scene = null;
        BrightFighters?.Clear();
        BrightFighters = null;
    }

    private static void Refresh()
    {
        BattleView.RefreshBattleViewFade();
        BattleView.RefreshbattlePauseView(true);
    }
}
