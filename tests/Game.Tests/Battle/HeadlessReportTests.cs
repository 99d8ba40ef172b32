using Game.Tests.Script;

namespace Game.Tests.Battle;

public sealed class HeadlessReportTests : IDisposable
{
    private readonly ScriptWorld world = new();

    public HeadlessReportTests() => BattleTables.Import(TextOf);

    public void Dispose() => world.Dispose();

    /// <summary>The first stage of the sample game, as its practice post fights it.</summary>
    [Fact]
    public void ScriptsFightAWholeBattleInOneCall()
    {
        const string fight = """
            local text
            app.BattleStatisticsManager.Inst:GetTestBattleReport(3001, { 1010, 1020, 1030, 1040, 1050, 0 }, { { 2010, 2010, 2010 }, { 0, 2040, 2040, 2030 } }, function(report)
              local result, team = report.result, report.FighterInfo[1]
              dealt = 0
              text = tostring(result.winner[1]) .. result.frame .. " " .. result.fight_time
              for _, fighter in ipairs(team.Attacker) do
                dealt = dealt + fighter.DmgOut
                text = text .. " " .. fighter.Sid .. ":" .. fighter.DmgOut .. ":" .. fighter.DmgIn .. ":" .. fighter.HpRecover .. (fighter.IsFixed and "" or "?")
              end
              heroes, foes, sum, bytes = #team.Attacker, #team.Defender, result.atk_dps[1], #result.cmd
            end)
            return text
            """;
        var first = world.Run(fight);
        Assert.Matches(@"^(true|false)\d+ \d+ 1010:", first);
        Assert.DoesNotContain("?", first);
        Assert.Equal(first, world.Run(fight));
        Assert.Equal("5, true, true, true", world.Run("return heroes, foes >= 3, dealt > 0 and sum >= dealt, bytes > 0"));
        Assert.Empty(world.TakeErrors());
    }

    /// <summary>A hero without skills is tried on a straw warden, and such a battle has no time limit.</summary>
    [Fact]
    public void ABattleThatNobodyCanWinIsReportedAsWell()
    {
        const string fight = """
            local report = app.BattleStatisticsManager.Inst:GetReportRecord {
              sid = 3912, seed = 1, fight_type = 15, attacker_team = { { team_num = 1, fights = { { sid = 1010, monster_sid = 1010, index = 1, lv = 1, attrs = { max_hp = 1000 } } } } }
            }
            return report.result.winner[1], report.result.frame > 18000
            """;
        Assert.Equal("false, true", world.Run(fight));
        Assert.Contains("no end", Assert.Single(world.TakeErrors()));
    }

    private static string? TextOf(string table)
    {
        var file = Path.Combine(AppContext.BaseDirectory, "tables", table + ".txt");
        if (!File.Exists(file)) return null;
        var text = File.ReadAllText(file);
        if (table != nameof(monster_group_cfg)) return text;
        var rows = text.Split("\r\n").Select(static line => line.Split('\t')).ToArray();
        var stage = rows.Single(static row => row[0] == "3012");
        (stage[0], stage[Array.IndexOf(rows[1], "DefaultDefenserSids")]) = ("3912", "2070");
        return text + string.Join('\t', stage) + "\r\n";
    }
}
