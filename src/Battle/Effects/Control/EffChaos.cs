public sealed class EffChaos : BaseEffect
{
}
