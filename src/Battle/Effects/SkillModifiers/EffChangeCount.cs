/// <summary>
/// Changes once, at the start, how many uses remain to the bearer's effects of the listed rows.
/// OnBegin gathers the effects of each row and Change adjusts them one by one; without listed rows
/// nothing happens.
/// </summary>
public sealed class EffChangeCountCfg : EffectCfg<EffChangeCount>
{
    public readonly int ChangeNum;
    public readonly bool IsOverLimit;
    public readonly long[]? BuffIds;

    public EffChangeCountCfg(battle_effect_cfg row) : base(row, 2)
    {
        ChangeNum = Whole(0);
        IsOverLimit = BattleUtils.EqualDouble(Plain(1), 1);
        BuffIds = ParamCount > 2 ? LongsFrom(2) : null;
    }

    protected override void Fill(EffChangeCount effect)
    {
        effect.ChangeNum = ChangeNum;
        effect.IsOverLimit = IsOverLimit;
        effect.BuffIds = BuffIds;
    }
}

/// <summary>Gives other effects of the bearer more uses, or takes some.</summary>
public sealed class EffChangeCount : BaseEffect
{
    public int ChangeNum;

    /// <summary>More than the row allows.</summary>
    public bool IsOverLimit;

    public long[]? BuffIds;

    public override void OnBegin()
    {
        if (Bearer is not { } fighter) return;
        // Locals keep the values steady for the whole loop, even if a change ends this very
        // effect.
        var (change, isOverLimit, rows) = (ChangeNum, IsOverLimit, BuffIds ?? []);
        foreach (var row in rows)
        {
            var effects = Scene.Pool.Create<EffectList>();
            fighter.Effect.GetAllAloneEffect(effects, row);
            for (var i = 0; i < effects.Count; i++)
            {
                // An earlier change may have ended an effect further down the list, so each is
                // checked just before its turn.
                if (effects.IsLive(i)) Change(effects[i], change, isOverLimit);
            }
            Scene.Pool.Release(effects);
        }
    }

    private static void Change(BaseEffect effect, int change, bool isOverLimit)
    {
        var left = effect.GetRemainTriggerCount();
        var most = effect.GetOrignMaxTriggerCount();
        // With 2 left, -2 or -3 ends the effect, while a change of 0 never ends one that has 0
        // left. Without IsOverLimit, +4 on 3 of 5 takes the capping case, and +1 on 5 of 5 does
        // nothing.
        if (left + change < 0 || (change < 0 && left + change == 0)) effect.OnTriggerOver();
        else if (isOverLimit) effect.ExtraOverLimitCount += change;
        else if (left < most && left + change > most) effect.ExtraCanTriggerCount = effect.TriggerCount - effect.ExtraOverLimitCount;
        else if (left < most || change < 0) effect.ExtraCanTriggerCount += change;
    }
}
