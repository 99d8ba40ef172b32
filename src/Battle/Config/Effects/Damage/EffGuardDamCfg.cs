/// <summary>
/// Makes EffGuardDam effects from two unscaled numbers, Percent then AtkPercent, and the damage
/// switches that the base Fill sets.
/// </summary>
public sealed class EffGuardDamCfg : DamageCfg<EffGuardDam>
{
    public readonly double Percent;
    public readonly double AtkPercent;

    public EffGuardDamCfg(battle_effect_cfg row) : base(row, 2)
    {
        Percent = Plain(0);
        AtkPercent = Plain(1);
    }

    protected override void Fill(EffGuardDam effect)
    {
        base.Fill(effect);
        effect.Percent = Percent;
        effect.AtkPercent = AtkPercent;
    }
}
