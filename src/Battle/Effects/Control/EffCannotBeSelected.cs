public sealed class EffCannotBeSelected : BaseEffect
{
}
