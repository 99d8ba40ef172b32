using static BattleDef;

/// <summary>
/// Heals its bearer at once and at each interval. A kind only says of which value the heal is a share, and what caps it.
/// </summary>
public abstract class DirectHealEffect : BaseHpRecoverEffect
{
    public override void OnAwake()
    {
        base.OnAwake();
        AttackProps ??= GetNewAttackProps();
    }

    public override void OnBegin()
    {
        if (Attack == null || BindSceneObject is not Fighter { IsDie: false } bearer) return;

        TakeAttackProps(Attack);
        Defense = bearer;
        TakeBeginValues(Attack, bearer);
        DoHpRecover(OverlayCount);
    }

    public override void OnBoutUpdate(EBufTimeType type)
    {
        if (type == EBufTimeType.OnTime) DoHpRecover(OverlayCount);
    }

    /// <summary>One heal for that many stacks.</summary>
    public void DoHpRecover(int diff)
    {
        if (Attack is not { } author || Defense is not { } bearer || !TryPrepare()) return;

        var use = new EffectRef(this);
        SetLastHeal(author, bearer);
        Scene.Battle.StartPassiveSkill(ESkillTriggerTime.AttackerHpRecover, author, data, null);
        if (use.IsLive) Scene.Battle.StartPassiveSkill(ESkillTriggerTime.DefenderHpRecover, bearer, data, null);
        if (!use.IsLive) return;

        var bonus = BonusOf(author, bearer);
        var heal = BattleScene.Round(HealPercent * (bonus * HealBase) * diff);
        author.Effect.MinusTriggerCount(ESkillEffectType.EffDoRecoverPercent, MinusTriggerEffectState.EffDoRecoverPercent);
        bearer.Effect.MinusTriggerCount(ESkillEffectType.EffHpRecoverPercent, MinusTriggerEffectState.EffHpRecoverPercent);
        heal = TryTurnToDmg(bearer, LimitHeal(heal, diff));
        heal = TransHpRecover(bearer, heal);
        if (use.IsLive) AddHp(bearer, heal);
    }

    /// <summary>The share, 1 for the whole value.</summary>
    protected abstract double HealPercent { get; }

    /// <summary>The value that the heal is a share of.</summary>
    protected abstract long HealBase { get; }

    /// <summary>Notes the values that stay as they are now.</summary>
    protected virtual void TakeBeginValues(Fighter author, Fighter bearer) { }

    /// <summary>False: there is nothing to heal with.</summary>
    protected virtual bool TryPrepare() => true;

    protected virtual long LimitHeal(long heal, int diff) => heal;
}
