public sealed class EffFireDRChange : EffBaseDRChange
{
}
