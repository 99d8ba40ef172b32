public sealed class EffMissleLine : EffMissle
{
}
