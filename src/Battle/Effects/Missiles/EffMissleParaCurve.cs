public sealed class EffMissleParaCurve : EffMissle
{
}
