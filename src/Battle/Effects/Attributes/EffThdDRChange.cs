public sealed class EffThdDRChange : EffBaseDRChange
{
}
