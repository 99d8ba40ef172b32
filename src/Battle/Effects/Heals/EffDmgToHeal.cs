using static BattleDef;

public sealed class EffDmgToHealCfg : EffectCfg<EffDmgToHeal>
{
    public readonly double EffHpPercent;
    public readonly double LimitPercent;
    public readonly int HandleType;

    public EffDmgToHealCfg(battle_effect_cfg row) : base(row, 3)
    {
        EffHpPercent = Plain(0);
        LimitPercent = Plain(1);
        HandleType = Whole(2);
    }

    protected override void Fill(EffDmgToHeal effect)
    {
        effect.EffHpPercent = EffHpPercent;
        effect.LimitPercent = LimitPercent;
        effect.HandleType = HandleType;
    }
}

/// <summary>A share of each hit on the bearer heals it instead.</summary>
public sealed class EffDmgToHeal : BaseHpRecoverEffect
{
    public double EffHpPercent;

    /// <summary>The most that one hit heals, by the author's attack.</summary>
    public double LimitPercent;

    /// <summary>0 swallows the whole hit.</summary>
    public int HandleType;

    private long attackAtk;

    public override void OnBegin()
    {
        if (Attack == null || Bearer is not { IsDie: false } bearer) return;
        TakeAttackProps(Attack);
        attackAtk = AttackProps![(int)EFightProp.Atk]; // just taken
        Defense = bearer;
        Raise(MinusTriggerEffectState.EffDmgToHeal);
    }

    public override void OnEnd()
    {
        Lower();
        base.OnEnd();
    }

    /// <summary>Heals by the damage of a hit; returns what is left of it.</summary>
    public long DoHpRecover(long damage)
    {
        if (Attack is not { } author || Defense is not { } bearer) return damage;

        var use = new EffectRef(this);
        SetLastHeal(author, bearer);
        Fire(ESkillTriggerTime.AttackerHpRecover, author);
        if (use.IsLive) Fire(ESkillTriggerTime.DefenderHpRecover, bearer);
        if (!use.IsLive) return damage;

        var rest = HandleType == 0 ? 0 : Math.Max(0, BattleScene.Round((1 - (EffHpPercent * OverlayCount)) * damage));
        var most = BattleScene.Round(LimitPercent * Math.Max(0, attackAtk) * OverlayCount);
        var heal = TransHpRecover(bearer, Math.Min(BattleScene.Round(EffHpPercent * damage * OverlayCount), most));
        if (use.IsLive) AddHp(bearer, heal);
        return rest;
    }
}
