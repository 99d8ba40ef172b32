/// <summary>
/// Makes EffStealHeal effects from a required percentage and an optional type.
/// </summary>
public sealed class EffStealHealCfg : EffectCfg<EffStealHeal>
{
    public readonly double StealPercent;
    public readonly int StealType;

    public EffStealHealCfg(battle_effect_cfg row) : base(row, 1)
    {
        StealPercent = Plain(0);
        // A row with one parameter is accepted, and the type is then 0.
        StealType = Whole(1);
    }

    protected override void Fill(EffStealHeal effect)
    {
        effect.StealPercent = StealPercent;
        effect.StealType = StealType;
    }
}
