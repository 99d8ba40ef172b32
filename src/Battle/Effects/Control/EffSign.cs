public sealed class EffSign : BaseEffect
{
}
