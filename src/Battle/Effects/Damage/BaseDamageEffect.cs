using static BattleDef;

/// <summary>The base of everything that hurts: from the roll to the lost hit points.</summary>
public abstract partial class BaseDamageEffect : BaseEffect
{
    public bool isDispatchPassiveSkillEvent = true;
    public bool isEffAtk;
    public Fighter? Defense;
    public DamageEffectType damageEffectType;
    public EffectFive Element;
    public EffectFive BeginElement;
    public bool IsTrueDamage;
    public bool IsDmgDispatchEvent;
    public double attackAtk;
    public bool IsNoDamageUp;
    public bool IsNoDamageDr;
    public bool IsNoCrit;
    public bool IsIgnoreShield;
    public bool IsMustHit;
    public bool IsMustCrit;

    public virtual void InitBegin() { }

    public virtual void DotDamage(int diff) { }

    /// <summary>The amount of one hit before any multiplier, for that many stacks.</summary>
    public virtual double CaculateDmg1_2(int diff) => 0;

    public virtual double LimitDmg5(double dmg5, int diff) => dmg5;

    public virtual bool DoIgnite(IgniteDotType igniteDoteType) => false;
}
