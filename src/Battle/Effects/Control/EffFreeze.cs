public sealed class EffFreeze : BaseEffect
{
}
