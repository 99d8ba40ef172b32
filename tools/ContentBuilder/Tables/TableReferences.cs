/*
 * Checks cells whose column type does not say what they lead to. Four lists pair a column with a
 * target table, kinds of asset, battle sprites or fixed words, and Check runs them through one
 * helper that splits the cells and records what does not exist. A last step looks at passive
 * skills through the rows in ConfigManager. Both that step and the lists need the tables compiled
 * first, since they read what the compiler left behind.
 */
using ContentBuilder.Clips;
using ContentBuilder.Models;
using TamselCore;

namespace ContentBuilder.Tables;

/// <summary>What cells name besides rows of typed columns: rows by plain number, texts, templates, clips, places on a figure.</summary>
public sealed class TableReferences(TableCompiler tables, AssetIndex assets, Mistakes mistakes)
{
    /// <summary>
    /// Unused follows the same list and makes a dictionary by column from it, so a column may stand
    /// here once per table; a second entry would throw there. A column that the table lacks is
    /// checked without a word, so the spelling has to match.
    /// </summary>
    public static readonly (string Table, string Column, string Target)[] Rows =
    [
        ("monster_cfg", "MonsterID", "monster_base_cfg"), ("monster_cfg", "CardID", "card_cfg"), ("monster_cfg", "Level", "monster_level_cfg"),
        ("monster_cfg", "rate", "monster_rate_cfg"), ("monster_cfg", "Skill_id", "monster_skill_cfg"), ("monster_skill_cfg", "Skills", "card_skills_cfg"),
        ("card_skills_cfg", "skills", "battle_skill_cfg"), ("summon_cfg", "monsterId", "monster_cfg"), ("monster_group_cfg", "pos", "pos_cfg"),
        ("monster_group_cfg", "DefaultAttackerSids", "monster_cfg"), ("monster_group_cfg", "DefaultDefenserSids", "monster_cfg"),
        ("monster_group_cfg", "att_combine", "card_skills_cfg"), ("monster_group_cfg", "att_pet_skill", "card_skills_cfg"), ("monster_group_cfg", "def_skills", "card_skills_cfg"),
        ("battle_trigger_cfg", "ViewCfg", "base_effect_view_cfg"), ("battle_effect_cfg", "ViewCfg", "base_effect_view_cfg"), ("missle_cfg", "ViewCfg", "base_effect_view_cfg"),
        ("monster_cfg", "Name", "battle_language_cfg"), ("card_cfg", "Name", "battle_language_cfg"), ("card_skills_cfg", "name1", "battle_language_cfg"),
        ("battle_skill_cfg", "Brief", "battle_language_cfg"), ("base_effect_view_cfg", "Sound", "audio_cfg"), ("missle_cfg", "BlockViewCfg", "base_effect_view_cfg"),
        ("summon_cfg", "EntranceEffPath", "base_effect_view_cfg"), ("summon_cfg", "ExitEffPath", "base_effect_view_cfg"), ("monster_cfg", "entrance_effect", "base_effect_view_cfg"),
        ("boss_cfg", "monster", "monster_cfg"), ("season_boss_cfg", "monster", "monster_cfg"),
        ("formation_cfg", "attribute", "battle_skill_cfg"), ("formation_cfg", "describe", "battle_language_cfg"), ("formation_cfg", "describe_att", "battle_language_cfg"),
    ];

    /// <summary>The first kind is the usual one.</summary>
    private static readonly (string Table, string Column, string[] Kinds)[] Assets =
    [
        ("card_cfg", "ModelPathHi", ["template"]), ("card_cfg", "BattleModelPathLow", ["template"]), ("card_cfg", "TransModelPath", ["template"]),
        ("card_cfg", "BattleViewExUi", ["template"]), ("card_cfg", "Icon", ["texture"]), ("card_cfg", "SkillPortrait", ["texture"]), ("card_cfg", "Photo", ["texture"]),
        ("card_cfg", "Portrait", ["texture"]), ("battle_skill_cfg", "Icon", ["texture"]), ("card_skills_cfg", "icon", ["texture"]),
        ("monster_group_cfg", "ScenePath", ["template"]), ("base_effect_view_cfg", "EffPath", ["template", "data"]), ("fight_effect_cfg", "Path", ["template"]),
        ("expression_cfg", "img_path", ["texture", "template"]), ("audio_cfg", "audio_res", ["template"]), ("AudioConfig", "path", ["sound"]),
    ];

