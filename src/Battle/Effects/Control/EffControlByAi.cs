public sealed class EffControlByAi : BaseEffect
{
}
