namespace Core.Tests.Tables;

public class LevelVariantTests : IDisposable
{
    private readonly ConfigManager store = ConfigManager.Instance;

    public void Dispose() => store.Destroy();

    [Theory]
    [InlineData(null, 10.5)]
    [InlineData(1, 10.5)]
    [InlineData(3, 17.0)]
    [InlineData(6, 23.0)]
    [InlineData(0, 10.0)]
    public void Number_follows_the_level_of_its_row(int? level, double expected)
    {
        store.ImportStrInfo<ConfigLevelVar, ConfigLevelVar>(
            TableText.Of("long double double double[]", "id FirstItem Tolerance ExtendArray", "7 10 2 0.5#1#3"));
        store.ImportStrInfo<unit_cfg>(TableText.Of("long double", "id Rate", "1 @level:7", "2 @-level:7"));
        VaryingExtension? Variant() => level == null ? null : new LevelVaryingExtension([level.Value, 2]);

        var row = store.GetConfigFromDic<unit_cfg>(1, Variant())!;
        Assert.Equal(expected, row.Rate);
        Assert.Equal(-expected, store.GetConfigFromDic<unit_cfg>(2, Variant())!.Rate);
        Assert.Same(row, store.GetConfigFromDic<unit_cfg>(1, Variant()));
        Assert.Equal(level == null, ReferenceEquals(row, store.GetConfigFromDic<unit_cfg>(1)));
    }
}
