/*
 * Adds up the MP that overflows while the effect runs, up to a limit, and pays a share of the sum
 * back when it ends normally. An abnormal end, or one before the start, pays nothing.
 */
using static BattleDef;

public sealed class EffSaveExMpCfg : EffectCfg<EffSaveExMp>
{
    public readonly long LimitNum;
    public readonly double Percent;

    public EffSaveExMpCfg(battle_effect_cfg row) : base(row, 2)
    {
        LimitNum = Whole(0);
        Percent = Plain(1);
    }

    protected override void Fill(EffSaveExMp effect)
    {
        effect.LimitNum = LimitNum;
        effect.Percent = Percent;
    }
}

/// <summary>Saves MP that the bearer has no room for and gives some of it back at the end.</summary>
public sealed class EffSaveExMp : BaseEffect
{
    public long LimitNum;
    public double Percent;
    private long TotalHeal;
    private Fighter? watched;

    public override void OnBegin()
    {
        watched = Bearer;
        watched?.Hear<long>(ESceneObjectEvent.OverMp, OnOverMp);
    }

    public override void BeforeEnd(bool isAbnormal)
    {
        // Unsubscribes before paying, so that overflow from the refund itself is not counted.
        StopListening();
        // Rounds up: 0.5 of 101 saved gives 51.
        if (!isAbnormal && IsStarted) Bearer?.AddMp((long)Math.Ceiling(Percent * TotalHeal), true, false);
    }

    public override void OnEnd() => StopListening();

    private void OnOverMp(long excess)
    {
        // With a limit of 100, 80 saved plus 30 makes 100, and listening stops there.
        TotalHeal = Math.Min(TotalHeal + excess, LimitNum);
        if (TotalHeal == LimitNum) StopListening();
    }

    private void StopListening()
    {
        watched?.Unhear<long>(ESceneObjectEvent.OverMp, OnOverMp);
        watched = null;
    }
}
