using static BattleDef;

// The end of every hit: whole points, what swallows or catches them, who hears of them, what lowers them, and the loss.
public abstract partial class BaseDamageEffect
{
    private static readonly Modifier FinalDmgChange = new(ESkillEffectType.EffFinalDmgChange, MinusTriggerEffectState.EffFinalDmgChange);
    private static readonly Modifier FinalDRChange = new(ESkillEffectType.EffFinalDRChange, MinusTriggerEffectState.EffFinalDRChange);
    private static readonly Modifier NumDRChange = new(ESkillEffectType.EffNumDRChange, MinusTriggerEffectState.EffNumDRChange);
    private static readonly Modifier MaxDamage = new(ESkillEffectType.EffMaxDamage, MinusTriggerEffectState.EffMaxDamage);
    private static readonly Modifier DmgToHeal = new(ESkillEffectType.EffDmgToHeal, MinusTriggerEffectState.EffDmgToHeal);

    /// <summary>Takes the multiplied amount from the defender. A hit is worth at least one point here.</summary>
    /// <param name="isTrans">Damage that another effect has moved: it isn't moved again.</param>
    /// <param name="fighterAttack">Who hits.</param>
    /// <param name="fighterDefense">Who is hit.</param>
    /// <param name="isCri">Whether the hit is critical.</param>
    /// <param name="isDispatch">Whether it sets off skills and can be reflected.</param>
    /// <param name="dmg5">The amount after all multipliers.</param>
    /// <param name="isTurn">The damage was a heal and doesn't become one again.</param>
    public void CaculateFinal(bool isTrans, Fighter fighterAttack, Fighter fighterDefense, bool isCri, bool isDispatch, double dmg5, bool isTurn)
    {
        var scene = Scene;
        if (!scene.TryNest(this)) return;

        try
        {
            Strike(new FinalHit(this, fighterAttack, fighterDefense, isTrans, isCri), isDispatch, dmg5, isTurn);
        }
        finally
        {
            scene.Unnest();
        }
    }

    /// <summary>What flat reductions leave. Each that lowers the damage loses a use.</summary>
    public long DamageReductionFixedNumber(Fighter? fighterAttack, long dmgFinal)
    {
        if (fighterAttack == null || dmgFinal < 1 || Listed(fighterAttack, NumDRChange) is not { } effects) return dmgFinal;

        for (var i = 0; i < effects.Count && dmgFinal >= 1; i++)
        {
            if (!effects.IsLive(i) || effects[i] is not EffNumDRChange reduction || reduction.GetValue() is not (>= 1 and var value))
                continue;
            effects.MinusTriggerCount(i);
            dmgFinal = Math.Max(dmgFinal - value, 0);
        }
        Scene.Pool.Release(effects);
        return dmgFinal;
    }

    /// <summary>The lowest cap counts. Each that the hit exceeds loses a use.</summary>
    public long LimitInMaxDamage(Fighter? fighterDefense, long dmgFinal)
    {
        if (fighterDefense == null || Listed(fighterDefense, MaxDamage) is not { } effects) return dmgFinal;

        var limited = dmgFinal;
        for (var i = 0; i < effects.Count; i++)
        {
            if (!effects.IsLive(i) || effects[i] is not EffMaxDamage cap || cap.GetMaxDamage() is var most && most >= dmgFinal) continue;
            limited = Math.Min(limited, most);
            effects.MinusTriggerCount(i);
        }
        Scene.Pool.Release(effects);
        return limited;
    }

    /// <summary>Shields take what they can, the defender loses the rest.</summary>
    public void CaculateFinalGuard(Fighter fighterAttack, Fighter fighterDefense, long dmgFinal, bool isCri) =>
        new FinalHit(this, fighterAttack, fighterDefense, false, isCri).TakeHp(dmgFinal);

    private void Strike(FinalHit hit, bool isDispatch, double dmg5, bool isTurn)
    {
        var (attacker, defender, skill) = (hit.Attacker, hit.Defender, hit.Skill);
        var rounded = dmg5 + 0.5;
        BattleScene.FixDouble(ref rounded);
        var dmgFinal = Math.Max(1, (long)Math.Floor(rounded));
        if (defender.HasState(EFightState.DamageImmune))
        {
            ShowImmune(defender);
            UseImmunity(defender);
            return;
        }
        if (skill != null)
        {
            hit.Record(dmgFinal);
            hit.SetOffSkills(skill, isDispatch && !hit.IsTrans);
        }
        if (isDispatch && ReflectedHit.TryCatch(hit, dmg5)) return;

        dmgFinal = DamageReductionFixedNumber(defender, dmgFinal);
        dmgFinal = MultiplyByFinalPercent(attacker, defender, skill, dmgFinal);
        if (dmgFinal == 0) ShowImmune(defender);
        dmgFinal = LimitInMaxDamage(defender, dmgFinal);
        if (!isTurn) dmgFinal = TurnIntoHeal(defender, dmgFinal);

        if (hit.IsTrans) hit.Report(dmgFinal);
        else
        {
            if (!IsHurting(hit.Use)) return;
            hit.RecordFinal(dmgFinal);
            if (!hit.IsTrueDamage) dmgFinal = Redirect(hit, dmgFinal);
        }
        hit.TakeHp(dmgFinal);
    }

    private static void ShowImmune(Fighter defender) => defender.DispatchEvent(ESceneObjectViewEvent.Immune);

    /// <summary>The immunity that ends first loses a use.</summary>
    private void UseImmunity(Fighter defender)
    {
        var effects = Scene.Pool.Create<EffectList>();
        defender.Effect.GetSkillEffectTypeLst(effects, ESkillEffectType.EffDamageImmune);
        effects.Sort((a, b) => EffectSys.RemainingTime(a).CompareTo(EffectSys.RemainingTime(b)));
        if (effects.Count > 0) effects.MinusTriggerCount(0);
        Scene.Pool.Release(effects);
    }

    private static long MultiplyByFinalPercent(Fighter attacker, Fighter defender, SkillData? skill, long dmgFinal)
    {
        if (dmgFinal < 1) return dmgFinal;

        var slot = SkillSlot.Of(skill);
        var up = slot == null ? 0 : attacker.Data[slot.FinalDmg] * LongToFloat;
        var down = slot == null ? 0 : defender.Data[slot.FinalDr] * LongToFloat;
        up += attacker.Data[EFightProp.EffFinalDmgPercentAllSkill] * LongToFloat;
        down += defender.Data[EFightProp.EffFinalDrPercentAllSkill] * LongToFloat;
        dmgFinal = (long)(Math.Max(0, up + 1 - down) * dmgFinal);
        FinalDmgChange.UseOn(attacker);
        FinalDRChange.UseOn(defender);
        return dmgFinal;
    }

    private long TurnIntoHeal(Fighter defender, long dmgFinal)
    {
        if (dmgFinal < 1 || Listed(defender, DmgToHeal) is not { } effects) return dmgFinal;

        for (var i = 0; i < effects.Count && dmgFinal >= 1; i++)
        {
            if (!effects.IsLive(i) || effects[i] is not EffDmgToHeal turn) continue;
            dmgFinal = turn.DoHpRecover(dmgFinal);
            effects.MinusTriggerCount(i);
        }
        Scene.Pool.Release(effects);
        if (dmgFinal == 0) ShowImmune(defender);
        return dmgFinal;
    }
}
