public sealed class EffHold : BaseEffect
{
}
