public sealed class EffTempt : BaseEffect
{
}
