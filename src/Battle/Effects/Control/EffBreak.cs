public sealed class EffBreak : BaseEffect
{
}
