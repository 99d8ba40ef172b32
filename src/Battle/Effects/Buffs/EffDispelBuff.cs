/*
 * Has the bearer's container clear effects of type Add once, on begin, with the rounded first
 * parameter as the count; without a bearer nothing happens.
 */
using static BattleDef;

public sealed class EffDispelBuffCfg : EffectCfg<EffDispelBuff>
{
    public readonly int Count;

    public EffDispelBuffCfg(battle_effect_cfg row) : base(row, 1)
    {
        Count = Rounded(0);
    }

    protected override void Fill(EffDispelBuff effect) => effect.DispelCount = Count;
}

/// <summary>Takes some buffs off the bearer.</summary>
public sealed class EffDispelBuff : BaseEffect
{
    /// <summary>0 takes all.</summary>
    public int DispelCount;

    public override void OnBegin() => Bearer?.Effect.ClearEffectType(EffectType.Add, true, DispelCount, this);
}
