public sealed class EffSsdDRChange : EffBaseDRChange
{
}
