/// <summary>
/// Makes EffGuardDamDef effects from a delay and two percentages, in that order, plus the damage
/// switches. With fewer than three parameters even the delay reads as 0.
/// </summary>
public sealed class EffGuardDamDefCfg : DamageCfg<EffGuardDamDef>
{
    public readonly double DelayDmgTime;
    public readonly double DefPercent;
    public readonly double AtkPercent;

    public EffGuardDamDefCfg(battle_effect_cfg row) : base(row, 3)
    {
        DelayDmgTime = Plain(0);
        DefPercent = Plain(1);
        AtkPercent = Plain(2);
    }

    protected override void Fill(EffGuardDamDef effect)
    {
        base.Fill(effect);
        effect.DelayDmgTime = DelayDmgTime;
        effect.DefPercent = DefPercent;
        effect.AtkPercent = AtkPercent;
    }
}
