/// <summary>
/// Reads the recovery percentage from parameter 0 at construction, and Fill hands it to the effect.
/// </summary>
public sealed class EffLXYAbsorptionCfg : EffectCfg<EffLXYAbsorption>
{
    public readonly double RecoverPercent;

    public EffLXYAbsorptionCfg(battle_effect_cfg row) : base(row, 1)
    {
        RecoverPercent = Plain(0);
    }

    protected override void Fill(EffLXYAbsorption effect) => effect.RecoverPercent = RecoverPercent;
}
