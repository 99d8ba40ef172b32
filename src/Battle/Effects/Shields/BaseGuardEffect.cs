using static BattleDef;

/// <summary>
/// The base of all shields. A fighter's shields form one pool, from which every hit takes first; afterwards each shield is
/// charged with its part, the one that ends first before the others, and breaks when it is used up.
/// </summary>
public abstract class BaseGuardEffect : BaseEffect
{
    public Fighter? Defense;
    public double attackAtk;

    /// <summary>The capacity of one stack.</summary>
    public long guardDmgPer;

    /// <summary>The capacity of all stacks.</summary>
    public long guardDmgDR;

    /// <summary>What it has absorbed.</summary>
    public long guardDmgCur;

    public double DmgDR;

    /// <summary>The capacity that was left when the shield ended.</summary>
    public long RemainGuard;

    public override void OnAwake()
    {
        base.OnAwake();
        AttackProps ??= GetNewAttackProps();
    }

    public override void OnBegin()
    {
        if (!TryForm()) return;

        attackAtk = AttackProps![(int)EFightProp.Atk]; // just taken
        var use = new EffectRef(this);
        var capacity = Math.Max(0, CaculateDmgDR());
        if (!use.IsLive || Defense == null) return;
        guardDmgPer = capacity;
        guardDmgDR = capacity * OverlayCount;
        Grow(guardDmgDR, Attack);
        if (guardDmgDR != 0) Defense?.DispatchEvent(ESceneObjectViewEvent.BlockMax, guardDmgDR);
    }

    public override void OnBoutUpdate(EBufTimeType type)
    {
        if (type == EBufTimeType.OnDamage && Defense is { IsDie: false } bearer && Charge(bearer)) Break();
    }

    public override void OnOverlayUpdate()
    {
        if (Defense == null || OverlayCount == PrevOverlayCount) return;

        var use = new EffectRef(this);
        if (OverlayCount < PrevOverlayCount) ChargeRest(Defense);
        var growth = guardDmgPer * (OverlayCount - PrevOverlayCount);
        guardDmgDR += growth;
        Grow(growth, Attack);
        if (!use.IsLive) return;
        Defense?.DispatchEvent(ESceneObjectViewEvent.BlockMax, growth);
        if (use.IsLive && guardDmgCur >= guardDmgDR) BindSceneObject.Effect.RemoveEffect(Sid, 1);
    }

    public override void OnEnd()
    {
        if (Defense is { Data: not null } bearer)
        {
            ChargeRest(bearer);
            RemainGuard = Math.Max(0, guardDmgDR - guardDmgCur);
            bearer.AddProp(EFightProp.EffGuardDmg, -Math.Min(bearer.Data[EFightProp.EffGuardDmg], guardDmgCur));
            bearer.AddProp(EFightProp.EffGuardTotal, -guardDmgDR);
        }
        Attack = null;
        Defense = null;
    }

    /// <summary>The capacity of one stack, asked once when the shield forms.</summary>
    public abstract long CaculateDmgDR();

    /// <summary>What the shield can still absorb, or could when it ended.</summary>
    public long GetRemainGuard() => Defense != null ? GetCurRemainGuard() : RemainGuard;

    public long GetCurRemainGuard() => Math.Max(0, guardDmgDR - guardDmgCur);

    /// <summary>Starts empty and takes the author's numbers. False: without an author there is no shield.</summary>
    protected bool TryForm()
    {
        guardDmgPer = guardDmgDR = guardDmgCur = RemainGuard = 0;
        Defense = Attack == null ? null : BindSceneObject as Fighter;
        if (Attack == null || Defense == null) return false;
        TakeAttackProps(Attack);
        return true;
    }

    /// <summary>Whole points of a size after the bearer's bonus on shields, which it uses up.</summary>
    protected long Enlarge(double size, double most = double.MaxValue) => BattleScene.Round(Grown(size, most));

    /// <summary>The same, to four places.</summary>
    protected double Grown(double size, double most = double.MaxValue)
    {
        var bearer = Defense!; // set before the size is asked
        size = Math.Min(size * Math.Max(0, (bearer.Data[EFightProp.EffAddGuardPercent] * LongToFloat) + 1), most);
        BattleScene.FixDouble(ref size);
        bearer.Effect.MinusTriggerCount(ESkillEffectType.EffGuardPercent, MinusTriggerEffectState.EffGuardPercent);
        return size;
    }

    /// <summary>Adds capacity to the bearer's pool.</summary>
    protected void Grow(long capacity, Fighter? author)
    {
        var (bearer, battle, skill) = (Defense, Scene.Battle, data);
        bearer?.AddProp(EFightProp.EffGuardTotal, capacity);
        battle.DispatchEvent(EStatisticsEvent.CreateGuard, new Deed(capacity, author, bearer, skill));
    }

    /// <summary>Takes over what the pool has absorbed, as far as it fits. True: the shield is used up.</summary>
    protected bool Charge(Fighter bearer) => Charge(bearer, bearer.Data[EFightProp.EffGuardCurDmg]);

    protected void Break()
    {
        if (FireFollowUps(ESkillTriggerTime.GuardBreak)) BindSceneObject.Effect.RemoveEffect(Sid, 1);
    }

    private bool Charge(Fighter bearer, long absorbed)
    {
        var charged = Math.Clamp(absorbed, 0, GetCurRemainGuard());
        guardDmgCur += charged;
        var use = new EffectRef(this);
        bearer.AddProp(EFightProp.EffGuardCurDmg, -charged);
        return use.IsLive && guardDmgCur >= guardDmgDR;
    }

    /// <summary>
    /// A shield that goes takes its part of what nobody has been charged with yet: it may have missed the pass after the hit.
    /// </summary>
    private void ChargeRest(Fighter bearer)
    {
        var absorbed = bearer.Data[EFightProp.EffGuardCurDmg];
        var effects = bearer.Effect.AllEffects.Values;
        for (var i = 0; i < effects.Count && absorbed > 0; i++)
        {
            if (effects[i] is BaseGuardEffect { Defense: not null } other && BattleUtils.Less(EffectSys.RemainingTime(other), EffectSys.RemainingTime(this)))
                absorbed -= other.GetCurRemainGuard();
        }
        if (absorbed > 0) Charge(bearer, absorbed);
    }
}
