/// <summary>
/// Reads parameter 0 as Percent and passes it, with the damage switches, to each EffDmgTurnDmg.
/// </summary>
public sealed class EffDmgTurnDmgCfg : DamageCfg<EffDmgTurnDmg>
{
    public readonly double Percent;

    public EffDmgTurnDmgCfg(battle_effect_cfg row) : base(row, 1)
    {
        Percent = Plain(0);
    }

    protected override void Fill(EffDmgTurnDmg effect)
    {
        base.Fill(effect);
        effect.Percent = Percent;
    }
}
