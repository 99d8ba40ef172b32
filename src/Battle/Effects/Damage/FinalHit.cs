/*
 * Carries a calculated hit through its last steps: booking the amounts, setting off passive skills
 * and taking the hit points. The constructor copies these facts out of the damage effect, so the
 * steps still work when a skill they start ends that effect; only the shield flag asks again
 * whether it is live. Fighters keep the last amounts and the totals, the battle's statistics get
 * theirs as events. TakeHp and AddToTotals also exist as static methods, because ReflectedHit uses
 * them long after the hit itself is gone.
 */
using static BattleDef;

/// <summary>
/// One hit on its way to the hit points. It keeps what it needs of its effect, since that may end while others act on the hit.
/// </summary>
internal readonly struct FinalHit
{
    // Shared by all hits: what the listeners of the loss get as the critical flag.
    private static readonly object[] Critical = [true];
    private static readonly object[] NotCritical = [false];

    public readonly EffectRef Use;
    public readonly Fighter Attacker;
    public readonly Fighter Defender;
    public readonly SkillData? Skill;
    public readonly BaseBattle Battle;
    public readonly long AuthorUid;
    public readonly bool IsTrans;
    public readonly bool IsCri;
    public readonly bool IsTrueDamage;

    private readonly EffectFive element;
    private readonly DamageEffectType dotType;
    private readonly bool isIgnoreShield;

    public FinalHit(BaseDamageEffect effect, Fighter attacker, Fighter defender, bool isTrans, bool isCri)
    {
        // Has to be taken while the effect is still in the use that makes this hit, since the
        // reference keeps the use number of this moment.
        Use = new EffectRef(effect);
        Attacker = attacker;
        Defender = defender;
        Skill = effect.data;
        Battle = effect.Scene.Battle;
        AuthorUid = effect.AuthorUid;
        IsTrans = isTrans;
        IsCri = isCri;
        IsTrueDamage = effect.isEffAtk;
        element = effect.Element;
        dotType = effect.damageEffectType;
        isIgnoreShield = effect.IsIgnoreShield;
    }

    /// <summary>
    /// Worked out at each reading: once the effect has ended this is false, and shields absorb the
    /// hit again.
    /// </summary>
    public bool IsIgnoreShield => isIgnoreShield && Use.IsLive;

    /// <summary>Writes down the amount before reductions.</summary>
    public void Record(long damage)
    {
        Attacker.SetProp(EFightProp.LastAtkDamage, damage, true, Defender, 0, true, Skill);
        Defender.SetProp(EFightProp.LastDefDamage, damage, true, Attacker, 0, true, Skill);
        // The totals grow here and not in RecordFinal, so they count damage before reductions.
        AddToTotals(Attacker, Defender, damage);
    }

    /// <summary>Writes down the amount after reductions.</summary>
    public void RecordFinal(long damage)
    {
        Attacker.SetProp(EFightProp.LastFinalAtkDamage, damage, true, Defender, 0, true, Skill);
        Defender.SetProp(EFightProp.LastFinalDefDamage, damage, true, Attacker, 0, true, Skill);
        Report(damage);
    }

    /// <summary>
    /// RecordFinal ends with this; called alone it tells the statistics and leaves the fighters'
    /// last amounts as they are.
    /// </summary>
    public void Report(long damage) => Battle.DispatchEvent(EStatisticsEvent.DmgOut, new Deed(damage, Attacker, Defender, Skill));

    /// <param name="skill">The skill behind the hit.</param>
    /// <param name="isHeard">False leaves only what waits for damage over time.</param>
    public void SetOffSkills(SkillData skill, bool isHeard)
    {
        if (isHeard)
        {
            // Null when the rule knows no such element; the two element triggers below are then
            // passed over, as is the slot's when the skill has none.
            var element = ElementRule.Of(this.element);
            Start(ESkillTriggerTime.DoDamage, Attacker, skill);
            Start(element?.Done, Attacker, skill);
            Start(SkillSlot.Of(skill)?.DoDamage, Attacker, skill);
            Start(ESkillTriggerTime.Damage, Defender, skill);
            Battle.DispatchEvent(EBattleStateView.Damage, new FighterSkill(Defender, skill));
            Start(IsCri ? ESkillTriggerTime.CriDamage : ESkillTriggerTime.UnCriDamage, Defender, skill);
            Start(element?.Taken, Defender, skill);
        }

        // A bleeding hit sets off DoDamageOfBleed for the attacker and GetDamageOfBleed for the
        // defender, even when isHeard is false. Other kinds give two nulls, which Start ignores.
        var (done, taken) = dotType switch
        {
            DamageEffectType.Bleed => (ESkillTriggerTime.DoDamageOfBleed, ESkillTriggerTime.GetDamageOfBleed),
            DamageEffectType.Poisoning => (ESkillTriggerTime.DoDamageOfPoisoning, ESkillTriggerTime.GetDamageOfPoisoning),
            DamageEffectType.Fire => (ESkillTriggerTime.DoDamageOfFire, ESkillTriggerTime.GetDamageOfFire),
            _ => ((ESkillTriggerTime?)null, (ESkillTriggerTime?)null),
        };
        Start(done, Attacker, skill);
        Start(taken, Defender, skill);
    }

    /// <summary>Shields take what they can, the defender loses the rest, also when that is nothing.</summary>
    public void TakeHp(long damage) => TakeHp(Battle, Attacker, Defender, Skill, damage, IsCri, IsIgnoreShield);

    public static void TakeHp(BaseBattle battle, Fighter attacker, Fighter defender, SkillData? skill, long damage, bool isCri, bool isIgnoreShield)
    {
        // A hit of 100 on a shield with 30 left costs 70 hit points.
        if (!isIgnoreShield) damage -= Absorb(battle, attacker, defender, skill, damage);
        // Asked after the shield's part, because Absorb sends events and their listeners run
        // before the hit points are touched.
        if (!defender.IsDie)
            defender.AddProp(EFightProp.Hp, -damage, isCri ? Critical : NotCritical, true, skill, 0, attacker, true, true, false);
    }

    /// <summary>A summon's damage counts for its summoner too.</summary>
    public static void AddToTotals(Fighter attacker, Fighter defender, long damage)
    {
        attacker.AddProp(EFightProp.TotalAttackDamage, damage);
        // Only the attacker's side is doubled up; the defender books the damage once.
        if (attacker.UnitType == EUnitType.Summon) attacker.Summoner?.AddProp(EFightProp.TotalAttackDamage, damage);
        defender.AddProp(EFightProp.TotalDefenseDamage, damage);
    }

    private static long Absorb(BaseBattle battle, Fighter attacker, Fighter defender, SkillData? skill, long damage)
    {
        var free = defender.Data[EFightProp.EffGuardTotal] - defender.Data[EFightProp.EffGuardDmg];
        // A used-up shield absorbs nothing and sends no event.
        if (free < 1) return 0;

        var absorbed = Math.Min(free, damage);
        defender.AddProp(EFightProp.EffGuardCurDmg, absorbed);
        // The free part is reckoned from this value, so the next hit finds only what is left: a
        // shield of 80 that has taken 50 offers 30.
        defender.AddProp(EFightProp.EffGuardDmg, absorbed);
        defender.DispatchEvent(ESceneObjectViewEvent.Block, -absorbed);
        battle.DispatchEvent(EStatisticsEvent.DmgInReal, new Deed(absorbed, attacker, defender, skill));
        return absorbed;
    }

    private void Start(ESkillTriggerTime? time, Fighter fighter, SkillData skill)
    {
        if (time is { } known) Battle.StartPassiveSkill(known, fighter, skill, null);
    }
}
