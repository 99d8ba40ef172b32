public sealed class EffBanPassive : BaseEffect
{
}
