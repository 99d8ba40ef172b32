/// <summary>Frees the bearer from some controls.</summary>
public sealed class EffDispelControl : BaseEffect
{
    /// <summary>0 takes all.</summary>
    public int DispelCount;
    /// <summary>0 all controls, 1 the hard ones, 2 the soft ones.</summary>
    public int DispelControlType;

    public override void OnBegin() => Bearer?.Effect.ClearEffectControl(true, DispelCount, this, DispelControlType);
}
