using static BattleDef;

public sealed class EffTeamDefDamCfg : DamageCfg<EffTeamDefDam>
{
    public readonly double Percent;

    public EffTeamDefDamCfg(battle_effect_cfg row) : base(row, 1)
    {
        Percent = Plain(0);
    }

    protected override void Fill(EffTeamDefDam effect)
    {
        base.Fill(effect);
        effect.Percent = Percent;
    }
}

/// <summary>Damage by the average defence of the author's side, as it is at the begin.</summary>
public sealed class EffTeamDefDam : BaseDamageEffect
{
    public double Percent;

    private double attackDef;

    public override void InitBegin()
    {
        base.InitBegin();
        attackDef = AverageOfSide(ETeamAvgProp.Def);
    }

    public override double CaculateDmg1_2(int diff) => attackDef * Percent * diff;
}
