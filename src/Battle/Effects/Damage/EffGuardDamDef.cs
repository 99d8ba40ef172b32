/// <summary>
/// Deals damage measured by the victim's shields, with the roll and the landing kept apart.
/// DotDamage rolls and stores the amount, the critical flag and diff; Land later applies the
/// remaining steps. Without a delay DotDamage calls Land itself, otherwise OnUpdate does so once
/// the time is up.
/// </summary>
public sealed class EffGuardDamDefCfg : DamageCfg<EffGuardDamDef>
{
    public readonly double DelayDmgTime;
    public readonly double DefPercent;
    public readonly double AtkPercent;

    public EffGuardDamDefCfg(battle_effect_cfg row) : base(row, 3)
    {
        DelayDmgTime = Plain(0);
        DefPercent = Plain(1);
        AtkPercent = Plain(2);
    }

    protected override void Fill(EffGuardDamDef effect)
    {
        base.Fill(effect);
        effect.DelayDmgTime = DelayDmgTime;
        effect.DefPercent = DefPercent;
        effect.AtkPercent = AtkPercent;
    }
}

/// <summary>By the victim's own shields, some time after the roll.</summary>
public sealed class EffGuardDamDef : GuardDamageEffect
{
    /// <summary>Seconds between the roll and the damage.</summary>
    public double DelayDmgTime;
    public double DefPercent;
    /// <summary>
    /// True from a successful roll until the damage lands, so one roll can't land twice.
    /// </summary>
    private bool isWaiting;
    private double mDmg2;
    private bool mIsCri;
    private int mDiff;

    protected override double Share => DefPercent;

    protected override Fighter Shielded => Defense!; // a hit has one

    public override void DotDamage(int diff)
    {
        var use = new EffectRef(this);
        var isCri = false;
        // Drops an earlier roll that has not landed, so a miss now leaves nothing to land.
        isWaiting = false;
        if (!CaculateIsHit(Attack, Defense, isDispatchPassiveSkillEvent, false, ref isCri) || !use.IsLive || Defense == null) return;
        var damage = CaculateDmg1_2(diff);
        // Working out the amount may end this effect or clear its victim, so both are looked at
        // again before storing.
        if (!use.IsLive || Defense == null) return;
        (isWaiting, mDmg2, mIsCri, mDiff) = (true, damage, isCri, diff);
        if (!BattleUtils.Greater(DelayDmgTime, 0)) Land();
    }

    public override bool OnUpdate()
    {
        if (!BattleUtils.Greater(DelayDmgTime, 0)) return false;
        // Time runs from the beginning of the effect, not from the roll. With a delay of 2,
        // exactly 2 seconds still waits.
        if (!BattleUtils.Greater(GetRealTime() - GetBeginTime(), DelayDmgTime)) return true;
        Land();
        return false;
    }

    /// <summary>What has missed or hits a dead fighter does nothing.</summary>
    private void Land()
    {
        if (!isWaiting || Attack is not { } author || Defense is not { IsDie: false } victim) return;
        isWaiting = false;
        var use = new EffectRef(this);
        // Copied before the next steps, which may end the effect and change its fields.
        var (isCri, diff) = (mIsCri, mDiff);
        var damage = CaculateDmg3_5(author, victim, AttackProps!, DamageTypes ?? [], isCri, mDmg2); // a hit has them
        if (use.IsLive) CaculateFinal(false, author, victim, isCri, isDispatchPassiveSkillEvent, LimitDmg5(damage, diff), false);
    }
}
