public sealed class EffBanStunt : BaseEffect
{
}
