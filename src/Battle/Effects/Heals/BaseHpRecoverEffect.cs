using static BattleDef;

/// <summary>The base of everything that heals: what other effects do with a heal on its way, and how it arrives.</summary>
public abstract class BaseHpRecoverEffect : BaseEffect
{
    /// <summary>Who is healed, or whose heals it watches.</summary>
    public Fighter? Defense;

    public override void OnEnd()
    {
        Attack = null;
        Defense = null;
    }

    /// <summary>Writes down who heals whom.</summary>
    protected static void SetLastHeal(Fighter? sourceFighter, Fighter targetFighter)
    {
        if (sourceFighter == null) return;
        sourceFighter.SetProp(EFightProp.LastHealTarget, targetFighter.Uid, true, null, 0, true, null);
        targetFighter.SetProp(EFightProp.LastHealSource, sourceFighter.Uid, true, null, 0, true, null);
    }

    /// <summary>The factor on heals of one fighter by another. Weakened ones bring nothing at worst.</summary>
    protected static double BonusOf(Fighter author, Fighter healed) =>
        Math.Max(0, (author.Data[EFightProp.EffDoHpPercent] * LongToFloat) + 1 + (healed.Data[EFightProp.EffHpPercent] * LongToFloat));

    /// <summary>The same for heals without the author's part.</summary>
    protected static double BonusOf(Fighter healed) => Math.Max(0, (healed.Data[EFightProp.EffHpPercent] * LongToFloat) + 1);

    /// <summary>Effects on the healed one may turn the heal into damage. Returns what is left.</summary>
    protected long TryTurnToDmg(Fighter fighterDefense, long heal)
    {
        if (heal <= 0 || !fighterDefense.HasMinusTriggerState(MinusTriggerEffectState.EffHealToDmg)) return heal;

        var effects = List(fighterDefense, ESkillEffectType.EffHealToDmg);
        for (var i = 0; i < effects.Count && heal > 0; i++)
        {
            if (!effects.IsLive(i) || effects[i] is not EffHealToDmg turn) continue;
            heal = turn.DoHealToDmg(heal);
            effects.MinusTriggerCount(i);
        }
        Scene.Pool.Release(effects);
        return heal;
    }

    /// <summary>Others steal, block, average and share the heal, in this order. Returns what reaches the healed one.</summary>
    protected long TransHpRecover(Fighter fighter, long addValue)
    {
        var thieves = fighter.Effect.lstStealHeal;
        for (var i = 0; i < thieves.Count; i++)
        {
            var use = new EffectRef(thieves[i]);
            addValue = thieves[i].DoTrans(addValue);
            use.MinusTriggerCount();
        }
        if (fighter.HasMinusTriggerState(MinusTriggerEffectState.EffStealHeal)
            && fighter.Effect.GetSkillEffectType(ESkillEffectType.EffStealHeal) is EffStealHeal thief)
        {
            var use = new EffectRef(thief);
            addValue = thief.DoSteal(addValue);
            use.MinusTriggerCount();
        }

        addValue -= CalculateNeedHealBlock(fighter, addValue);
        if (fighter.HasMinusTriggerState(MinusTriggerEffectState.AverageHeal)) addValue = Average(fighter, addValue);
        fighter.DispatchEvent(ESceneObjectEvent.Heal, addValue);
        if (fighter.HasMinusTriggerState(MinusTriggerEffectState.EffShareHeal)) Share(fighter, addValue);
        return addValue;
    }

    /// <summary>The largest block counts, but every blocking effect is charged with the whole heal.</summary>
    protected long CalculateNeedHealBlock(Fighter fighter, long addValue)
    {
        if (addValue < 0 || fighter.Effect.GetSkillEffectType(ESkillEffectType.EffNeedHeal) == null) return 0;

        var block = 0L;
        var effects = List(fighter, ESkillEffectType.EffNeedHeal);
        for (var i = 0; i < effects.Count; i++)
        {
            if (!effects.IsLive(i) || effects[i] is not EffNeedHeal need) continue;
            block = Math.Max(block, need.Block(addValue));
            if (need.Collect(addValue) <= 0) fighter.Effect.ClearEffect(need.Sid, true);
        }
        Scene.Pool.Release(effects);
        return block;
    }

    /// <summary>
    /// Adds hit points, as far as the fighter's ceiling allows. What is too much is announced; the views show the whole heal.
    /// </summary>
    /// <param name="target">The healed one.</param>
    /// <param name="heal">What has reached it.</param>
    /// <param name="evenNothing">The views hear of a heal that others have used up.</param>
    protected void AddHp(Fighter target, long heal, bool evenNothing = false)
    {
        if (heal < 1 && !evenNothing) return;

        var (author, sid) = (Attack, AloneSid);
        var ceiling = (long)(((target.Data[EFightProp.BanHpPercent] * -LongToFloat) + 1) * target.Data[EFightProp.MaxHp]);
        var added = Math.Max(0, Math.Min(ceiling - target.Data[EFightProp.Hp], heal));
        target.AddProp(EFightProp.Hp, added, null, true, data, heal, author, true, true, false);
        TellExcess(author, target, heal, heal - added, sid);
    }

    protected virtual void TellExcess(Fighter? author, Fighter target, long heal, long excess, long sid)
    {
        if (excess < 1) return;
        target.DispatchEvent(ESceneObjectEvent.OverHealIn, new ExcessHeal(excess, sid));
        author?.DispatchEvent(ESceneObjectEvent.OverHeal, new ExcessHeal(excess, sid));
    }

    /// <summary>Heals somebody with a part of another heal. Nobody redirects that again.</summary>
    /// <param name="source">Who is credited with the heal.</param>
    /// <param name="target">Who is healed.</param>
    /// <param name="amount">The part, before the target's own bonus.</param>
    /// <param name="isRounded">Rounds to whole points instead of cutting.</param>
    protected void HealOther(Fighter? source, Fighter target, double amount, bool isRounded = false)
    {
        var use = new EffectRef(this);
        SetLastHeal(source, target);
        Scene.Battle.StartPassiveSkill(ESkillTriggerTime.DefenderHpRecover, target, data, null);
        if (!use.IsLive) return;

        var enlarged = BonusOf(target) * amount;
        var heal = isRounded ? BattleScene.Round(enlarged) : (long)enlarged;
        target.Effect.MinusTriggerCount(ESkillEffectType.EffHpRecoverPercent, MinusTriggerEffectState.EffHpRecoverPercent);
        heal = TryTurnToDmg(target, heal);
        heal -= CalculateNeedHealBlock(target, heal);
        if (use.IsLive) AddHp(target, heal);
    }

    private long Average(Fighter fighter, long addValue)
    {
        var effects = List(fighter, ESkillEffectType.EffAverageHeal);
        for (var i = 0; i < effects.Count; i++)
        {
            if (!effects.IsLive(i) || effects[i] is not EffAverageHeal average) continue;
            addValue = average.DoAverage(addValue);
            effects.MinusTriggerCount(i);
        }
        Scene.Pool.Release(effects);
        return addValue;
    }

    private void Share(Fighter fighter, long addValue)
    {
        var effects = List(fighter, ESkillEffectType.EffShareHeal);
        for (var i = 0; i < effects.Count; i++)
        {
            if (effects.IsLive(i) && effects[i] is EffShareHeal share) share.DoShare(addValue);
        }
        Scene.Pool.Release(effects);
    }

    private EffectList List(Fighter fighter, ESkillEffectType kind)
    {
        var effects = Scene.Pool.Create<EffectList>();
        fighter.Effect.GetSkillEffectTypeLst(effects, kind);
        return effects;
    }
}
