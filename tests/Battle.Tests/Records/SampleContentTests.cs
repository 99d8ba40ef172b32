/*
 * Reads the sample game's tables into a manager of its own and checks that no row is null and that
 * effects and conditions can be created from their rows.
 */
namespace Battle.Tests.Records;

[Collection("log")]
public sealed class SampleContentTests
{
    [Fact]
    public void Every_row_of_the_sample_game_reads()
    {
        using var log = new LogLines();
        var tables = Load();
        foreach (var type in BattleTables.RowTypes) Assert.DoesNotContain(null, tables.GetConfigDic(type)!);
        Assert.Equal("", string.Join('\n', log.Errors));
    }

    [Fact]
    public void Every_effect_and_condition_has_the_parameters_of_its_kind()
    {
        using var log = new LogLines();
        var tables = Load();
        foreach (var row in tables.GetConfigDic<battle_trigger_condition_cfg>()!) ConditionKinds.Create(row);
        foreach (var row in tables.GetConfigDic<battle_effect_cfg>()!)
        {
            battle_effect_cfg? made = null;
            BattleUtils.CreateEffectCfg(ref made, row);
        }
        // Wrong parameters are logged, so the log is searched after all rows have been created.
        // Other errors do not fail this test.
        Assert.DoesNotContain(log.Errors, line => line.Contains("err length") || line.Contains("error params"));
    }

    private static ConfigManager Load()
    {
        var tables = new ConfigManager();
        foreach (var type in BattleTables.RowTypes)
            tables.ImportStrInfo(type, File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Sample/tables", type.Name + ".txt")));
        return tables;
    }
}
