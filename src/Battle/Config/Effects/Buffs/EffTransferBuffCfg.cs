/// <summary>
/// Loads a transfer type, a count, a subtype and a list of effect types for an EffTransferBuff,
/// checking the parameter count itself.
/// </summary>
public sealed class EffTransferBuffCfg : EffectCfg<EffTransferBuff>
{
    public readonly int TransferType;
    public readonly int TransferCount;
    public readonly int TransferSubType;
    public readonly int[]? TransferEffectType;

    public EffTransferBuffCfg(battle_effect_cfg row) : base(row)
    {
        if (ParamCount < 4)
        {
            // Fewer than four parameters are logged and none is read: the numbers stay 0 and
            // TransferEffectType stays null.
            Log.Error($"[{nameof(EffTransferBuffCfg)}]Params  err length.");
            return;
        }
        TransferType = Whole(0);
        TransferCount = Whole(1);
        TransferSubType = Whole(2);
        TransferEffectType = WholesFrom(3);
    }

    protected override void Fill(EffTransferBuff effect)
    {
        effect.TransferType = TransferType;
        effect.TransferCount = TransferCount;
        effect.TransferSubType = TransferSubType;
        effect.TransferEffectType = TransferEffectType;
    }
}
