public sealed class EffFly2 : BaseEffect
{
}
