public sealed class EffGuardADef : BaseGuardEffect
{
}
