/// <summary>
/// Reads parameter 0 as EffAtkPercent and hands it, after the common damage switches, to each
/// EffAtk.
/// </summary>
public sealed class EffAtkCfg : DamageCfg<EffAtk>
{
    public readonly double EffAtkPercent;

    public EffAtkCfg(battle_effect_cfg row) : base(row, 1)
    {
        EffAtkPercent = Plain(0);
    }

    protected override void Fill(EffAtk effect)
    {
        base.Fill(effect);
        effect.EffAtkPercent = EffAtkPercent;
    }
}
