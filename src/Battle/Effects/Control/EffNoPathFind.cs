public sealed class EffNoPathFind : BaseEffect
{
}
