public sealed class EffHoldEX : BaseEffect
{
}
