/*
 * Builds a hit from the average attack of the author's side, read at the moment of calculation;
 * unless isEffAtk is set, armour breaking against defence scales it down first.
 */
using static BattleDef;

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

/// <summary>Damage by the average attack of the author's side.</summary>
public sealed class EffTeamDamage : BaseDamageEffect
{
    private const double LeastShare = 0.1;

    public double Percent;

    public override double CaculateDmg1_2(int diff)
    {
        double damage = AverageOfSide(ETeamAvgProp.Atk);
        if (!isEffAtk) damage = ShareOfArmour() * damage;
        // Without a positive Percent the damage goes out as it stands, and diff does not count
        // either.
        return Percent > 0 ? damage * Percent * diff : damage;
    }

    private double ShareOfArmour()
    {
        double bre = Attack!.Data[EFightProp.Bre]; // a hit has both
        double def = Defense!.Data[EFightProp.Def];
        // Breaking 300 against defence 100 gives 0.75; 10 against 990 gives 0.01, raised to 0.1.
        // Two zeros have no quotient, hence the test.
        return bre + def == 0 ? LeastShare : Math.Max(bre / (bre + def), LeastShare);
    }
}
