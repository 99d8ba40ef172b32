using static BattleDef;

/// <summary>One stage: who stands where and what the battle is about.</summary>
public sealed partial class monster_group_cfg : Config
{
    public readonly string name = "";
    public readonly long level;
    public readonly DynamicType DynamicType;

    /// <summary>The kind of battle.</summary>
    public readonly GroupType GroupType;

    public readonly EBattleType battle_type;
    public readonly CheckType battle_check;
    public readonly long Power;

    /// <summary>The attackers' MP and SP at the start.</summary>
    public readonly long[] initial_res = [];

    public readonly long[] def_initial_res = [];

    /// <summary>Monsters of a battle that is built from the table alone.</summary>
    public readonly long[] DefaultAttackerSids = [];

    /// <summary>One list for each bout, by place.</summary>
    public readonly long[][] DefaultDefenserSids = [];

    public readonly long[][] att_relationship = [];
    public readonly long[][] def_relationship = [];
    public readonly long[] att_combine = [];
    public readonly long[] def_combine = [];
    public readonly long[] att_pet_skill = [];
    public readonly long[] def_pet_skill = [];
    public readonly long[] Drop = [];

    /// <summary>The time limit in seconds.</summary>
    public readonly double time;

    public readonly string ScenePath = "";
    public readonly string BattleCamera = "";
    public readonly string EmbattleCamera = "";

    /// <summary>The row of pos_cfg.</summary>
    public readonly long pos;

    /// <summary>The centre of the fight area: x, y, z.</summary>
    public readonly double[] FightAreaPos = [];

    public readonly EBattleType2 settlement_type;
    public readonly long[] settlement_params = [];
    public readonly string note = "";
    public readonly long[] BossCome = [];
    public readonly double[][] BossPicSize = [];
    public readonly double[][] BossPicPos = [];
    public readonly long[] atk_skills = [];

    /// <summary>Team skills that the defenders always have.</summary>
    public readonly long[] def_skills = [];

    public readonly long audio;
}
