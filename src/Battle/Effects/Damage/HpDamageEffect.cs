using static BattleDef;

/// <summary>A hit by hit points, up to a part of the author's attack.</summary>
public abstract class HpDamageEffect : BaseDamageEffect
{
    protected abstract double Share { get; }

    /// <summary>The part of the attack.</summary>
    protected abstract double Limit { get; }

    /// <summary>The hit points that it is a share of.</summary>
    protected abstract long Hp { get; }

    protected FighterData Victim => Defense!.Data; // a hit has one

    public override double CaculateDmg1_2(int diff) => Share * Hp * diff;

    public override double LimitDmg5(double dmg5, int diff) => Math.Min(dmg5, Math.Max(0, attackAtk) * Limit * diff);

    /// <summary>As the author had it when the effect began.</summary>
    protected long OfAuthor(EFightProp prop) => AttackProps![(int)prop]; // a hit has them
}
