/// <summary>
/// Makes EffHealToDmg effects from two percentages and a handling type, plus the damage switches.
/// </summary>
public sealed class EffHealToDmgCfg : DamageCfg<EffHealToDmg>
{
    public readonly double EffTurnPercent;
    public readonly double LimitPercent;
    public readonly int HandleType;

    public EffHealToDmgCfg(battle_effect_cfg row) : base(row, 3)
    {
        EffTurnPercent = Plain(0);
        LimitPercent = Plain(1);
        // Cut to a whole number and passed on unchecked; a short row gives 0.
        HandleType = Whole(2);
    }

    protected override void Fill(EffHealToDmg effect)
    {
        base.Fill(effect);
        effect.EffTurnPercent = EffTurnPercent;
        effect.LimitPercent = LimitPercent;
        effect.HandleType = HandleType;
    }
}
