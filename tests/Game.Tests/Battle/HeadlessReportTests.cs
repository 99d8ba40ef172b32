using Game.Tests.Script;

namespace Game.Tests.Battle;

public sealed class HeadlessReportTests : IDisposable
{
    private readonly ScriptWorld world = new();

    public void Dispose() => world.Dispose();

    /// <summary>The first stage of the sample game, as its practice post fights it.</summary>
    [Fact]
    public void ScriptsFightAWholeBattleInOneCall()
    {
        BattleTables.Import(name => File.Exists(TableFile(name)) ? File.ReadAllText(TableFile(name)) : null);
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

    private static string TableFile(string name) => Path.Combine(AppContext.BaseDirectory, "tables", name + ".txt");
}
