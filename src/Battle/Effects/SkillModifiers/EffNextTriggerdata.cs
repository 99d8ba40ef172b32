public sealed class EffNextTriggerdata : BaseEffect
{
}
