namespace Core.Tests.Tables;

public class SampleTableTests : IDisposable
{
    public void Dispose() => ConfigManager.Instance.Destroy();

    [Fact]
    public void Sample_tables_have_equal_rows_as_text_and_as_binary()
    {
        using var log = new LogRecorder();
        BattleTables.Import(name => File.ReadAllText(Path.Combine(SampleContent.Folder, "tables", name + ".txt")));
        var tables = BattleTables.RowTypes.ToDictionary(type => type, type => ConfigManager.Instance.ExportBinaryInfo(type)!);
        var texts = BattleTables.RowTypes.ToDictionary(type => type, Rows);

        ConfigManager.Instance.Destroy();
        ConfigManager.Instance.AllowBinary = true;
        foreach (var (type, bytes) in tables) ConfigManager.Instance.ImportBinaryInfo(type, bytes);
        Assert.All(BattleTables.RowTypes, type => Assert.Equal(texts[type], Rows(type)));
        Assert.Empty(log.Lines);
    }

    private static string[] Rows(Type type) =>
        [.. ConfigManager.Instance.GetConfigDic(type)!.Select(row => string.Join('\t', type.GetFields()
            .Select(field => ConfigManager.Instance.ConfigFieldValueChangeToStr(field.GetValue(row)))))];
}
