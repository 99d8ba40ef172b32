namespace Core.Tests.Tables;

public class TextTableTests : IDisposable
{
    private const string Types = "long string int";
    private const string Names = "id Name:the_name Hp";

    private readonly LogRecorder log = new();
    private readonly ConfigManager store = ConfigManager.Instance;

    public void Dispose()
    {
        store.Destroy();
        log.Dispose();
    }

    [Fact]
    public void Rows_are_built_once_and_short_rows_keep_their_defaults()
    {
        store.ImportStrInfo<unit_cfg>(TableText.Of(Types, Names, "1 wolf 50", "2 . .", "3", "1 fox 9", "x bear 1", ". none"));
        var wolf = store.GetConfigFromDic<unit_cfg>(1)!;
        Assert.Equal(("wolf", 50), (wolf.Name, wolf.Hp));
        Assert.Same(wolf, store.GetConfigFromDic<unit_cfg>(1));
        Assert.Equal(["wolf", "", ""], store.GetConfigDic<unit_cfg>()!.Select(row => row!.Name));
        Assert.Equal(100, store.GetConfigFromDic<unit_cfg>(2)!.Hp);
        Assert.Equal(
            [
                "Error:配置表unit_cfg导入配置数据id错误（第7行 , 第1列） ： 数据id（1）已导入，导入此配置数据失败!",
                "Error:配置表unit_cfg导入配置数据id错误（第8行 , 第1列） ： 数据id号（x）的格式不符合要求，导入此配置数据失败!",
            ], log.Lines);
    }

    [Fact]
    public void Missing_rows_are_reported_except_for_id_zero()
    {
        Assert.Null(store.GetConfigFromDic<unit_cfg>(5));
        store.ImportStrInfo<unit_cfg>(TableText.Of(Types, Names));
        Assert.Null(store.GetConfigFromDic<unit_cfg>(5));
        Assert.Null(store.GetConfigFromDic<unit_cfg>(0));
        Assert.Equal(
            [
                "Error:不存在类名为Core.Tests.Tables.unit_cfg的配置表！",
                "Error:类名为Core.Tests.Tables.unit_cfg的配置表中不存在ID为5的配置！",
            ], log.Lines);
    }

    [Theory]
    [InlineData("long string int", "id Name Mp", "第3行，第3列")]
    [InlineData("long int int", "id Name Hp", "第1行，第2列")]
    [InlineData("int string float", "id Name Hp", "第1行，第1列 第1行，第3列")]
    [InlineData("int string int", "id Nome Mp", "第3行，第2列 第3行，第3列")]
    public void Wrong_header_imports_nothing(string types, string names, string places)
    {
        store.ImportStrInfo<unit_cfg>(TableText.Of(types, names, "1 wolf 50"));
        Assert.False(store.Contains<unit_cfg>(1));
        Assert.Equal(places.Split(' '), log.Lines.Select(line => line.Split('（', '）')[^2]));
    }

    [Fact]
    public void Text_without_header_fails_for_the_caller()
    {
        Assert.Throws<InvalidDataException>(() => store.ImportStrInfo<unit_cfg>("long\nc\nid\n1"));
        Assert.Equal("Error:导入配置表出错:类型:Core.Tests.Tables.unit_cfg", Assert.Single(log.Lines));
    }

    [Theory]
    [InlineData("long int[][]", "id Points", "1#2|3", "1#2|3")]
    [InlineData("long int[][]", "id Points", "_1#|", "-1#0|0")]
    [InlineData("long byte[]", "id Flags", "1#2#", "1#2#0")]
    [InlineData("long byte[]", "id Flags", "_1", null)]
    [InlineData("long bool", "id IsBoss", "TRUE", "1")]
    [InlineData("long bool", "id IsBoss", "yes", "0")]
    [InlineData("long enum", "id Element", "Water", "1")]
    [InlineData("long enum", "id Element", "3", "3")]
    [InlineData("long enum", "id Element", "2", null)]
    [InlineData("long double", "id Rate", "_0.1", "-0.1")]
    [InlineData("long double", "id Rate", "@level:9", null)]
    [InlineData("long int", "id Hp", "12345678901", null)]
    [InlineData("long skill_cfg", "id Skill", "4", null)]
    public void Cells_read_by_the_type_of_their_field(string types, string names, string cell, string? expected)
    {
        store.ImportStrInfo<unit_cfg>(TableText.Of(types, names, $"1 {cell}"));
        var row = store.GetConfigFromDic<unit_cfg>(1);
        Assert.Equal(expected, row == null ? null : store.ConfigFieldValueChangeToStr(ConfigUtils.GetConfigValue(row, names.Split(' ')[1])));
    }

