public sealed class EffStone : BaseEffect
{
}
