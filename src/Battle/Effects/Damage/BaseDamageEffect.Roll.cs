using static BattleDef;

// Whether a hit lands and whether it is critical: one draw, with the skills that wait for it and the modifiers that it uses up.
public abstract partial class BaseDamageEffect
{
    private static readonly Modifier HitChange = new(ESkillEffectType.EffHitChange, MinusTriggerEffectState.EffHitChange);
    private static readonly Modifier AvdChange = new(ESkillEffectType.EffAvdChange, MinusTriggerEffectState.EffAvdChange);
    private static readonly Modifier CriChange = new(ESkillEffectType.EffCriChange, MinusTriggerEffectState.EffCriChange);
    private static readonly Modifier CriRChange = new(ESkillEffectType.EffCriRChange, MinusTriggerEffectState.EffCriRChange);

    /// <summary>Nothing is drawn without both fighters or for a dead one.</summary>
    /// <param name="fighterAttack">Who hits.</param>
    /// <param name="fighterDefense">Who is hit.</param>
    /// <param name="isDispatch">Whether skills are set off.</param>
    /// <param name="isTurn">The damage was a heal: it lands and is never critical.</param>
    /// <param name="isCri">Comes in as false.</param>
    public bool CaculateIsHit(Fighter? fighterAttack, Fighter? fighterDefense, bool isDispatch, bool isTurn, ref bool isCri)
    {
        if (fighterAttack == null || fighterDefense == null || fighterDefense.IsDie) return false;
        if (!isDispatch) return CaculateIsHitNoEvent(fighterAttack, fighterDefense, false, isTurn, ref isCri);

        var (use, skill) = (new EffectRef(this), data);
        return (skill == null
                || (SetsOff(use, ESkillTriggerTime.BeforeHit, fighterAttack, skill)
                    && SetsOff(use, ESkillTriggerTime.DefenseBeforeHit, fighterDefense, skill)
                    && SetsOff(use, SkillSlot.Of(skill)?.BeforeHit, fighterAttack, skill)))
            && Roll(fighterAttack, fighterDefense, skill, true, isTurn, ref isCri);
    }

    /// <summary>The same roll, unheard.</summary>
    public bool CaculateIsHitNoEvent(Fighter fighterAttack, Fighter fighterDefense, bool isDispatch, bool isTurn, ref bool isCri) =>
        Roll(fighterAttack, fighterDefense, data, false, isTurn, ref isCri);

    private bool Roll(Fighter attacker, Fighter defender, SkillData? skill, bool isHeard, bool isTurn, ref bool isCri)
    {
        var isHit = Draw(attacker, defender, out isCri);
        var isSure = isEffAtk || isTurn;
        if (isSure) (isHit, isCri) = (true, false);
        HasMissed = !isHit;

        var use = new EffectRef(this);
        if (!isHit)
        {
            Use(attacker, HitChange, -1, defender, AvdChange, 1);
            TellMiss(use, attacker, defender, skill, isHeard);
            return false;
        }

        if (!IsMustHit && !isSure) Use(attacker, HitChange, 1, defender, AvdChange, -1);
        if (skill != null && !TellHit(use, attacker, defender, skill, isHeard)) return false;

        if (isCri)
        {
            if (skill != null && !IsMustCrit) Use(attacker, CriChange, 1, defender, CriRChange, -1);
            return skill == null || !isHeard
                || (SetsOff(use, ESkillTriggerTime.Cri, attacker, skill) && SetsOff(use, SkillSlot.Of(skill)?.Cri, attacker, skill));
        }

        if (!IsNoCrit && !isSure) Use(attacker, CriChange, -1, defender, CriRChange, 1);
        return skill == null || !isHeard
            || (SetsOff(use, ESkillTriggerTime.NotCri, attacker, skill) && SetsOff(use, SkillSlot.Of(skill)?.NotCri, attacker, skill));
    }

