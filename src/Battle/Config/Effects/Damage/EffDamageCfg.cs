/// <summary>
/// Takes SkillDmgR from parameter 0 once, then gives it to each EffDamage after the damage
/// switches.
/// </summary>
public sealed class EffDamageCfg : DamageCfg<EffDamage>
{
    public readonly double SkillDmgR;

    public EffDamageCfg(battle_effect_cfg row) : base(row, 1)
    {
        SkillDmgR = Plain(0);
    }

    protected override void Fill(EffDamage effect)
    {
        base.Fill(effect);
        effect.SkillDmgR = SkillDmgR;
    }
}
