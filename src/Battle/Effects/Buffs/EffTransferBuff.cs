public sealed class EffTransferBuff : BaseEffect
{
    public int TransferType;
    public int TransferCount;
    public int TransferSubType;
    public int[]? TransferEffectType;
}
