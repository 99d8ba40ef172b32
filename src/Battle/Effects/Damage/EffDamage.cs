using static BattleDef;

public sealed class EffDamageCfg : DamageCfg<EffDamage>
{
    public readonly double SkillDmgR;

    public EffDamageCfg(battle_effect_cfg row) : base(row, 1)
    {
        SkillDmgR = Plain(0);
    }

    protected override void Fill(EffDamage effect)
    {
        base.Fill(effect);
        effect.SkillDmgR = SkillDmgR;
    }
}

/// <summary>A hit by the author's attack. Break against defence says how much of it gets through.</summary>
public class EffDamage : BaseDamageEffect
{
    private const double LeastThrough = 0.1;

    /// <summary>0 stands for one plain hit, whatever the stacks.</summary>
    public double SkillDmgR;

    public override double CaculateDmg1_2(int diff)
    {
        var damage = isEffAtk ? attackAtk : attackAtk * Through();
        return BattleUtils.Greater(SkillDmgR, 0) ? damage * SkillDmgR * diff : damage;
    }

    private double Through()
    {
        var strength = AttackProps![(int)EFightProp.Bre]; // a hit has both
        var sum = strength + Defense!.Data[EFightProp.Def];
        return sum == 0 ? LeastThrough : Math.Max((double)strength / sum, LeastThrough);
    }
}
