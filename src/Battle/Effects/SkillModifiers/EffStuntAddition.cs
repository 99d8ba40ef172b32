public sealed class EffStuntAddition : BaseEffect
{
}
