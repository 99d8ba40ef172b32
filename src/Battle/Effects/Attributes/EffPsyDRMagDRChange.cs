public sealed class EffPsyDRMagDRChange : EffBaseDRChange
{
}
