/*
 * Turns a table row into a filled effect, with one SetBaseData for ordinary effects, one for
 * missiles and one for summons. Each calls SetOrigin first for identity and fresh counters, then
 * takes over the row; missiles and summons get fixed values from SetFree for much of the rest.
 * Scene, bearer and author are not set here.
 */
using static BattleDef;

// Fills an effect that comes from the pool. What a row doesn't name keeps its reset value.
public abstract partial class BaseEffect
{
    public void SetBaseData(battle_effect_cfg cfg, BaseEffect? parent, SkillData? data)
    {
        SetOrigin(cfg.id, parent, data);
        IsChild = cfg.IsChild;
        BindParentSid = cfg.BindParentSid;
        BindClearOnEnd = cfg.BindClearOnEnd;
        OverlayMax = (int)cfg.OverlapNum;
        ViewCfgs = cfg.ViewCfg;
        AIID = cfg.AIID;
        SetDuration(cfg.LastType, cfg.LastParameter);
        EffectDelayTime = cfg.EffectDelayTime;
        IntervalTime = cfg.IntervalTime;
        ControlType = cfg.ControlType;
        CoverType = cfg.CoverType;
        // The row is not asked for OnceCount: a value set before stands, and only zero becomes 1.
        if (OnceCount == 0) OnceCount = 1;
        CustomId = cfg.CustomId;
        // A copy of its own. ViewCfgs, CustomId and ExtEffects are the row's arrays, so writing
        // into them would change the row for later effects too.
        DamageTypes = [.. cfg.PsyOrMag];
        TimeType = cfg.TimeType;
        BfType = cfg.ImpactType;
        IsDispel = cfg.IsDispel;
        CannotShare = cfg.CannotShare;
        IsFixedTime = cfg.IsFixedTime;
        IsDisplay = cfg.IsDisplay;
        Icon = cfg.Icon;
        ButtonState = cfg.ButtonState;
        SkillEffectType = cfg.EffectType;
        ExtEffectsTriggerMode = cfg.EffectsTriggerMode;
        ExtEffects = cfg.ExtEffects;
        EffectsTriggerWeight = cfg.EffectsTriggerWeight;
        EffectsTriggerTime = cfg.EffectsTriggerTime;
        IsDisableInStill = cfg.IsDisableInStill;
        // Comes last because it reads EffectDelayTime: a missile's numbers are kept only when that
        // is above zero.
        Inherit(parent);
    }

    public void SetBaseData(missle_cfg cfg, BaseEffect? parent, SkillData? data)
    {
        SetOrigin(cfg.id, parent, data);
        SetFree(EffectType.Missle);
        ViewCfgs = cfg.ViewCfg;
        // For a missile the first parameter answers for every kind, so GetLastParameter gives
        // Duration for TimeOver too.
        SetDuration([EffectLastType.DieRetain], [cfg.Duration]);
        IntervalTime = cfg.IntervalTime;
        DelayTime = cfg.DelayTime;
    }

    public void SetBaseData(summon_cfg cfg, BaseEffect? parent, SkillData? data)
    {
        SetOrigin(cfg.id, parent, data);
        SetFree(EffectType.Summon);
        ViewCfgs = null;
        SetDuration([EffectLastType.TimeOver], cfg.LastParameter);
        IntervalTime = 0;
        DelayTime = cfg.DelayTime;
    }

    /// <summary>Room for a copy of a fighter's properties.</summary>
    public static long[] GetNewAttackProps() => new long[(int)EFightProp.MaxCount];

    private void SetOrigin(long sid, BaseEffect? parent, SkillData? data)
    {
        this.data = data;
        this.parent = parent;
        // The parent's side wins over the cast's, even when it is None; only without a parent does
        // the cast decide.
        mEffectTeamType = parent?.mEffectTeamType ?? data?.mSkillTeamType ?? ETeamType.None;
        Sid = AloneSid = sid;
        StateOfClearBindEffect = StateOfClearBindEffect.None;
        TriggerCount = 0;
        BindEffectParent = default;
        OverlayCount = PrevOverlayCount = 1;
        IsBegin = false;
    }

    private void SetDuration(EffectLastType[] kinds, double[] parameters)
    {
        LastType = kinds;
        // Three separate copies, so that SetLastParameter changes only the running one: after a
        // change from 5 to 8, GetInitLastParameter still gives 5.
        LastParameter = [.. parameters];
        BeginLastParameter = [.. parameters];
        InitLastParameter = [.. parameters];
    }

    /// <summary>Missiles and summons stand alone, are of no kind, and nobody can dispel them.</summary>
    private void SetFree(EffectType impact)
    {
        IsChild = BindClearOnEnd = false;
        BindParentSid = 0;
        OverlayMax = 1;
        AIID = 0;
        EffectDelayTime = 0;
        ControlType = EffectControlType.Ignore;
        CoverType = EffectAdd.Alone;
        TimeType = EBufTimeType.OnTime;
        BfType = impact;
        IsDispel = true;
        IsDisplay = false;
        SkillEffectType = ESkillEffectType.EffNone;
    }
}
