using static BattleDef;

// What both fighters have multiplies the raw amount. Each factor reads its numbers before it uses up the modifiers behind
// them, and that may end one: the order of the factors is part of the rule.
public abstract partial class BaseDamageEffect
{
    private const double BaseCritical = 1.5;

    private static readonly Modifier DmgChange = new(ESkillEffectType.EffDmgChange, MinusTriggerEffectState.EffDmgChange);
    private static readonly Modifier MagDRChange = new(ESkillEffectType.EffMagDRChange, MinusTriggerEffectState.EffMagDRChange);
    private static readonly Modifier PsyDRChange = new(ESkillEffectType.EffPsyDRChange, MinusTriggerEffectState.EffPsyDRChange);
    private static readonly Modifier BothDRChange = new(ESkillEffectType.EffPsyDRMagDRChange, MinusTriggerEffectState.EffPsyDRMagDRChange);
    private static readonly Modifier CriDmgChange = new(ESkillEffectType.EffCriDmgChange, MinusTriggerEffectState.EffCriDmgChange);
    private static readonly Modifier CriDmgRChange = new(ESkillEffectType.EffCriDmgRChange, MinusTriggerEffectState.EffCriDmgRChange);

    /// <summary>True damage passes unchanged, but uses up the modifiers all the same.</summary>
    /// <param name="fighterAttack">Who hits; most of its numbers are those of the moment.</param>
    /// <param name="fighterDefense">Who is hit.</param>
    /// <param name="fighterAttackProps">The numbers of the attacker when the effect began.</param>
    /// <param name="dmgTypes">The ways in which it hurts.</param>
    /// <param name="isCri">Whether the hit is critical.</param>
    /// <param name="dmg2">The raw amount.</param>
    public double CaculateDmg3_5(Fighter fighterAttack, Fighter fighterDefense, long[] fighterAttackProps, DamageType[] dmgTypes, bool isCri, double dmg2) =>
        Multiply(fighterAttack, fighterDefense, fighterAttackProps, dmgTypes, isCri, dmg2, !IsNoDamageUp, !IsNoDamageDr);

    public double CaculateDmg3_5NoDamageUpDr(Fighter fighterAttack, Fighter fighterDefense, long[] fighterAttackProps, DamageType[] dmgTypes, bool isCri, double dmg2) =>
        Multiply(fighterAttack, fighterDefense, fighterAttackProps, dmgTypes, isCri, dmg2, false, false);

    public double CaculateDmg3_5NoDamageUp(Fighter fighterAttack, Fighter fighterDefense, long[] fighterAttackProps, DamageType[] dmgTypes, bool isCri, double dmg2) =>
        Multiply(fighterAttack, fighterDefense, fighterAttackProps, dmgTypes, isCri, dmg2, false, true);

    public double CaculateDmg3_5NoDamageDr(Fighter fighterAttack, Fighter fighterDefense, long[] fighterAttackProps, DamageType[] dmgTypes, bool isCri, double dmg2) =>
        Multiply(fighterAttack, fighterDefense, fighterAttackProps, dmgTypes, isCri, dmg2, true, false);

    /// <summary>Magic when the list names it, else physical. Sets the flags of the other ways and never clears one.</summary>
    public DamageType GetDamageType(DamageType[] dmgTypes, ref bool isAoe, ref bool isSsd, ref bool isDot, ref bool isDph)
    {
        var type = DamageType.Psy;
        foreach (var named in dmgTypes)
        {
            switch (named)
            {
                case DamageType.Mag: type = DamageType.Mag; break;
                case DamageType.Aoe: isAoe = true; break;
                case DamageType.Ssd: isSsd = true; break;
                case DamageType.Dot: isDot = true; break;
                case DamageType.Dph: isDph = true; break;
            }
        }
        return type;
    }

    private double Multiply(Fighter a, Fighter d, long[] props, DamageType[] dmgTypes, bool isCri, double dmg2, bool hasUp, bool hasDr)
    {
        var isTrue = isEffAtk;
        var x = hasUp || hasDr ? MultiplyByTypes(a, d, props, dmgTypes, dmg2, hasUp, hasDr) : Math.Max(1, dmg2);
        double cd = a.Data[EFightProp.CriDmg];
        double cdr = d.Data[EFightProp.CriDmgR];
        if (isCri)
        {
            var factor = Math.Max((cd * LongToFloat) - (cdr * LongToFloat), 0) + BaseCritical;
            CriDmgChange.UseOn(a);
            CriDmgRChange.UseOn(d);
            x *= factor;
        }
        return isTrue ? dmg2 : x;
    }

