public sealed class EffSilent : BaseEffect
{
}
