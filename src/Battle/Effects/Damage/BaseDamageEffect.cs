using static BattleDef;

/// <summary>
/// The base of everything that hurts. A kind gives the raw amount of one hit; the base rolls whether it lands, multiplies it
/// by what both fighters have, and takes the hit points.
/// </summary>
public abstract partial class BaseDamageEffect : BaseEffect
{
    /// <summary>Whether its hits set off skills.</summary>
    public bool isDispatchPassiveSkillEvent = true;

    /// <summary>True damage: always lands, never critical, nothing multiplies or redirects it.</summary>
    public bool isEffAtk;

    /// <summary>Who is hurt, from the begin to the end of the effect.</summary>
    public Fighter? Defense;

    public DamageEffectType damageEffectType;

    /// <summary>The element of the coming hit.</summary>
    public EffectFive Element;

    public EffectFive BeginElement;
    public bool IsTrueDamage;

    /// <summary>True silences the hits.</summary>
    public bool IsDmgDispatchEvent;

    public double attackAtk;
    public bool IsNoDamageUp;
    public bool IsNoDamageDr;
    public bool IsNoCrit;
    public bool IsIgnoreShield;
    public bool IsMustHit;
    public bool IsMustCrit;

    /// <summary>The last hit went past.</summary>
    public bool HasMissed;

    /// <summary>The first hit lands at once.</summary>
    public override void OnBegin()
    {
        if (!BeginWithoutHit()) return;

        SetLastAttacker();
        RefreshElement();
        DotDamage(OverlayCount);
    }

    public override void OnBoutUpdate(EBufTimeType type)
    {
        if (type != EBufTimeType.OnTime) return;

        SetLastAttacker();
        RefreshElement();
        DotDamage(OverlayCount);
    }

    public override void OnEnd()
    {
        IsNoDamageUp = IsNoDamageDr = IsNoCrit = IsIgnoreShield = IsMustHit = IsMustCrit = HasMissed = false;
        Attack = null;
        Defense = null;
    }

    public override void OnAwake()
    {
        base.OnAwake();
        AttackProps ??= GetNewAttackProps();
    }

    public override void WriteState(StateWriter writer)
    {
        base.WriteState(writer);
        if (Defense != null) writer.Write("attack", AttackProps);
    }

    public virtual void InitBegin()
    {
        damageEffectType = DamageEffectType.Base;
        isEffAtk = IsTrueDamage;
        isDispatchPassiveSkillEvent = !IsDmgDispatchEvent;
    }

    /// <summary>One whole hit for that many stacks.</summary>
    public virtual void DotDamage(int diff)
    {
        if (TryHit(diff, out var isCri, out var dmg5))
            CaculateFinal(false, Attack!, Defense!, isCri, isDispatchPassiveSkillEvent, dmg5, false); // a hit has both
    }

    /// <summary>The amount of one hit before any multiplier, for that many stacks. It draws nothing and changes nobody.</summary>
    public abstract double CaculateDmg1_2(int diff);

    /// <summary>Caps the multiplied amount.</summary>
    public virtual double LimitDmg5(double dmg5, int diff) => dmg5;

    /// <summary>Deals all that is left of a damage over time, if it is of the asked kind.</summary>
    public virtual bool DoIgnite(IgniteDotType igniteDoteType) => DoIgnite(igniteDoteType, IgniteDotType.Other);

    public virtual bool DoIgniteDmg(int diff)
    {
        SetLastAttacker();
        RefreshElement();
        var hits = GetRemainTriggerCount();
        if (hits <= 0 || !TryHit(diff, out var isCri, out var dmg5)) return false;

        CaculateFinal(false, Attack!, Defense!, isCri, isDispatchPassiveSkillEvent, dmg5 * hits, false); // a hit has both
        return true;
    }

    /// <summary>The skill that a hit counts for: its own, or that of the author's last missile.</summary>
    protected virtual SkillData? HitSkill => data ?? Attack?.CurrentMissleSkillData;

    /// <summary>Writes down who hits whom.</summary>
    public void SetLastAttacker()
    {
        var skill = HitSkill;
        if (Attack is { } attacker && Defense is { } defender)
        {
            attacker.SetProp(EFightProp.LastAttackTarget, defender.Uid, true, null, 0, true, null);
            defender.SetProp(EFightProp.LastAttacker, attacker.Uid, true, null, 0, true, null);
        }
        if (skill != null && Defense != null) skill.NowProps[(int)EFightProp.LastAttackTarget] = Defense.Uid;
    }

    /// <summary>An attacker whose element has been changed hits with that one.</summary>
    public void RefreshElement()
    {
        var changed = Attack?.GetState(EFightState.DamageAttributeChange) ?? 0;
        Element = changed != 0 ? (EffectFive)(changed - 1) : BeginElement;
    }

    /// <summary>The whole of <see cref="DoIgnite(IgniteDotType)"/> for a kind that answers to its own name and to all.</summary>
    protected bool DoIgnite(IgniteDotType asked, IgniteDotType own)
    {
        if (Defense == null && !BeginWithoutHit()) return false;
        return (asked == own || asked == IgniteDotType.All) && DamageTypes?.Contains(DamageType.Dot) == true && DoIgniteDmg(OverlayCount);
    }

    /// <summary>Takes hold without hurting yet. False without an author or a victim.</summary>
    protected bool BeginWithoutHit()
    {
        if (Attack == null || BindSceneObject is not Fighter bearer) return false;

        TakeAttackProps(Attack);
        Defense = bearer;
        BeginElement = Element;
        attackAtk = AttackProps![(int)EFightProp.Atk]; // just taken
        InitBegin();
        return true;
    }

    /// <summary>The roll and the amount of one hit. False: it misses, or the effect has ended on the way.</summary>
    private bool TryHit(int diff, out bool isCri, out double dmg5)
    {
        var use = new EffectRef(this);
        (isCri, dmg5) = (false, 0);
        if (!CaculateIsHit(Attack, Defense, isDispatchPassiveSkillEvent, false, ref isCri) || !IsHurting(use)) return false;

        var dmg2 = CaculateDmg1_2(diff);
        if (!IsHurting(use)) return false;
        dmg5 = CaculateDmg3_5(Attack!, Defense!, AttackProps!, DamageTypes ?? [], isCri, dmg2); // a hit has all of them
        if (!IsHurting(use)) return false;
        dmg5 = LimitDmg5(dmg5, diff);
        return true;
    }

    private bool IsHurting(EffectRef use) => use.IsLive && Attack != null && Defense != null;
}
