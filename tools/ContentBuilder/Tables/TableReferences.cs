using ContentBuilder.Clips;
using ContentBuilder.Models;

namespace ContentBuilder.Tables;

/// <summary>What cells name besides rows of typed columns: rows by plain number, texts, templates, clips, places on a figure.</summary>
public sealed class TableReferences(TableCompiler tables, AssetIndex assets, NotBuiltYet notBuilt, Mistakes mistakes)
{
    private static readonly (string Table, string Column, string Target)[] Rows =
    [
        ("monster_cfg", "MonsterID", "monster_base_cfg"), ("monster_cfg", "CardID", "card_cfg"), ("monster_cfg", "Level", "monster_level_cfg"),
        ("monster_cfg", "rate", "monster_rate_cfg"), ("monster_cfg", "Skill_id", "monster_skill_cfg"), ("monster_skill_cfg", "Skills", "card_skills_cfg"),
        ("card_skills_cfg", "skills", "battle_skill_cfg"), ("summon_cfg", "monsterId", "monster_cfg"), ("monster_group_cfg", "pos", "pos_cfg"),
        ("monster_group_cfg", "DefaultAttackerSids", "monster_cfg"), ("monster_group_cfg", "DefaultDefenserSids", "monster_cfg"),
        ("monster_group_cfg", "att_combine", "card_skills_cfg"), ("monster_group_cfg", "att_pet_skill", "card_skills_cfg"),
        ("battle_trigger_cfg", "ViewCfg", "base_effect_view_cfg"), ("battle_effect_cfg", "ViewCfg", "base_effect_view_cfg"), ("missle_cfg", "ViewCfg", "base_effect_view_cfg"),
        ("monster_cfg", "Name", "battle_language_cfg"), ("card_cfg", "Name", "battle_language_cfg"), ("card_skills_cfg", "name1", "battle_language_cfg"),
        ("battle_skill_cfg", "Brief", "battle_language_cfg"), ("base_effect_view_cfg", "Sound", "audio_cfg"),
    ];

    private static readonly (string Table, string Column, string Kind)[] Assets =
    [
        ("card_cfg", "ModelPathHi", "template"), ("card_cfg", "BattleModelPathLow", "template"), ("card_cfg", "TransModelPath", "template"),
        ("monster_group_cfg", "ScenePath", "template"), ("base_effect_view_cfg", "EffPath", "template or data"), ("fight_effect_cfg", "Path", "template"),
        ("audio_cfg", "audio_res", "template"), ("AudioConfig", "path", "sound"),
    ];

    private static readonly (string Table, string Column, string[] Names, string What)[] Words =
    [
        ("base_effect_view_cfg", "AnimName", FigureClips.Order, "clip"),
        ("base_effect_view_cfg", "EffNodeSelf", [.. FigureAssets.PointNames, .. Figures.Figure.BoneNames, FigureAssets.Body], "attach point"),
        ("base_effect_view_cfg", "EffNodeEnemy", [.. FigureAssets.PointNames, .. Figures.Figure.BoneNames], "attach point"),
        ("summon_cfg", "EntranceAni", FigureClips.Order, "clip"), ("summon_cfg", "ExitAni", FigureClips.Order, "clip"),
    ];

    public void Check()
    {
        foreach ((string table, string column, string target) in Rows)
        {
            if (!tables.AsText.ContainsKey(target)) continue;
            HashSet<string> ids = [.. tables.Rows(target).Select(row => row["id"])];
            Check(table, column, id => id == "0" || ids.Contains(id), $"no row of {target}");
        }
        foreach ((string table, string column, string kind) in Assets)
            Check(table, column, path => kind.Split(" or ").Any(one => assets.Has(path, one)) || notBuilt.StandInFor(path) != null, $"no {kind}");
        foreach ((string table, string column, string[] names, string what) in Words) Check(table, column, names.Contains, $"no {what}");
    }

    private void Check(string table, string column, Func<string, bool> exists, string whatNot)
    {
        foreach (Dictionary<string, string> row in tables.Rows(table))
            foreach (string value in row.GetValueOrDefault(column, "").Split('#', '|', '&'))
                if (value != "" && !exists(value)) mistakes.Add($"tables/{table}.txt", $"row {row["id"]}, {column}: {value} is {whatNot}");
    }
}
