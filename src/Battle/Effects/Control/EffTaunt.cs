public sealed class EffTaunt : BaseEffect
{
}
