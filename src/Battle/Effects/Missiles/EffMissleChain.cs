public sealed class EffMissleChain : EffMissle
{
}