    /// <summary>Three bands side by side: miss, critical hit, plain hit. The draw falls into one of them.</summary>
    private bool Draw(Fighter attacker, Fighter defender, out bool isCri)
    {
        var hit = Math.Min(1, Math.Max(0, (attacker.Data[EFightProp.HitRate] * LongToFloat) - (defender.Data[EFightProp.AvdRate] * LongToFloat)));
        var crit = Math.Min(1, Math.Max(0, (attacker.Data[EFightProp.CriRate] * LongToFloat) - (defender.Data[EFightProp.CriRRate] * LongToFloat)));
        var miss = 1 - hit;
        var critical = miss + Math.Min(crit, hit);
        var total = critical + Math.Max(hit - crit, 0);
        var drawn = total * attacker.Scene.Random.randomDouble();
        if (BattleUtils.Greater(drawn, critical))
        {
            isCri = IsMustCrit;
            return true;
        }
        if (BattleUtils.Greater(drawn, miss))
        {
            isCri = !IsNoCrit;
            return true;
        }
        isCri = IsMustHit && IsMustCrit;
        return IsMustHit;
    }

    /// <summary>False: the effect has ended meanwhile.</summary>
    private bool TellHit(EffectRef use, Fighter attacker, Fighter defender, SkillData skill, bool isHeard)
    {
        if (isHeard && !(SetsOff(use, ESkillTriggerTime.Hit, attacker, skill) && SetsOff(use, SkillSlot.Of(skill)?.Hit, attacker, skill)))
            return false;
        if (!use.IsLive) return false;
        defender.Effect.AddEffectsByWeight(ExtEffectsTriggerMode, ESkillTriggerTime.TakeEff, ExtEffects, EffectsTriggerWeight, EffectsTriggerTime, AuthorUid, skill, this);
        return use.IsLive;
    }

    private void TellMiss(EffectRef use, Fighter attacker, Fighter defender, SkillData? skill, bool isHeard)
    {
        if (!isHeard) return;
        if (skill != null && SetsOff(use, ESkillTriggerTime.NotHit, attacker, skill) && SetsOff(use, SkillSlot.Of(skill)?.NotHit, attacker, skill))
            SetsOff(use, ESkillTriggerTime.Dodge, defender, skill);
        defender.DispatchEvent(ESceneObjectViewEvent.Dodge);
    }

    /// <summary>False: the effect has ended meanwhile.</summary>
    private bool SetsOff(EffectRef use, ESkillTriggerTime? time, Fighter fighter, SkillData skill)
    {
        if (use.IsLive && time is { } known) Scene.Battle.StartPassiveSkill(known, fighter, skill, null);
        return use.IsLive;
    }

    /// <summary>Uses up the modifiers of both fighters that point the way the roll went.</summary>
    private void Use(Fighter attacker, Modifier own, int ownSign, Fighter defender, Modifier other, int otherSign)
    {
        var ownEffects = Listed(attacker, own);
        var otherEffects = Listed(defender, other);
        Use(ownEffects, ownSign);
        Use(otherEffects, otherSign);
    }

    private void Use(EffectList? effects, int sign)
    {
        if (effects == null) return;

        for (var i = 0; i < effects.Count; i++)
        {
            if (effects.IsLive(i) && Math.Sign(RateOf(effects[i])) == sign) effects.MinusTriggerCount(i);
        }
        Scene.Pool.Release(effects);
    }

    /// <summary>A fighter's effects of the kind, on loan from the pool; none when its counter is down.</summary>
    private EffectList? Listed(Fighter fighter, Modifier modifier)
    {
        if (!fighter.HasMinusTriggerState(modifier.State)) return null;

        var effects = Scene.Pool.Create<EffectList>();
        fighter.Effect.GetSkillEffectTypeLst(effects, modifier.Kind);
        return effects;
    }

    private static long RateOf(BaseEffect effect) => effect switch
    {
        EffHitChange hit => hit.HitRate,
        EffAvdChange avoid => avoid.AvdRate,
        EffCriChange critical => critical.CriRate,
        EffCriRChange resist => resist.CriDrRate,
        _ => 0,
    };
}
