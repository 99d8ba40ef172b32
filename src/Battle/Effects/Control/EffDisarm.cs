public sealed class EffDisarm : BaseEffect
{
}
