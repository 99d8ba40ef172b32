using System.Text;
using ContentBuilder.Bundles;

namespace ContentBuilder.Tests;

/// <summary>Small contents with one mistake each: the builder names it and writes nothing.</summary>
[Collection("engine")]
public sealed class RefusedMistakesTests : IDisposable
{
    private const string Views = "tables/base_effect_view_cfg.txt";

    private readonly string folder = Directory.CreateTempSubdirectory("duskhollow-content").FullName;

    public static TheoryData<string, string, string> Mistakes => new()
    {
        { "templates/UI/A.json", """{ "use": "Parts/Nowhere" }""", "there is no template Parts/Nowhere to use" },
        { "templates/UI/A.json", """{ "style": "marble" }""", "there is no style marble" },
        { "templates/UI/A.json", """{ "parts": [{ "type": "Image", "fields": { "Sprite": "asset:UI/Atlas/common/marble" } }] }""", "there is no asset UI/Atlas/common/marble" },
        { "templates/UI/A.json", """{ "parts": [{ "type": "Imagge" }] }""", "there is no class Imagge" },
        { "templates/UI/A.json", """{ "parts": [{ "type": "Image", "fields": { "Colour": [1, 1, 1] } }] }""", "Image has no field Colour" },
        { "templates/UI/A.json", """{ "parts": [{ "type": "ParticleSystem", "fields": { "StartColor": [1, 1, 1, 1] } }] }""", "is no ColorRange: [From, To]" },
        { "templates/UI/A.json", """{ "parts": [{ "type": "Label", "fields": { "StoredText": "text:nobody.said" } }] }""", "there is no text nobody.said in texts/zh.txt" },
        { "templates/UI/A.json", """{ "parts": [{ "type": "UIGoTable" }], "children": [{ "name": "@_slider_Volume" }] }""", "@_slider_Volume has no Slider" },
        { "materials/wet.json", """{ "shader": "Duskhollow/Wet" }""", "Duskhollow/Wet" },
        { "shaders/Wet.glsl", "shader \"Wet\"\ninclude \"Lib/Rain\"\n", "\"Lib/Rain\" was not found" },
        { "scripts/a/Town.lua", "return {", "scripts/a/Town.lua:1" },
        { "tables/no_such_cfg.txt", Table("id\tname"), "no row type is called so" },
        { "tables/pos_cfg.txt", Table("id\tAttackerPlace"), "pos_cfg has no column AttackerPlace" },
        { "tables/monster_skill_cfg.txt", Table("id\tSkills", "long\tlong[]", "1\t2#x"), "2#x" },
        { "tables/monster_skill_cfg.txt", Table("id\tSkills", "long\tlong[]", "1\t2\r\n1\t3"), "（第5行 , 第1列）" },
        { "tables/monster_skill_cfg.txt", Table("id\tSkills", "long\tint[]", "1\t2"), "（第1行，第2列）" },
        { Views, Table("id\tAnimName", row: "7\tattack_9"), "row 7, AnimName: attack_9 is no clip" },
        { Views, Table("id\tEffNodeSelf", row: "7\tPoint_Tail"), "row 7, EffNodeSelf: Point_Tail is no attach point" },
        { Views, Table("id\tEffPath", row: "7\tEffect/Nothing"), "row 7, EffPath: Effect/Nothing is no template" },
        { "tables/AudioConfig.txt", Table("id\tpath", row: "7\tAudio/silence"), "row 7, path: Audio/silence is no sound" },
    };

    /// <summary>Slips in files that others need, which have nothing to complain about themselves.</summary>
    public static TheoryData<string, string, string> Slips => new()
    {
        { "styles.json", "{,", "line 1, column 2 is no JSON" },
        { "styles.json", """{ "head": { "rect": { "Pivott": [0, 0] } } }""", "UiRect has no field Pivott" },
        { "templates/Parts/Lamp.json", "{\n  \"name\": \"灯\", \"active\": fals,\n  \"tag\": \"lamp\"\n}", "line 2, column 30 is no JSON" },
        { "templates/Parts/Lamp.json", "[]", "the whole is no object in braces" },
        { "templates/Parts/Lamp.json", """{ "children": [5] }""", "children have to be a list of objects" },
        { "templates/Parts/Lamp.json", """{ "style": "head marble" }""", "there is no style marble in styles.json" },
        { "templates/Parts/Lamp.json", """{ "parts": [{ "type": "Image", "fields": { "Sprite": "asset:marble" } }] }""", "there is no asset marble" },
        { "templates/Parts/Lamp.json", "{ \"name\": \"La\uFFFDmp\" }", "line 1 holds a letter that is not saved as UTF-8" },
        { "templates/Parts/Lamp.json", """{ "children": [{ "name": "Glow", "at": [1, "up", 0] }] }""", "at: up is no Single" },
        { "styles.json", """{ "head": { "rect": { "Pivot": 5 } } }""", "UiRect.Pivot: 5 are not 2 numbers" },
        { "templates/UI/A.json", """{ "use": ["Lamp"] }""", "there is no template [   \"Lamp\" ] to use" },
        { "materials/wet.json", """{ "shader": "Wet", }""", "line 1, column 20 is no JSON" },
        { "materials/wet.json", """{ "shader": "Wet", "value": { "_Rain": 1 } }""", "a material has no value" },
        { "fights/duel.json", "{,", "line 1, column 2 is no JSON" },
        { "fights/duel.json", """{ "attacker_team": [{ "fights": [{ "sid": 3 }] }] }""", "a ready fight names fighter 3, which monster_cfg lacks" },
        { "shaders/Lib/Rain.glsl", "float _Rain 1\n\nhail\n", "Shader , line 3: \"hail\" makes no sense here" },
        { "proto/game.txt", "syntax = \"proto2\";\nmessage ask { required strin name = 1; }\n", "line 2: type not found: 'strin'" },
        { "scripts/Purse.lua", "", "there is nothing in it" },
        { "update/scripts/Town.lua", "return {", "update/scripts/Town.lua:1: unexpected symbol near <eof>" },
        { "texts/zh.txt", "", "all texts are missing" },
        { "tables/monster_rate_cfg.txt", Table("id\tPower", "long\tlong").Replace("\r", ""), "a table has three header lines, and all lines end with CR LF" },
        { "tables/monster_rate_cfg.txt", Table("id\tPower", "long\tlong", "1\t5x00"), "row 1, Power: 5x00 is no long" },
        { "tables/monster_rate_cfg.txt", Table("id\tPower", "long\tlong", "1\t5\t6"), "row 1 has 3 cells for 2 columns" },
    };

