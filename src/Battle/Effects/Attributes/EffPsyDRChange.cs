public sealed class EffPsyDRChange : EffBaseDRChange
{
}
