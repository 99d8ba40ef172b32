/*
 * Maps an element or a way to hurt to the fight properties that scale its damage and to the
 * modifiers a hit spends on both sides. The two tables are static arrays of records, built once,
 * and hold no state of a fight. ElementRule.Of looks up an element by its number, while
 * AoeSsdDotDph is open to callers as an array. A row gives property keys to read from the fighters
 * and modifiers on which to call UseOn.
 */
using static BattleDef;
using static BattleDef.EFightProp;
using static BattleDef.ESkillTriggerTime;

/// <summary>A kind of modifier whose uses a hit consumes, and the counter that tells whether a fighter has one.</summary>
internal readonly record struct Modifier(ESkillEffectType Kind, MinusTriggerEffectState State)
{
    /// <summary>
    /// The modifier holds no fighter, so the caller must pair Attacker with the one who hits and
    /// Defender with the one who is hit.
    /// </summary>
    public void UseOn(Fighter fighter) => fighter.Effect.MinusTriggerCount(Kind, State);
}

/// <summary>The numbers and the modifiers of one element.</summary>
internal sealed record ElementRule(EFightProp Dmg, EFightProp DmgChange, EFightProp DR, EFightProp DRChange, Modifier Attacker, Modifier Defender,
    ESkillTriggerTime Done, ESkillTriggerTime Taken)
{
    /// <summary>
    /// A row's position is the number of its EffectFive value: 0 has no rule, then come Thd, Air,
    /// Water, Fire and Earth as 1 to 5. Moving a row would give an element the numbers of another.
    /// </summary>
    private static readonly ElementRule?[] Elements =
    [
        null,
        new(ThdDmg, EffThdDmgChangePercent, ThdDR, EffThdDRChangePercent, new(ESkillEffectType.EffThdDmgChange, MinusTriggerEffectState.EffThdDmgChange),
            new(ESkillEffectType.EffThdDRChange, MinusTriggerEffectState.EffThdDRChange), DoThdDamage, ThdDamage),
        new(AirDmg, EffAirDmgChangePercent, AirDR, EffAirDRChangePercent, new(ESkillEffectType.EffAirDmgChange, MinusTriggerEffectState.EffAirDmgChange),
            new(ESkillEffectType.EffAirDRChange, MinusTriggerEffectState.EffAirDRChange), DoAirDamage, AirDamage),
        new(WaterDmg, EffWaterDmgChangePercent, WaterDR, EffWaterDRChangePercent, new(ESkillEffectType.EffWaterDmgChange, MinusTriggerEffectState.EffWaterDmgChange),
            new(ESkillEffectType.EffWaterDRChange, MinusTriggerEffectState.EffWaterDRChange), DoWaterDamage, WaterDamage),
        new(FireDmg, EffFireDmgChangePercent, FireDR, EffFireDRChangePercent, new(ESkillEffectType.EffFireDmgChange, MinusTriggerEffectState.EffFireDmgChange),
            new(ESkillEffectType.EffFireDRChange, MinusTriggerEffectState.EffFireDRChange), DoFireDamage, FireDamage),
        new(EarthDmg, EffEarthDmgChangePercent, EarthDR, EffEarthDRChangePercent, new(ESkillEffectType.EffEarthDmgChange, MinusTriggerEffectState.EffEarthDmgChange),
            new(ESkillEffectType.EffEarthDRChange, MinusTriggerEffectState.EffEarthDRChange), DoEarthDamage, EarthDamage),
    ];

    /// <summary>
    /// Gives null for 0, from the empty first entry, and for 6 or more, from the length check, so
    /// callers must expect an element without a rule.
    /// </summary>
    public static ElementRule? Of(EffectFive element) => (int)element < Elements.Length ? Elements[(int)element] : null;
}

/// <summary>The numbers and the modifiers of the ways to hurt, in the order in which they multiply.</summary>
internal sealed record DamageTypeRule(EFightProp DmgChange, Modifier Attacker, EFightProp DRChange, Modifier Defender)
{
    /// <summary>
    /// Only the position ranks the rows, 0 Aoe, 1 Ssd, 2 Dot and 3 Dph, so an inserted or moved row
    /// shifts what an index means.
    /// </summary>
    public static readonly DamageTypeRule[] AoeSsdDotDph =
    [
        new(EffAoeDmgChangePercent, new(ESkillEffectType.EffAoeDmgChange, MinusTriggerEffectState.EffAoeDmgChange),
            EffAoeDRChangePercent, new(ESkillEffectType.EffAoeDRChange, MinusTriggerEffectState.EffAoeDRChange)),
        new(EffSsdDmgChangePercent, new(ESkillEffectType.EffSsdDmgChange, MinusTriggerEffectState.EffSsdDmgChange),
            EffSsdDRChangePercent, new(ESkillEffectType.EffSsdDRChange, MinusTriggerEffectState.EffSsdDRChange)),
        new(EffDotDmgChangePercent, new(ESkillEffectType.EffDotDmgChange, MinusTriggerEffectState.EffDotDmgChange),
            EffDotDRChangePercent, new(ESkillEffectType.EffDotDRChange, MinusTriggerEffectState.EffDotDRChange)),
        new(EffDphDmgChangePercent, new(ESkillEffectType.EffDphDmgChange, MinusTriggerEffectState.EffDphDmgChange),
            EffDphDRChangePercent, new(ESkillEffectType.EffDphDRChange, MinusTriggerEffectState.EffDphDRChange)),
    ];
}
