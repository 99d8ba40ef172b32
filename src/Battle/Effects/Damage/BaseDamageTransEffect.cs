using static BattleDef;

/// <summary>The base of effects that move damage which somebody else has caused. They deal no hits of their own.</summary>
public abstract class BaseDamageTransEffect : BaseDamageEffect
{
    public override void OnBegin()
    {
    }

    public override void OnBoutUpdate(EBufTimeType type)
    {
    }

    public sealed override double CaculateDmg1_2(int diff) => throw new NotSupportedException($"{GetType().Name} deals no damage of its own");

    public sealed override bool DoIgnite(IgniteDotType igniteDoteType) => false;

    /// <summary>Deals a moved amount after this effect's own multipliers.</summary>
    public void CaculateTransDmg3_Final(Fighter fighterAttack, Fighter fighterDefense, long[] fighterAttackProps, DamageType[] dmgTypes, long dmg2) =>
        CaculateTransDmgFinal(fighterAttack, fighterDefense, CaculateDmg3_5(fighterAttack, fighterDefense, fighterAttackProps, dmgTypes, false, dmg2));

    /// <summary>Deals a moved amount as it is.</summary>
    public void CaculateTransDmgFinal(Fighter fighterAttack, Fighter fighterDefense, double dmg5) =>
        CaculateFinal(true, fighterAttack, fighterDefense, false, true, dmg5, false);
}