    [Theory]
    [MemberData(nameof(Slips))]
    public void Is_told_once_with_its_file(string file, string text, string complaint)
    {
        Write("styles.json", """{ "head": {} }""");
        Write("templates/Parts/Lamp.json", "{}");
        Write("templates/UI/A.json", """{ "use": "Parts/Lamp", "style": "head" }""");
        Write("templates/UI/B.json", """{ "use": "Parts/Lamp", "parts": [{ "type": "Label", "fields": { "StoredText": "text:town.name" } }] }""");
        Write("shaders/Lib/Rain.glsl", "float _Rain 1\n");
        foreach (var shader in (string[])["Wet", "Dry"]) Write($"shaders/{shader}.glsl", $"shader \"{shader}\"\ninclude \"Lib/Rain\"\npass\n");
        Write("scripts/Purse.lua", "return {}");
        Write("scripts/Town.lua", "return {}");
        Write("texts/zh.txt", "town.name=暮谷\n");
        Write("texts/en.txt", "town.name=Dusk Valley\n");
        Write("tables/monster_rate_cfg.txt", Table("id\tPower", "long\tlong", "1\t5"));
        Write("tables/monster_cfg.txt", Table("id\trate", "long\tlong", "7\t1"));
        Write("tables/ConfigLevelVar.txt", Table("id\tFirstItem", "long\tdouble", "7\t1"));
        Write("tables/card_cfg.txt", Table("id\tBannerPicSize", "long\tdouble[]", "1\t@level:7#2#@-level:7"));
        Assert.Empty(Build());

        Write(file, text);
        Assert.Equal([$"{file}: {complaint}"], Build());
    }

    [Theory]
    [MemberData(nameof(Mistakes))]
    public void Is_named(string file, string text, string complaint)
    {
        Write(file, text);

        Refuses(complaint);
    }

    [Fact]
    public void A_row_that_another_table_names_is_missing()
    {
        Write("tables/card_skills_cfg.txt", Table("id\tcard_id", "long\tlong", "10101\t101"));
        Write("tables/monster_skill_cfg.txt", Table("id\tSkills", "long\tlong[]", "1010\t10101#10102"));

        Refuses("row 1010, Skills: 10102 is no row of card_skills_cfg");
    }

    [Fact]
    public void A_passive_skill_answers_nothing()
    {
        Write("tables/battle_skill_cfg.txt", Table("id\tPassiveGhost\tSkillPos\tReleaseMode\tAI", "long\tbool\tenum\tenum\tbattle_trigger_cfg", "900071\ttrue\tGhostSkill\tParallel2\t5"));
        Write("tables/battle_trigger_cfg.txt", Table("id\ttrigger_unit", "long\tenum[]", "5\tAllOfUs"));

        Refuses("row 5: the passive skill 900071 needs both trigger_unit and TriggerMode");
    }

    [Fact]
    public void Two_scripts_have_one_name()
    {
        Write("scripts/a/Town.lua", "return {}");
        Write("scripts/b/Town.lua", "return {}");

        Refuses("scripts/b/Town.lua: scripts/a/Town.lua has the same name");
    }

    [Theory]
    [InlineData("zh", "en")]
    [InlineData("en", "zh")]
    public void A_language_lacks_a_text(string known, string lacking)
    {
        Write($"texts/{known}.txt", "town.name=Dusk\ntown.lamp=Lamp\n");
        Write($"texts/{lacking}.txt", "town.name=Dusk\n");

        Refuses($"texts/{lacking}.txt: the text town.lamp is missing");
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    private static string Table(string columns, string types = "long\tstring", string row = "1\t") => string.Join("\r\n", types, columns, columns, row) + "\r\n";

    private void Write(string file, string text)
    {
        var full = Path.Combine(folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        File.WriteAllBytes(full, Encoding.UTF8.GetBytes(text));
    }

    private void Refuses(string complaint)
    {
        var mistakes = Build();
        Assert.Contains(mistakes, line => line.Contains(complaint));
        Assert.DoesNotContain(mistakes, line => line.Contains('\n'));
        Assert.False(Directory.Exists(Path.Combine(folder, "out")));
    }

    private IReadOnlyCollection<string> Build()
    {
        var build = new ContentBuild(new BuildOptions(Repository.Find()) { Content = folder, Target = Path.Combine(folder, "out"), KeyFile = Path.Combine(folder, "key"), MakesModels = false });
        Assert.Equal(build.Run(), build.Mistakes.Count == 0);
        return build.Mistakes;
    }
}
