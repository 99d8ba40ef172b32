public sealed class EffSleep : BaseEffect
{
}
