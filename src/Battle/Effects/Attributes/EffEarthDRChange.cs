public sealed class EffEarthDRChange : EffBaseDRChange
{
}
