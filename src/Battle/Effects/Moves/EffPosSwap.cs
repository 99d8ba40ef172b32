public sealed class EffPosSwap : BaseEffect
{
}
