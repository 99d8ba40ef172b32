public sealed class EffGod : BaseEffect
{
}
