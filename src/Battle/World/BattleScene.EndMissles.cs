public sealed partial class BattleScene
{
    /// <summary>The end missiles made in this battle, by the row that fires them.</summary>
    internal readonly Dictionary<missle_cfg, missle_cfg?[]> EndMissles = new(ReferenceEqualityComparer.Instance);
}
