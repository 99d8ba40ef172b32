public sealed class EffPsyDR : BaseEffect
{
}
