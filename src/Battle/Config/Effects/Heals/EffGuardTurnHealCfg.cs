/// <summary>
/// Hands parameter 0, unscaled, to each EffGuardTurnHeal as Percent; an empty row gives 0.
/// </summary>
public sealed class EffGuardTurnHealCfg : EffectCfg<EffGuardTurnHeal>
{
    public readonly double Percent;

    public EffGuardTurnHealCfg(battle_effect_cfg row) : base(row, 1)
    {
        Percent = Plain(0);
    }

    protected override void Fill(EffGuardTurnHeal effect) => effect.Percent = Percent;
}
