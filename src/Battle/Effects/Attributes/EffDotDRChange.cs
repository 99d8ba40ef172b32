public sealed class EffDotDRChange : EffBaseDRChange
{
}
