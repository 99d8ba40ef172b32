/*
 * Turns heals on the bearer into damage to it. OnBegin keeps the skill and raises a state counter,
 * and OnEnd lowers it. In between, DoHealToDmg takes a heal, deals the damage and returns what
 * remains to be healed.
 */
using static BattleDef;

public sealed class EffHealToDmgCfg : DamageCfg<EffHealToDmg>
{
    public readonly double EffTurnPercent;
    public readonly double LimitPercent;
    public readonly int HandleType;

    public EffHealToDmgCfg(battle_effect_cfg row) : base(row, 3)
    {
        EffTurnPercent = Plain(0);
        LimitPercent = Plain(1);
        HandleType = Whole(2);
    }

    protected override void Fill(EffHealToDmg effect)
    {
        base.Fill(effect);
        effect.EffTurnPercent = EffTurnPercent;
        effect.LimitPercent = LimitPercent;
        effect.HandleType = HandleType;
    }
}

/// <summary>Heals on the bearer hurt it.</summary>
public sealed class EffHealToDmg : BaseDamageEffect
{
    public double EffTurnPercent;
    public double LimitPercent;
    /// <summary>0 uses up the whole heal, everything else only what has become damage.</summary>
    public int HandleType;

    private SkillData? CurSkillData;

    /// <summary>
    /// Hits come from later heals, so they use the skill kept at the beginning.
    /// </summary>
    protected override SkillData? HitSkill => CurSkillData;

    /// <summary>Waits for heals.</summary>
    public override void OnBegin()
    {
        if (!BeginWithoutHit()) return;
        CurSkillData = base.HitSkill;
        Raise(MinusTriggerEffectState.EffHealToDmg);
    }

    /// <summary>
    /// Left empty so that the passing of bouts deals no damage; only heals do.
    /// </summary>
    public override void OnBoutUpdate(EBufTimeType type)
    {
    }

    public override void OnEnd()
    {
        Lower();
        base.OnEnd();
    }

    /// <summary>
    /// Attack 1000 at 0.5 with a diff of 2 caps the damage at 1000; a negative attack caps it at 0.
    /// </summary>
    public override double LimitDmg5(double dmg5, int diff) => Math.Min(dmg5, Math.Max(0, attackAtk) * LimitPercent * diff);

    /// <summary>Returns what is left of the heal.</summary>
    public long DoHealToDmg(long heal)
    {
        // With no author or bearer the heal passes through whole.
        if (Attack is not { } author || Defense is not { } bearer) return heal;
        var use = new EffectRef(this);
        var damage = BattleScene.Round(EffTurnPercent * heal * OverlayCount);
        // Worked out before the roll and the limit, so a miss or a capped hit uses up just as
        // much. A heal of 1000 with damage of 400 leaves 600, or 0 when HandleType is 0; damage of
        // 1200 leaves 0 either way.
        var left = HandleType == 0 ? 0 : Math.Max(0, heal - damage);
        SetLastAttacker();
        RefreshElement();
        var isCri = false;
        if (CaculateIsHit(author, bearer, isDispatchPassiveSkillEvent, true, ref isCri) && use.IsLive)
            CaculateFinal(false, author, bearer, isCri, isDispatchPassiveSkillEvent, LimitDmg5(damage, OverlayCount), true);
        return left;
    }

    /// <summary>Only heals give it an amount.</summary>
    public override double CaculateDmg1_2(int diff) => 0;
}