    [Fact]
    public void References_bring_their_assets_along()
    {
        store.ImportStrInfo<skill_cfg>(TableText.Of("long float string[]", "id Power Sounds", "4 1.5 hit#roar", "5 2 ."));
        store.ImportStrInfo<unit_cfg>(TableText.Of("long skill_cfg[] string", "id Others Model", "1 4#5 grey~wolf.glb").Replace('~', ' '));
        var wolf = store.GetConfigFromDic<unit_cfg>(1)!;
        Assert.Same(store.GetConfigFromDic<skill_cfg>(4), wolf.Others[0]);
        Assert.Equal(["grey wolf.glb", "hit", "roar"], wolf.Assets.Order());
        Assert.Equal([typeof(skill_cfg), typeof(skill_cfg)], store.GetConfigTypePriorityArray<unit_cfg>());
    }

    [Fact]
    public void Rows_that_refer_to_each_other_do_not_build()
    {
        store.ImportStrInfo<skill_cfg>(TableText.Of("long unit_cfg", "id Summon", "4 1"));
        store.ImportStrInfo<unit_cfg>(TableText.Of("long skill_cfg", "id Skill", "1 4"));
        Assert.Null(store.GetConfigFromDic<unit_cfg>(1));
        Assert.Contains("Error:unit_cfg id: 1 refers to itself", log.Lines);
    }

    [Fact]
    public void Refresh_changes_the_rows_that_are_held()
    {
        store.ImportStrInfo<unit_cfg>(TableText.Of(Types, Names, "1 wolf 50", "2 fox 20"));
        var (wolf, fox) = (store.GetConfigFromDic<unit_cfg>(1)!, store.GetConfigFromDic<unit_cfg>(2)!);
        store.RefreshStrInfo<unit_cfg>(TableText.Of("long int string", "id Hp Name", "1 70 wolf", "3 5 bear"));
        Assert.Equal((70, 20, "bear"), (wolf.Hp, fox.Hp, store.GetConfigFromDic<unit_cfg>(3)!.Name));
        store.RefreshStrInfo<unit_cfg>(TableText.Of("long int", "id Mp", "1 1"));
        Assert.Equal(70, wolf.Hp);
        Assert.True(store.Contains<unit_cfg>(3));
    }

    [Fact]
    public void Files_of_derived_rows_keep_their_own_columns()
    {
        store.ImportStrInfo<unit_cfg, elite_cfg>(TableText.Of("long int", "id Rank", "1 7"));
        store.ImportStrInfo<unit_cfg, elite_cfg>(TableText.Of("long int int", "id Hp Rank", "2 30 8"));
        store.ImportStrInfo<unit_cfg, unit_cfg>(TableText.Of("long int", "id Hp", "3 40"));
        var ranks = store.GetConfigDic<unit_cfg>()!.Select(row => (row!.Hp, (row as elite_cfg)?.Rank));
        Assert.Equal([(100, 7), (30, 8), (40, null)], ranks);
        store.RefreshStrInfo<unit_cfg, elite_cfg>(TableText.Of("long int", "id Rank", "1 9"));
        Assert.Equal([3, 1], store.GetConfigDic<unit_cfg>()!.Select(row => row!.id));
        Assert.Equal(9, ((elite_cfg)store.GetConfigFromDic<unit_cfg>(1)!).Rank);
    }

    [Fact]
    public void An_import_that_its_callback_cut_short_can_be_repeated()
    {
        var text = TableText.Of(Types, Names, "1 wolf 50", "2 fox 20");
        Assert.Throws<InvalidOperationException>(() =>
            store.ImportStrInfo<unit_cfg>(text, (long id, string _, ref string _) => _ = id == 1 ? 0 : throw new InvalidOperationException()));
        store.ImportStrInfo<unit_cfg>(text);
        Assert.Equal(["wolf", "fox"], store.GetConfigDic<unit_cfg>()!.Select(row => row!.Name));
    }

    [Fact]
    public void Export_reads_back()
    {
        var text = TableText.Of("long string int[][] double", "id Name Points Rate", "1 wolf 1#2|3 0.1");
        store.ImportStrInfo<unit_cfg>(text, (long _, string name, ref string cell) => cell = name == "Name" ? cell.ToUpperInvariant() : cell);
        Assert.DoesNotContain("WOLF", store.ExportStrInfo<unit_cfg>());
        store.GetConfigFromDic<unit_cfg>(1);
        var export = store.ExportStrInfo<unit_cfg>()!;
        store.Destroy();
        ConfigManager.Instance.ImportStrInfo<unit_cfg>(export);
        var wolf = ConfigManager.Instance.GetConfigFromDic<unit_cfg>(1)!;
        Assert.Equal(("WOLF", 0.1, 3), (wolf.Name, wolf.Rate, wolf.Points![1][0]));
        ConfigManager.Instance.Destroy();
    }
}
