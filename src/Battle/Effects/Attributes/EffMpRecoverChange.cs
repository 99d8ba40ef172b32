public sealed class EffMpRecoverChange : BaseEffect
{
    public long ChangePercent;
}
