public sealed class EffNone : BaseEffect
{
}
