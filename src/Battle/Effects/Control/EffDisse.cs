public sealed class EffDisse : BaseEffect
{
}
