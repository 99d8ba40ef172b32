/// <summary>
/// Makes EffTeamDamage effects with Percent from parameter 0 and the switches set by the base Fill.
/// </summary>
public sealed class EffTeamDamageCfg : DamageCfg<EffTeamDamage>
{
    public readonly double Percent;

    public EffTeamDamageCfg(battle_effect_cfg row) : base(row, 1)
    {
        Percent = Plain(0);
    }

    protected override void Fill(EffTeamDamage effect)
    {
        base.Fill(effect);
        effect.Percent = Percent;
    }
}
