/// <summary>The bar over one fighter.</summary>
public sealed partial class BattleFighterTopItem : Component
{
    /// <summary>The fighter has no hit points left: the bar goes with its next number.</summary>
    [NotStored] public bool isReadyDead;
}
