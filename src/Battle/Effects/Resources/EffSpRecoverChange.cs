public sealed class EffSpRecoverChange : BaseEffect
{
    public long ChangePercent;
}
