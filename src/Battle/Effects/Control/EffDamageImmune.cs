public sealed class EffDamageImmune : BaseEffect
{
}
