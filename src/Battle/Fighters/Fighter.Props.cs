using static BattleDef;

// Every change of a number that others must hear of goes through SetProp. Listeners may change more while it runs.
public partial class Fighter
{
    /// <summary>A change of hit points on its way through the rules.</summary>
    private struct HpChange
    {
        public long Old;
        public long New;

        /// <summary>What is lost, as the rules leave it.</summary>
        public long Loss;

        /// <summary>What was asked for, as the views show it.</summary>
        public long Shown;

        public bool IsKill;
    }

    public long SetProp(EFightProp prop, long newValue, bool forceUpdate, Fighter? from, long showAddValue, bool IsDispatch, SkillData? data) =>
        SetProp(prop, newValue, null, from, true, data, forceUpdate, showAddValue, IsDispatch, true, false);

    /// <summary>Sets an effective value with all its consequences and returns what is stored then.</summary>
    /// <param name="Other">Handed through to the listeners.</param>
    /// <param name="from">Who causes the change; without one there are no statistics and no kill.</param>
    /// <param name="IsEvent">Whether passive skills and listeners hear of it.</param>
    /// <param name="forceUpdate">Goes on even when the value stays the same.</param>
    /// <param name="showAddValue">What the views show; 0 is the real change.</param>
    /// <param name="IsDispatch">Whether killing fires the skills that wait for a kill.</param>
    /// <param name="isSkillCostHp">The price of an own skill: no damage in the statistics, no MP.</param>
    public long SetProp(EFightProp prop, long newValue, object[]? Other, Fighter? from, bool IsEvent, SkillData? data, bool forceUpdate,
        long showAddValue, bool IsDispatch, bool isShowAddValue, bool isSkillCostHp)
    {
        if (Data == null) return 0;

        var old = Data[prop];
        if (old == newValue && !forceUpdate)
        {
            ShowUnchanged(prop, Other, from, IsEvent, data, showAddValue, isShowAddValue);
            return newValue;
        }

        var change = new HpChange { Old = old, New = newValue, Loss = old - newValue };
        change.Shown = showAddValue != 0 ? -showAddValue : change.Loss;
        if (prop == EFightProp.Hp)
        {
            if (isBeforeDie) return old;
            ApplyHpRules(ref change, from, data, IsDispatch, isSkillCostHp);
            if (DebugLog) Scene.AddFrameLogNew(Scene.Frame, $"血量变化:FighterUid:{Uid}当前血量:{Data[EFightProp.Hp]}变化后血量:{change.New}");
            if (isBeforeDie && change.New > 0) return old;
            StoreHp(change.New, from);
        }
        else
        {
            Data[prop] = newValue;
            RefreshSpeedOf(prop);
        }

        if (IsEvent)
        {
            if (prop == EFightProp.Hp) AnnounceHp(change, data, isSkillCostHp);
            DispatchProp(prop, change.Loss, Other, from, new(change.Shown, isShowAddValue), data);
        }
        if (prop != EFightProp.Hp) return newValue;

        Effect.OnBoutUpdate(EBufTimeType.OnDamage);
        if (change.IsKill && IsDie)
        {
            if (from != null) Data[EFightProp.LastKillAttacker] = from.Uid;
            Fire(ESkillTriggerTime.Die, this, data);
        }
        return change.New;
    }

    /// <summary>Adds to the effective value; returns the change really made.</summary>
    public virtual long AddProp(EFightProp prop, long addValue, object[]? Other, bool IsEvent, SkillData? data, long showAddValue, Fighter? from,
        bool IsDispatch, bool isShowAddValue, bool isSkillCostHp)
    {
        if (Data == null) return 0;

        var old = Data[prop];
        return SetProp(prop, old + addValue, Other, from, IsEvent, data, false, showAddValue, IsDispatch, isShowAddValue, isSkillCostHp) - old;
    }

    /// <summary>The plain change: everybody hears of it, and nobody caused it.</summary>
    public long AddProp(EFightProp prop, long addValue) => AddProp(prop, addValue, null, true, null, 0, null, true, true, false);

