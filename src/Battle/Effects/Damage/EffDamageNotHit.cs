public sealed class EffDamageNotHit : EffDamage
{
}
