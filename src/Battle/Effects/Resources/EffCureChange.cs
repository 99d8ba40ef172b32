public sealed class EffCureChange : BaseEffect
{
}