    /// <summary>
    /// The cells hold the bare name of a sprite; Check puts the atlas path in front.
    /// </summary>
    private static readonly (string Table, string Column)[] BattleSprites = [("battle_effect_cfg", "Icon"), ("formation_cfg", "icon"), ("base_effect_view_cfg", "UiTips")];

    /// <summary>
    /// Names must match exactly, including case. The body is allowed as a place on the acting side
    /// alone, so "EffNodeEnemy" has a shorter list.
    /// </summary>
    private static readonly (string Table, string Column, string[] Names, string What)[] Words =
    [
        ("base_effect_view_cfg", "AnimName", FigureClips.Order, "clip"),
        ("base_effect_view_cfg", "EffNodeSelf", [.. FigureAssets.PointNames, .. Figures.Figure.BoneNames, FigureAssets.Body], "attach point"),
        ("base_effect_view_cfg", "EffNodeEnemy", [.. FigureAssets.PointNames, .. Figures.Figure.BoneNames], "attach point"),
        ("summon_cfg", "EntranceAni", FigureClips.Order, "clip"), ("summon_cfg", "ExitAni", FigureClips.Order, "clip"),
    ];

    public void Check()
    {
        foreach ((var table, var column, var target) in Rows)
        {
            // Without the target table each value would be reported as lost, so the pair is passed
            // over.
            if (!tables.AsText.ContainsKey(target)) continue;
            // Collected once for the pair, as text: a cell "007" does not find row "7". The target
            // needs a column "id", or the lookup throws.
            HashSet<string> ids = [.. tables.Rows(target).Select(row => row["id"])];
            // Zero means no row here. A cell "1001#0" passes if row 1001 is there.
            Check(table, column, id => id == "0" || ids.Contains(id), $"no row of {target}");
        }
        // One fitting kind is enough: "EffPath" may be a template or data. The message names the
        // first kind whichever were tried.
        foreach ((var table, var column, var kinds) in Assets)
            Check(table, column, path => kinds.Any(kind => assets.Has(path, kind)), $"no {kinds[0]}");
        foreach ((var table, var column) in BattleSprites) Check(table, column, name => assets.Has("UI/Atlas/battle/" + name, "sprite"), "no sprite of the battle");
        foreach ((var table, var column, var names, var what) in Words) Check(table, column, names.Contains, $"no {what}");
        CheckPassiveSkills();
    }

    /// <summary>A passive skill acts when something happens to somebody. Without both it never does.</summary>
    private void CheckPassiveSkills()
    {
        // Takes the typed rows, in which AI is already the trigger row itself and no longer a
        // number. A missing dictionary counts as empty.
        foreach (var skill in ConfigManager.Instance.GetConfigDic<battle_skill_cfg>() ?? [])
        {
            // A skill without a trigger row is left alone here. The mistake below goes to the
            // trigger's table, where the two columns are, and two skills that share a faulty
            // trigger give two lines.
            if (skill is not { AI: { } trigger } || !IsPassive(skill)) continue;
            if (trigger.trigger_unit.Length == 0 || trigger.TriggerMode.Length == 0)
                mistakes.Add("tables/battle_trigger_cfg.txt", $"row {trigger.id}: the passive skill {skill.id} needs both trigger_unit and TriggerMode");
        }
    }

    /// <summary>
    /// Both ends of the range count. A skill in Queue5 at the position GhostSkill is passive only
    /// with PassiveGhost set; at a position other than the three named, the queue alone decides.
    /// </summary>
    private static bool IsPassive(battle_skill_cfg skill) => skill.ReleaseMode is >= BattleDef.ESkillType3.Queue3 and <= BattleDef.ESkillType3.Queue7
        && (skill.PassiveGhost || skill.SkillPos is not (BattleDef.ESkillType.MasterSkill or BattleDef.ESkillType.GhostSkill or BattleDef.ESkillType.PetSkill));

    /// <summary>
    /// Splits at all three separators whatever their nesting, and skips empty parts: "12##40" asks
    /// for 12 and 40. A row too short to reach the column reads as empty and passes.
    /// </summary>
    private void Check(string table, string column, Func<string, bool> exists, string whatNot)
    {
        foreach (var row in tables.Rows(table))
            foreach (var value in row.GetValueOrDefault(column, "").Split('#', '|', '&'))
                if (value != "" && !exists(value)) mistakes.Add($"tables/{table}.txt", $"row {row["id"]}, {column}: {value} is {whatNot}");
    }
}
