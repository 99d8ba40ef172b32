/// <summary>The tables that a battle reads.</summary>
public static class BattleTables
{
    /// <summary>
    /// Import walks this order and asks for each table by the type's bare name, so renaming a type
    /// here also changes the name that textOf has to answer to.
    /// </summary>
    public static readonly Type[] RowTypes =
    [
        typeof(ConfigLevelVar), typeof(battle_define_cfg), typeof(monster_group_cfg), typeof(pos_cfg), typeof(monster_cfg), typeof(monster_base_cfg),
        typeof(monster_level_cfg), typeof(monster_rate_cfg), typeof(card_cfg), typeof(elements_att_cfg), typeof(formation_cfg),
        typeof(monster_skill_cfg), typeof(card_skills_cfg), typeof(battle_skill_cfg), typeof(battle_trigger_cfg),
        typeof(battle_trigger_data_cfg), typeof(battle_trigger_condition_cfg), typeof(battle_effect_cfg), typeof(missle_cfg),
        typeof(summon_cfg),
    ];

    /// <summary>Imports the text of each table that there is one for.</summary>
    public static void Import(Func<string, string?> textOf)
    {
        foreach (var type in RowTypes)
        {
            // A null skips the table; an empty string isn't null and is still imported. The rows
            // land in the shared ConfigManager.
            if (textOf(type.Name) is { } text) ConfigManager.Instance.ImportStrInfo(type, text);
        }
    }
}
