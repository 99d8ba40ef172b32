/*
 * Has the bearer's container clear effects of type Subtract once, on begin, with the rounded first
 * parameter as the count; without a bearer nothing happens.
 */
using static BattleDef;

public sealed class EffDispelDebuffCfg : EffectCfg<EffDispelDebuff>
{
    public readonly int Count;

    public EffDispelDebuffCfg(battle_effect_cfg row) : base(row, 1)
    {
        Count = Rounded(0);
    }

    protected override void Fill(EffDispelDebuff effect) => effect.DispelCount = Count;
}

/// <summary>Takes some debuffs off the bearer.</summary>
public sealed class EffDispelDebuff : BaseEffect
{
    /// <summary>0 takes all.</summary>
    public int DispelCount;

    public override void OnBegin() => Bearer?.Effect.ClearEffectType(EffectType.Subtract, true, DispelCount, this);
}
