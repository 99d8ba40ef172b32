using static BattleDef;

/// <summary>A hit by the author's break.</summary>
public sealed class EffBreDam : BaseDamageEffect
{
    public double DmgPercent;

    public override double CaculateDmg1_2(int diff) => (double)AttackProps![(int)EFightProp.Bre] * DmgPercent * diff; // a hit has them
}
