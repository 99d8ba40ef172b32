/// <summary>Does nothing itself: it counts, shows and has follow-up effects.</summary>
public sealed class EffCureChange : BaseEffect
{
}
