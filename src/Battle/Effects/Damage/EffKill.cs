public sealed class EffKill : BaseEffect
{
}
