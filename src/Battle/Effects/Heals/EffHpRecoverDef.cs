/*
 * Heals by a percentage of the author's defence, with no limit parameter in its row.
 */
using static BattleDef;

public sealed class EffHpRecoverDefCfg : EffectCfg<EffHpRecoverDef>
{
    public readonly double EffHpPercent;

    public EffHpRecoverDefCfg(battle_effect_cfg row) : base(row, 1)
    {
        EffHpPercent = Plain(0);
    }

    protected override void Fill(EffHpRecoverDef effect) => effect.EffHpPercent = EffHpPercent;
}

/// <summary>Heals by the author's defence.</summary>
public sealed class EffHpRecoverDef : DirectHealEffect
{
    public double EffHpPercent;

    protected override double HealPercent => EffHpPercent;

    /// <summary>
    /// AttackProps must be set before this is read, since a null there is not handled.
    /// </summary>
    protected override long HealBase => AttackProps![(int)EFightProp.Def]; // taken when it begins
}
