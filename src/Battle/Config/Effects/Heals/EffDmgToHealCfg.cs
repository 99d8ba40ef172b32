/// <summary>
/// Makes EffDmgToHeal effects from two percentages and a handling type, in that order. A row with
/// only two parameters loses those as well and reads 0 throughout.
/// </summary>
public sealed class EffDmgToHealCfg : EffectCfg<EffDmgToHeal>
{
    public readonly double EffHpPercent;
    public readonly double LimitPercent;
    public readonly int HandleType;

    public EffDmgToHealCfg(battle_effect_cfg row) : base(row, 3)
    {
        EffHpPercent = Plain(0);
        LimitPercent = Plain(1);
        HandleType = Whole(2);
    }

    protected override void Fill(EffDmgToHeal effect)
    {
        effect.EffHpPercent = EffHpPercent;
        effect.LimitPercent = LimitPercent;
        effect.HandleType = HandleType;
    }
}
