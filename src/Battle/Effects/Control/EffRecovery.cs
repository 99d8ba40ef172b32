public sealed class EffRecovery : BaseEffect
{
}
