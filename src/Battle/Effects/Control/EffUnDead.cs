public sealed class EffUnDead : BaseEffect
{
}
