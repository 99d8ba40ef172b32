public sealed class EffMissleTrace : EffMissle
{
}
