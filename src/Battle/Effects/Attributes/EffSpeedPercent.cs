/// <summary>
/// Adds nothing of its own, so it behaves as BaseEffect does.
/// </summary>
public sealed class EffSpeedPercent : BaseEffect
{
}
