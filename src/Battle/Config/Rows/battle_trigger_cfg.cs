using static BattleDef;

/// <summary>When a skill fires, and what happens then.</summary>
public sealed class battle_trigger_cfg : Config
{
    /// <summary>The event frames, in the order of time.</summary>
    public readonly battle_trigger_data_cfg?[] TriggerData = [];

    public readonly long[] ViewCfg = [];
    public readonly double Distances;

    /// <summary>Alternatives; within one all rows must hold.</summary>
    public readonly battle_trigger_condition_cfg?[][] Conditions = [];

    /// <summary>Whose events fire a passive skill.</summary>
    public readonly ETriggerUnit[] trigger_unit = [];

    /// <summary>Events that fire a passive skill, as ESkillTriggerTime.</summary>
    public readonly long[] TriggerMode = [];

    public readonly double TriggerProp;

    /// <summary>0 is no limit.</summary>
    public readonly long TriggerMax;

    /// <summary>How often one cast of another skill may fire it.</summary>
    public readonly long SkillTriggerMax;

    public readonly bool SelfTriggerIgnore;
    public readonly long AddMpTriggerIndex;
}
