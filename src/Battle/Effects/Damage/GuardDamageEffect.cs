using static BattleDef;

/// <summary>A hit by what a fighter's shields can still absorb, up to a part of the author's attack.</summary>
public abstract class GuardDamageEffect : BaseDamageEffect
{
    public double AtkPercent;

    /// <summary>0 takes the whole rest once, whatever the stacks.</summary>
    protected abstract double Share { get; }

    protected abstract Fighter Shielded { get; }

    /// <summary>Without a shield it is over.</summary>
    public override double CaculateDmg1_2(int diff)
    {
        var rest = Shielded.Data[EFightProp.EffGuardTotal] - Shielded.Data[EFightProp.EffGuardDmg];
        if (rest != 0) return BattleUtils.Greater(Share, 0) ? Share * rest * diff : rest;
        EndSelf();
        return 0;
    }

    public override double LimitDmg5(double dmg5, int diff) => Math.Min(dmg5, Math.Max(0, attackAtk) * AtkPercent * diff);
}
