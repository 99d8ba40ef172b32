/*
 * Checks what Unused.Find reports for a small content folder written for the purpose. Write puts
 * two tables and a hook script into a temporary folder, Table brings rows into the table layout,
 * and the search then runs over that folder alone as Content. Dispose removes the folder
 * afterwards.
 */
using ContentBuilder.Bundles;
using ContentBuilder.Tables;

namespace ContentBuilder.Tests;

/// <summary>
/// Shares its collection with WholeContentTests, so xUnit does not run the two classes at the same
/// time.
/// </summary>
[Collection("engine")]
public sealed class UnusedTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("duskhollow-content").FullName;

    [Fact]
    public void Columns_rows_and_hooks_are_listed_until_something_uses_them()
    {
        Write("tables/pos_cfg.txt", Table("long\tstring", "id\tdescribe", "7\tcourt", "8\tcellar"));
        // Both rows point to pos 7, which leaves row 8 of pos_cfg unused. Row 93002 names 93001 in
        // def_skills, so only 93002 itself stays without a user.
        Write("tables/monster_group_cfg.txt", Table("long\tlong\tlong[]", "id\tpos\tdef_skills", "93001\t7\t", "93002\t7\t93001"));
        Write("scripts/Hooks.lua", "return { app.AnimationEvents, 'LuaOnAnimationEvents' }, { app.WorldTouch, 'ConstLuaCallBack' }");

        var lines = Unused.Find(new BuildOptions(Repository.Find()) { Content = folder }).ToList();

        Assert.Contains("rows of pos_cfg: 8", lines);
        Assert.Contains("rows of monster_group_cfg: 93002", lines);
        // Splitting at blanks makes the checks below compare whole column names. atk_skills is
        // reported although the header written above lacks it, so the known columns do not come
        // from that header.
        var columns = Assert.Single(lines, line => line.StartsWith("columns of monster_group_cfg:")).Split(' ');
        Assert.Contains("atk_skills", columns);
        Assert.DoesNotContain("def_skills", columns);
        // The script names ConstLuaCallBack for WorldTouch only. The hook of the same name on
        // WorldItemControl stays listed, so a use counts for the pair of class and hook.
        Assert.Contains("hook WorldItemControl.ConstLuaCallBack", lines);
        Assert.DoesNotContain(lines, line => line is "hook AnimationEvents.LuaOnAnimationEvents" or "hook WorldTouch.ConstLuaCallBack");
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// Repeats the line of names, because a table has three head lines: types, names, and names
    /// again. Four arguments thus give five lines, each ended by CR LF.
    /// </summary>
    private static string Table(params string[] lines) => string.Join("\r\n", [lines[0], lines[1], .. lines[1..]]) + "\r\n";

    private void Write(string file, string text)
    {
        var full = Path.Combine(folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        File.WriteAllText(full, text);
    }
}
