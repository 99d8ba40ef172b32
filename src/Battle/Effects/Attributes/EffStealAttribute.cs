/*
 * Moves shares of the bearer's attributes to the author, for the codes listed in the row. OnBegin
 * fixes the limits, steals and starts to listen; a change of a source attribute or of the stacks
 * cancels the whole steal and does it again. TransData and AddData hold, for each entry, what was
 * taken and given, so that CancelSteal can undo it. Lost stacks and the end may leave a part with
 * the author.
 */
using static BattleDef;

public sealed class EffStealAttributeCfg : EffectCfg<EffStealAttribute>
{
    public readonly int StealType;
    public readonly double Percent;
    public readonly double LimitPercent;
    public readonly double ReservePercent;
    public readonly double LimitReservePercent;
    public readonly int[] PropsType;

    public EffStealAttributeCfg(battle_effect_cfg row) : base(row, 6)
    {
        StealType = Whole(0);
        Percent = Plain(1);
        LimitPercent = Plain(2);
        ReservePercent = Plain(3);
        LimitReservePercent = Plain(4);
        PropsType = WholesFrom(5);
    }

    protected override void Fill(EffStealAttribute effect)
    {
        effect.StealType = StealType;
        effect.Percent = Percent;
        effect.LimitPercent = LimitPercent;
        effect.ReservePercent = ReservePercent;
        effect.LimitReservePercent = LimitReservePercent;
        effect.PropsType = PropsType;
        // The code list is shared with the configuration, but these arrays are new for each Fill,
        // so that each effect has its own limits and its own count of what was kept. Index i is
        // the same code in all of them.
        effect.LimitValue = new long[PropsType.Length];
        effect.LimitReserveValue = new long[PropsType.Length];
        effect.CurReserveValue = new long[PropsType.Length];
    }
}

/// <summary>The author gains a share of the bearer's attributes, and may keep a part of it.</summary>
public sealed class EffStealAttribute : BaseEffect
{
    private const int AtEnd = -1;

    /// <summary>0 also takes it from the bearer.</summary>
    public int StealType;
    public double Percent;
    public double LimitPercent;
    public double ReservePercent;
    public double LimitReservePercent;
    public int[]? PropsType;
    public long[]? LimitValue;
    public long[]? LimitReserveValue;
    public long[]? CurReserveValue;
    public Fighter? Defense;
    private readonly long[] TransData = new long[(int)EFightTransProp.MaxCount];
    private readonly long[] AddData = new long[(int)EFightTransProp.MaxCount];
    private bool isListening;

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense == null || Attack == null || ReferenceEquals(Defense, Attack) || PropsType == null) return;
        // Limits are measured before the first steal, so the author's own gain does not raise
        // them.
        for (var i = 0; i < PropsType.Length; i++)
            (LimitValue![i], LimitReserveValue![i], CurReserveValue![i]) = (LimitOf(PropsType[i], LimitPercent, long.MaxValue), LimitOf(PropsType[i], LimitReservePercent, 0), 0); // made with the codes
        DoSteal();
        // Listening starts after the first steal, so changes which that steal causes do not come
        // back to OnPropChange.
        Defense.Hear<PropChange>(ESceneObjectEvent.Prop, OnPropChange);
        isListening = true;
    }

    public override void OnOverlayUpdate()
    {
        if (!isListening || OverlayCount == PrevOverlayCount) return;
        // Going from 5 stacks to 3 passes 2, and a part of their gain may be kept; more stacks
        // pass 0, which keeps nothing.
        CancelSteal(Math.Max(PrevOverlayCount - OverlayCount, 0));
        DoSteal();
    }

    public override void OnEnd()
    {
        if (isListening)
        {
            // This comes before the cancel; otherwise a change raised by the refresh could start a
            // new steal.
            Defense!.Unhear<PropChange>(ESceneObjectEvent.Prop, OnPropChange); // set while it listens
            CancelSteal(AtEnd);
        }
        isListening = false;
        Attack = Defense = null;
    }

    private long LimitOf(int code, double share, long unknown)
    {
        // For a code with a base attribute the limit is a share of the author's value, for each
        // stack: 0.1 of 2000 is 200.
        if (TransferCodes.BaseOf(code) is { } prop)
            return (long)Math.Max(0, share * Attack!.Data.GetOriginNowProp(prop)); // checked by the caller
        // Without a base attribute the share itself is the limit; the fallback is only for codes
        // that have no entries.
        return TransferCodes.EntriesOf(code).End > 0 ? BattleScene.FloatToLong(share) : unknown;
    }

    private void OnPropChange(PropChange change)
    {
        if (!TransferCodes.IsSource(change.Prop)) return;
        // DoSteal adds on top of what is there, so the old amounts must go first.
        CancelSteal(0);
        DoSteal();
    }

    private void DoSteal()
    {
        if (Attack is not { Data: not null } author || Defense is not { Data: not null } bearer) return;
        for (var i = 0; i < PropsType!.Length; i++) // it listens only with codes
        {
            var (first, end) = TransferCodes.EntriesOf(PropsType[i]);
            for (var entry = first; entry < end; entry++)
            {
                if (TransferCodes.Measure(bearer, entry, Percent, OverlayCount) is not { } amount) continue;
                // Only the gain is capped: with an amount of 500, a limit of 200 and 2 stacks the
                // author gets 400, while StealType 0 still takes 500 from the bearer.
                var gain = Math.Min(LimitValue![i] * OverlayCount, amount);
                if (StealType == 0) bearer.Data.TransDecreaseProps[entry] += amount;
                author.Data.TransIncreaseProps[entry] += gain;
                // Amounts are summed because two codes may cover the same entry.
                TransData[entry] += amount;
                AddData[entry] += gain;
                Refresh(bearer, author, entry);
            }
        }
    }

    /// <param name="lost">The stacks just lost; 0 to compute anew.</param>
    private void CancelSteal(int lost)
    {
        if (Attack is not { Data: not null } author || Defense is not { Data: not null } bearer) return;
        for (var i = 0; i < PropsType!.Length; i++)
        {
            var (first, end) = TransferCodes.EntriesOf(PropsType[i]);
            for (var entry = first; entry < end; entry++)
            {
                if (StealType == 0) bearer.Data.TransDecreaseProps[entry] -= TransData[entry];
                // What is kept stays in the author's total, and as the record is then cleared, no
                // later cancel takes it back.
                author.Data.TransIncreaseProps[entry] -= AddData[entry] - Keep(i, AddData[entry], lost);
                TransData[entry] = AddData[entry] = 0;
                Refresh(bearer, author, entry);
            }
        }
    }

    /// <summary>The part of a gain that stays with the author for good.</summary>
    private long Keep(int index, long gain, int lost)
    {
        if (lost == 0 || ReservePercent < MinValue) return 0;
        // With a reserve of 0.5 and a gain of 400 from 4 stacks, losing one keeps 50, and ending
        // with all four keeps 200. The share of one stack is cut to a whole number before it is
        // multiplied.
        var kept = lost == AtEnd ? (long)(ReservePercent * gain) : (long)(ReservePercent * ((double)gain / PrevOverlayCount)) * lost;
        // The limit holds for the whole life of the effect: with a limit of 120 and 50 already
        // kept, only 70 of 200 stay.
        kept = Math.Min(kept, LimitReserveValue![index] - CurReserveValue![index]);
        CurReserveValue[index] += kept;
        return kept;
    }

    private static void Refresh(Fighter bearer, Fighter author, int entry)
    {
        TransferCodes.Refresh(bearer, entry);
        TransferCodes.Refresh(author, entry);
    }
}
