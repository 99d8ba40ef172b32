/*
 * Adds a share of the author's attributes to the bearer's TransIncreaseProps and keeps it current.
 * OnBegin gives once and listens to the author; a change in a source attribute or in the stack
 * count cancels the gift and measures it again. OnEnd stops listening and takes back what
 * TransData records.
 */
using static BattleDef;

public sealed class EffGiveAttributeCfg : EffectCfg<EffGiveAttribute>
{
    public readonly double Percent;
    public readonly int[] PropsType;

    public EffGiveAttributeCfg(battle_effect_cfg row) : base(row, 2)
    {
        Percent = Plain(0);
        PropsType = WholesFrom(1);
    }

    protected override void Fill(EffGiveAttribute effect)
    {
        effect.Percent = Percent;
        effect.PropsType = PropsType;
    }
}

/// <summary>The bearer gains a share of the author's attributes; the author loses nothing.</summary>
public sealed class EffGiveAttribute : BaseEffect
{
    public double Percent;
    public int[]? PropsType;
    public Fighter? Defense;
    /// <summary>
    /// What this effect has added to each entry of the bearer, so that it takes back its own part
    /// only.
    /// </summary>
    private readonly long[] TransData = new long[(int)EFightTransProp.MaxCount];
    private bool isListening;

    public override void OnBegin()
    {
        Defense = Bearer;
        // In these cases isListening stays false, so later stack changes do nothing and OnEnd has
        // nothing to take back.
        if (Defense == null || Attack == null || ReferenceEquals(Defense, Attack) || PropsType == null) return;
        DoGive();
        Attack.Hear<PropChange>(ESceneObjectEvent.Prop, OnPropChange);
        isListening = true;
    }

    public override void OnOverlayUpdate()
    {
        if (isListening && OverlayCount != PrevOverlayCount) GiveAnew();
    }

    public override void OnEnd()
    {
        if (isListening)
        {
            Attack!.Unhear<PropChange>(ESceneObjectEvent.Prop, OnPropChange); // set while it listens
            CancelGive();
        }
        isListening = false;
        Attack = Defense = null;
    }

    private void OnPropChange(PropChange change)
    {
        if (TransferCodes.IsSource(change.Prop)) GiveAnew();
    }

    private void GiveAnew()
    {
        // The old amounts must go first, or the new ones would pile on top of them.
        CancelGive();
        DoGive();
    }

    private void DoGive()
    {
        if (Attack is not { Data: not null } author || Defense is not { Data: not null } bearer) return;
        foreach (var code in PropsType!) // it listens only with codes
        {
            // One code can cover several entries; end itself is not included.
            var (first, end) = TransferCodes.EntriesOf(code);
            for (var entry = first; entry < end; entry++)
            {
                if (TransferCodes.Measure(author, entry, Percent, OverlayCount) is not { } amount) continue;
                bearer.Data.TransIncreaseProps[entry] += amount;
                // Summed, since two codes may reach the same entry and CancelGive takes back the
                // total.
                TransData[entry] += amount;
                TransferCodes.Refresh(bearer, entry);
            }
        }
    }

    private void CancelGive()
    {
        if (Defense is not { Data: not null } bearer) return;
        for (var entry = 0; entry < TransData.Length; entry++)
        {
            if (TransData[entry] == 0) continue;
            bearer.Data.TransIncreaseProps[entry] -= TransData[entry];
            // Cleared before Refresh, so that a cancel set off by it cannot subtract the amount
            // again.
            TransData[entry] = 0;
            TransferCodes.Refresh(bearer, entry);
        }
    }
}
