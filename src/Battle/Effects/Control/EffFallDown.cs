public sealed class EffFallDown : BaseEffect
{
}
