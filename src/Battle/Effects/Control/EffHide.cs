public sealed class EffHide : BaseEffect
{
}
