public sealed class EffMagDRChange : EffBaseDRChange
{
}
