public sealed class EffRevive : BaseEffect
{
}
