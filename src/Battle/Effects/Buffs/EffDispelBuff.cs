using static BattleDef;

/// <summary>Takes some buffs off the bearer.</summary>
public sealed class EffDispelBuff : BaseEffect
{
    /// <summary>0 takes all.</summary>
    public int DispelCount;

    public override void OnBegin() => Bearer?.Effect.ClearEffectType(EffectType.Add, true, DispelCount, this);
}
