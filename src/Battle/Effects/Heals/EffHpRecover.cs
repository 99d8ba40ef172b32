/*
 * Supplies share and base to DirectHealEffect: 0.2 of an attack of 1000 with 2 stacks and bonus
 * 1.5 heals 600.
 */
using static BattleDef;

public sealed class EffHpRecoverCfg : EffectCfg<EffHpRecover>
{
    public readonly double EffHpPercent;

    public EffHpRecoverCfg(battle_effect_cfg row) : base(row, 1)
    {
        EffHpPercent = Plain(0);
    }

    protected override void Fill(EffHpRecover effect) => effect.EffHpPercent = EffHpPercent;
}

/// <summary>Heals by the author's attack.</summary>
public sealed class EffHpRecover : DirectHealEffect
{
    public double EffHpPercent;

    protected override double HealPercent => EffHpPercent;

    /// <summary>
    /// Without a completed OnBegin, Defense is unset and DoHpRecover returns before reading this.
    /// </summary>
    protected override long HealBase => AttackProps![(int)EFightProp.Atk]; // taken when it begins
}
