public sealed class EffAtkDown : BaseEffect
{
}
