public sealed class EffGuard : BaseGuardEffect
{
}
