using static BattleDef;

/// <summary>Takes some debuffs off the bearer.</summary>
public sealed class EffDispelDebuff : BaseEffect
{
    /// <summary>0 takes all.</summary>
    public int DispelCount;

    public override void OnBegin() => Bearer?.Effect.ClearEffectType(EffectType.Subtract, true, DispelCount, this);
}
