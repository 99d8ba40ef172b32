using static BattleDef;

public sealed class EffTeamBreDamCfg : DamageCfg<EffTeamBreDam>
{
    public readonly double Percent;

    public EffTeamBreDamCfg(battle_effect_cfg row) : base(row, 1)
    {
        Percent = Plain(0);
    }

    protected override void Fill(EffTeamBreDam effect)
    {
        base.Fill(effect);
        effect.Percent = Percent;
    }
}

/// <summary>Damage by the average armour breaking of the author's side, as it is at the begin.</summary>
public sealed class EffTeamBreDam : BaseDamageEffect
{
    public double Percent;

    private double attackBre;

    public override void InitBegin()
    {
        base.InitBegin();
        attackBre = AverageOfSide(ETeamAvgProp.Bre);
    }

    public override double CaculateDmg1_2(int diff) => attackBre * Percent * diff;
}
