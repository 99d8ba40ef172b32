/// <summary>
/// What an effect has held, for those that it has made: some take hold after its end, when the pool has handed its object out
/// again.
/// </summary>
public sealed class EffectRemains
{
    /// <summary>The total of a store, or the rest of a shield.</summary>
    public long? Amount;

    /// <summary>The author's numbers at the launch of a missile.</summary>
    public long[]? NowProps;
}
