/// <summary>
/// Makes EffAverageHeal effects whose AverageType is parameter 0, cut to a whole number.
/// </summary>
public sealed class EffAverageHealCfg : EffectCfg<EffAverageHeal>
{
    public readonly int AverageType;

    public EffAverageHealCfg(battle_effect_cfg row) : base(row, 1)
    {
        AverageType = Whole(0);
    }

    protected override void Fill(EffAverageHeal effect) => effect.AverageType = AverageType;
}
