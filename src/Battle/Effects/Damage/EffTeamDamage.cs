using static BattleDef;

/// <summary>Damage by the average attack of the author's side.</summary>
public sealed class EffTeamDamage : BaseDamageEffect
{
    private const double LeastShare = 0.1;

    public double Percent;

    public override double CaculateDmg1_2(int diff)
    {
        double damage = AverageOfSide(ETeamAvgProp.Atk);
        if (!isEffAtk)
            damage = ShareOfArmour() * damage;
        return Percent > 0 ? damage * Percent * diff : damage;
    }

    private double ShareOfArmour()
    {
        double bre = Attack!.Data[EFightProp.Bre]; // a hit has both
        double def = Defense!.Data[EFightProp.Def];
        return bre + def == 0 ? LeastShare : Math.Max(bre / (bre + def), LeastShare);
    }
}
