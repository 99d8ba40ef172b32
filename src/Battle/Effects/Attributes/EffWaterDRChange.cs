public sealed class EffWaterDRChange : EffBaseDRChange
{
}
