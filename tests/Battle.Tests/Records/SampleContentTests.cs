namespace Battle.Tests.Records;

[Collection("log")]
public sealed class SampleContentTests
{
    [Fact]
    public void Every_row_of_the_sample_game_reads()
    {
        using var log = new LogLines();
        var tables = new ConfigManager();
        foreach (var type in BattleTables.RowTypes)
            tables.ImportStrInfo(type, File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Sample/tables", type.Name + ".txt")));
        foreach (var type in BattleTables.RowTypes)
            Assert.DoesNotContain(null, tables.GetConfigDic(type)!);
        Assert.Equal("", string.Join('\n', log.Errors));
    }
}
