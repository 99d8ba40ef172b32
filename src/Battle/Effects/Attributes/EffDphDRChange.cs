public sealed class EffDphDRChange : EffBaseDRChange
{
}