    private double MultiplyByTypes(Fighter a, Fighter d, long[] props, DamageType[] dmgTypes, double dmg2, bool hasUp, bool hasDr)
    {
        bool isAoe = false, isSsd = false, isDot = false, isDph = false;
        var isMagic = GetDamageType(dmgTypes, ref isAoe, ref isSsd, ref isDot, ref isDph) == DamageType.Mag;
        ReadOnlySpan<bool> ways = [isAoe, isSsd, isDot, isDph];

        // A factor that doesn't count is exactly 1.
        var x = (Up(EFightProp.DmgInc) + 1 - Dr(isMagic ? EFightProp.MagDR : EFightProp.PsyDR)) * dmg2;
        if (ElementRule.Of(Element) is { } element)
        {
            x = x * (1 + Up(element.Dmg) - Dr(element.DR)) * (1 + Up(element.DmgChange)) * (1 - Dr(element.DRChange));
            if (hasUp) element.Attacker.UseOn(a);
            if (hasDr) element.Defender.UseOn(d);
        }

        var up = hasUp ? SumOfIncreases(a, ways) : 0;
        if (!hasDr)
        {
            x = Math.Max(1, x * ((up * LongToFloat) + 1));
            return Scene.IsPVPBattle() ? x * ((a.Data[EFightProp.PvpDmg] * LongToFloat) + 1) : MultiplyByLevel(a, d, x);
        }

        var dr = Dr(isMagic ? EFightProp.EffMagDRChangePercent : EFightProp.EffPsyDRChangePercent);
        x *= (up * LongToFloat) + 1;
        (isMagic ? MagDRChange : PsyDRChange).UseOn(d);
        x *= 1 - dr;
        x = MultiplyByReductions(d, ways, x);
        if (Scene.IsPVPBattle())
            return Math.Max(1, x * ((hasUp ? a.Data[EFightProp.PvpDmg] * LongToFloat : 0) + 1 - Dr(EFightProp.PvpDmgR)));
        return hasUp ? MultiplyByLevel(a, d, x) : x;

        double Up(EFightProp prop) => hasUp ? props[(int)prop] * LongToFloat : 0;
        double Dr(EFightProp prop) => hasDr ? d.Data[prop] * LongToFloat : 0;
    }

    /// <summary>In ten-thousandths.</summary>
    private static long SumOfIncreases(Fighter a, ReadOnlySpan<bool> ways)
    {
        var rules = DamageTypeRule.AoeSsdDotDph;
        var up = a.Data[EFightProp.EffDmgChangePercent];
        for (var i = 0; i < ways.Length; i++) up += ways[i] ? a.Data[rules[i].DmgChange] : 0;

        DmgChange.UseOn(a);
        for (var i = 0; i < ways.Length; i++)
        {
            if (ways[i]) rules[i].Attacker.UseOn(a);
        }
        return up;
    }

    private static double MultiplyByReductions(Fighter d, ReadOnlySpan<bool> ways, double x)
    {
        for (var i = 0; i < ways.Length; i++)
        {
            if (!ways[i]) continue;
            var rule = DamageTypeRule.AoeSsdDotDph[i];
            var change = d.Data[rule.DRChange] * LongToFloat;
            rule.Defender.UseOn(d);
            x *= 1 - change;
        }

        var both = d.Data[EFightProp.EffDmgPercent] * LongToFloat;
        BothDRChange.UseOn(d);
        return Math.Max(1, x * (1 - both));
    }

    /// <summary>Monsters above the player's level hit harder.</summary>
    private double MultiplyByLevel(Fighter a, Fighter d, double x)
    {
        if (a.Data.IsPlayerLv || !d.Data.IsPlayerLv) return x;

        double lv = a.Data.Lv;
        var reference = BattleUtils.Greater(Scene.StoneAverageLv, 0)
            ? (Scene.StoneAverageLv * Scene.lvBStoneWeight) + (Scene.lvBCardWeight * d.Data.Lv)
            : d.Data.Lv;
        var steps = lv / Scene.lvB;
        BattleScene.FixDouble(ref steps);
        var k = Math.Min(Math.Max(0, lv - reference), Math.Min(Math.Floor(steps), Scene.lvC));
        return x * ((Scene.lvA * k) + 1);
    }
}
