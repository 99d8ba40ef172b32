using static BattleDef;

/// <summary>The hit groups of an event frame, as arrays side by side: entry i of each belongs to group i.</summary>
public struct HitData
{
    public double HitStunTime;
    public ETargetType[][]? TargetTypes;
    public long[][]? TargetParams;
    public long[][]? TargetCondition;
    public long[][]? SelfSort;
    public ETargetType[][]? XorTargetTypes;
    public long[][]? XorTargetParams;
    public long[][]? XorTargetCondition;
    public battle_effect_cfg?[][]? TargetEffects;
    public missle_cfg?[][]? Missle;
    public summon_cfg[]? Summon;
}
