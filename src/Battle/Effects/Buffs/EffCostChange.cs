public sealed class EffCostChange : BaseEffect
{
}
