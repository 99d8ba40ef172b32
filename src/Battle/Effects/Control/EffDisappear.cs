public sealed class EffDisappear : BaseEffect
{
}
