public sealed class EffAirDRChange : EffBaseDRChange
{
}
