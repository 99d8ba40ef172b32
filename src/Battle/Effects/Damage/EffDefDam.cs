using static BattleDef;

/// <summary>A hit by the author's defence.</summary>
public sealed class EffDefDam : BaseDamageEffect
{
    public double DmgPercent;

    public override double CaculateDmg1_2(int diff) => (double)AttackProps![(int)EFightProp.Def] * DmgPercent * diff; // a hit has them
}
