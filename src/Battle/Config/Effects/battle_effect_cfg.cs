using static BattleDef;

/// <summary>
/// One effect of a skill. The table gives plain rows; before the battle uses one, it becomes the configuration class of its
/// kind, which has read <see cref="Params"/> and makes the live effects.
/// </summary>
public class battle_effect_cfg : Config
{
    public readonly long Level;
    public readonly DamageType[] PsyOrMag = [];
    public readonly EffectFive Element;
    public readonly bool IsTrueDamage;
    public readonly bool IsDmgDispatchEvent;
    public readonly DamageFixedType[] IsFixedDamage = [];
    public readonly bool IsDisableInStill;

    /// <summary>The kind; it chooses the configuration class.</summary>
    public readonly ESkillEffectType EffectType;

    public readonly double[] Params = [];

    /// <summary>For each group of child effects, the moments at which it is applied.</summary>
    public readonly ESkillTriggerTime[][] EffectsTriggerMode = [];

    public readonly battle_effect_cfg?[][] Effects = [];
    public readonly long[][] EffectsTriggerWeight = [];

    /// <summary>For each group, the least and the most number of children that are picked.</summary>
    public readonly long[][] EffectsTriggerTime = [];

    public readonly bool IsChild;
    public readonly long BindParentSid;
    public readonly bool BindClearOnEnd;
    public readonly ESkillEffectType PromotionType;
    public readonly double ProParameter;
    public readonly long splashDamage;
    public readonly BattleDef.EffectType ImpactType;
    public readonly int[] CustomId = [];
    public readonly EffectControlType ControlType;
    public readonly bool IsDispel;
    public readonly bool CannotShare;
    public readonly bool IsFixedTime;
    public readonly EffectLastType[] LastType = [];
    public readonly double[] LastParameter = [];
    public readonly double EffectDelayTime;
    public readonly double IntervalTime;

    /// <summary>What happens when the carrier has the effect already.</summary>
    public readonly EffectAdd CoverType;

    public readonly long OverlapNum;
    public readonly long AIID;
    public readonly long[][] ViewCfg = [];
    public readonly bool IsDisplay;
    public readonly string Icon = "";
    public readonly EBufTimeType TimeType;
    public readonly string ButtonState = "";

    public battle_effect_cfg()
    {
    }

    /// <summary>Every configuration class begins as a copy of its row.</summary>
    public battle_effect_cfg(battle_effect_cfg row) : base(row.id)
    {
        Level = row.Level;
        PsyOrMag = row.PsyOrMag;
        Element = row.Element;
        IsTrueDamage = row.IsTrueDamage;
        IsDmgDispatchEvent = row.IsDmgDispatchEvent;
        IsFixedDamage = row.IsFixedDamage;
        IsDisableInStill = row.IsDisableInStill;
        EffectType = row.EffectType;
        Params = row.Params;
        EffectsTriggerMode = row.EffectsTriggerMode;
        Effects = row.Effects;
        EffectsTriggerWeight = row.EffectsTriggerWeight;
        EffectsTriggerTime = row.EffectsTriggerTime;
        IsChild = row.IsChild;
        BindParentSid = row.BindParentSid;
        BindClearOnEnd = row.BindClearOnEnd;
        PromotionType = row.PromotionType;
        ProParameter = row.ProParameter;
        splashDamage = row.splashDamage;
        ImpactType = row.ImpactType;
        CustomId = row.CustomId;
        ControlType = row.ControlType;
        IsDispel = row.IsDispel;
        CannotShare = row.CannotShare;
        IsFixedTime = row.IsFixedTime;
        LastType = row.LastType;
        LastParameter = row.LastParameter;
        EffectDelayTime = row.EffectDelayTime;
        IntervalTime = row.IntervalTime;
        CoverType = row.CoverType;
        OverlapNum = row.OverlapNum;
        AIID = row.AIID;
        ViewCfg = row.ViewCfg;
        IsDisplay = row.IsDisplay;
        Icon = row.Icon;
        TimeType = row.TimeType;
        ButtonState = row.ButtonState;
    }

    /// <summary>The child effects as configurations, group by group as in <see cref="Effects"/>.</summary>
    public battle_effect_cfg?[][]? ExtEffects { get; internal set; }

    /// <summary>Makes a live effect on the target, or none when the target's state rules the kind out.</summary>
    public virtual BaseEffect? Create(SceneObject target, long authorUid, SkillData? data, BaseEffect? parent)
    {
        Log.Error("[battle_effect_cfg]Create must override.");
        return null;
    }
}
