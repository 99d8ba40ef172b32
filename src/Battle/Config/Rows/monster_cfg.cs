using static BattleDef;

/// <summary>A kind of fighter.</summary>
public sealed class monster_cfg : Config
{
    public readonly string note = "";
    public readonly long Name;
    public readonly string Provenance = "";
    public readonly DynamicType DynamicType;
    public readonly EUnitType MonsterType;
    public readonly string EntranceEffPath = "";
    public readonly long Distance;
    public readonly long TransDistance;

    /// <summary>The row of monster_base_cfg.</summary>
    public readonly long MonsterID;

    /// <summary>The row of card_cfg.</summary>
    public readonly long CardID;

    /// <summary>Also the row of monster_level_cfg.</summary>
    public readonly long Level;

    public readonly long Stars;

    /// <summary>The row of monster_rate_cfg.</summary>
    public readonly long rate;

    /// <summary>The row of monster_skill_cfg.</summary>
    public readonly long Skill_id;

    public readonly long[] ImmuneState = [];
    public readonly string Action = "";
    public readonly long HPNum;
    public readonly long[][] bubble_dialogue = [];
    public readonly long[] MonsterSkills = [];
    public readonly long[] entrance_effect = [];
    public readonly float entrance_start_point;
    public readonly float[] entrance_time = [];
}
