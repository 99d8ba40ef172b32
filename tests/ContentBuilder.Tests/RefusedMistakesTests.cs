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

    [Fact]
    public void A_language_lacks_a_text()
    {
        Write("texts/zh.txt", "town.name=暮谷\n");
        Write("texts/en.txt", "");

        Refuses("texts/en.txt: the text town.name is missing");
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
        var target = Path.Combine(folder, "out");
        var build = new ContentBuild(new BuildOptions(Repository.Find()) { Content = folder, Target = target, KeyFile = Path.Combine(folder, "key"), MakesModels = false });

        Assert.False(build.Run());
        Assert.Contains(build.Mistakes, line => line.Contains(complaint));
        Assert.DoesNotContain(build.Mistakes, line => line.Contains('\n'));
        Assert.False(Directory.Exists(target));
    }
}