    /// <summary>Writes hit points past all rules, for effects that balance or restore them.</summary>
    public void SetHpForce(long newValue, SkillData? data, bool limitMin)
    {
        if (isBeforeDie) return;

        var old = Data[EFightProp.Hp];
        var hp = newValue == 0 && limitMin ? 1 : newValue;
        Data[EFightProp.Hp] = hp;
        Fire(ESkillTriggerTime.HpChange, this, data);
        if (hp < old) Fire(ESkillTriggerTime.HpChangeDown, this, data);
        else if (hp > old) Fire(ESkillTriggerTime.HpChangeUp, this, data);
        DispatchEvent(ESceneObjectViewEvent.OnlyHpChange);
    }

    private void ShowUnchanged(EFightProp prop, object[]? Other, Fighter? from, bool IsEvent, SkillData? data, long showAddValue, bool isShowAddValue)
    {
        if (showAddValue != 0 && IsEvent)
        {
            DispatchProp(prop, 0, Other, from, new(-showAddValue, isShowAddValue), data);
            if (prop == EFightProp.Hp && showAddValue > 0) Report(EStatisticsEvent.ShowHpRecover, showAddValue, from, data);
        }
        if (prop == EFightProp.Hp) Effect.OnBoutUpdate(EBufTimeType.OnDamage);
    }

    private void StoreHp(long hp, Fighter? from)
    {
        Data[EFightProp.Hp] = hp;
        if (!isBeforeDie || hp >= 0) return;
        DispatchEvent(ESceneObjectEvent.OverDamageIn, -hp);
        from?.DispatchEvent(ESceneObjectEvent.OverDamage, -hp);
    }

    private void RefreshSpeedOf(EFightProp prop)
    {
        switch (prop)
        {
            case EFightProp.EffPublicSpeedPercent or EFightProp.EffPublicSpeedDecreasePercent:
                RefreshCdPublicPercent();
                break;
            case EFightProp.EffSkillSpeedPercent or EFightProp.EffSkillSpeedDecreasePercent:
                RefreshCdSkillPercent();
                break;
            case EFightProp.EffEventSpeedPercent or EFightProp.EffEventSpeedDecreasePercent:
                RefreshEventFrameAccPercent();
                break;
        }
    }

    private void AnnounceHp(in HpChange change, SkillData? data, bool isSkillCostHp)
    {
        Fire(ESkillTriggerTime.HpChange, this, data);
        if (change.Loss >= 1)
        {
            Fire(ESkillTriggerTime.HpChangeDown, this, data);
            if (!isSkillCostHp) GainMpForDamage(change.Loss);
        }
        if (change.Loss < 0) Fire(ESkillTriggerTime.HpChangeUp, this, data);
    }

    private void GainMpForDamage(long loss)
    {
        var gain = BattleScene.Round(Math.Abs(loss * 100.0 / Math.Max(1, Data[EFightProp.MaxHp])) * Data.OnDamageMPAdd);
        var factor = Math.Max(0, 1 + (Data[EFightProp.EffHitMpRecoverPercent] * LongToFloat));
        Effect.MinusTriggerCount(ESkillEffectType.EffHitMpRecoverChange, MinusTriggerEffectState.EffHitMpRecoverChange);
        AddMp((long)(factor * gain), false, false);
    }

    /// <summary>The rules hear of it before the views.</summary>
    private void DispatchProp(EFightProp prop, long loss, object[]? Other, Fighter? from, ShownChange shown, SkillData? data)
    {
        var change = new PropChange(prop, loss, this, Other, from, shown, data);
        DispatchEvent(ESceneObjectEvent.Prop, change);
        DispatchEvent(ESceneObjectViewEvent.Prop, change);
    }

    private void Report(EStatisticsEvent what, long amount, Fighter? from, SkillData? data) =>
        Scene.Battle.DispatchEvent(what, new Deed(amount, from, this, data));

    private void Fire(ESkillTriggerTime time, Fighter? who, SkillData? data) => Scene.Battle.StartPassiveSkill(time, who, data, null);
}
