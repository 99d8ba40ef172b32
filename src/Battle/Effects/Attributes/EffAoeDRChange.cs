public sealed class EffAoeDRChange : EffBaseDRChange
{
}
