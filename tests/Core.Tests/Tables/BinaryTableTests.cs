namespace Core.Tests.Tables;

public class BinaryTableTests : IDisposable
{
    private readonly LogRecorder log = new();

    private static ConfigManager Store => ConfigManager.Instance;

    public BinaryTableTests() => QVRuntime.Add(typeof(BinaryTableTests).Assembly);

    public void Dispose()
    {
        QVRuntime.Remove(typeof(BinaryTableTests).Assembly);
        Store.Destroy();
        log.Dispose();
    }

    [Fact]
    public void Known_bytes_are_a_row()
    {
        Store.ImportBinaryInfo<battle_define_cfg>(Convert.FromHexString(
            "000000010000000383696489646573637269626586" + "56616C75650000000E00000000000000050000000000000005818531303030"));
        var row = Store.GetCfg<battle_define_cfg>(5)!;
        Assert.Equal((5, "", "1000"), (row.id, row.describe, row.Value));
        Assert.Empty(log.Lines);
    }

    [Fact]
    public void Both_forms_give_equal_rows()
    {
        Store.ImportStrInfo<skill_cfg>(TableText.Of("long float string[] string[]", "id Power Words Sounds", "4 1.5 a#b hit", "5 _2 . ."));
        Store.ImportStrInfo<unit_cfg>(TableText.Of("long string int double bool enum int[][] byte[] skill_cfg skill_cfg[] string",
            "id Name Hp Rate IsBoss Element Points Flags Skill Others Model", "1 wolf _5 0.1 1 Water 1#2|3 200 4 5#4 wolf.glb", "2"));
        var (skills, units) = (Store.ExportBinaryInfo(typeof(skill_cfg))!, Store.ExportBinaryInfo(typeof(unit_cfg))!);
        var (text, assets) = (Store.ExportStrInfo<unit_cfg>(), Store.GetConfigFromDic<unit_cfg>(1)!.Assets);

        Store.Destroy();
        Store.AllowBinary = true;
        Store.ImportBinaryInfo<skill_cfg>(skills);
        Store.ImportBinaryInfo<unit_cfg>(units);
        Assert.Equal(2, Store.GetConfigDic<unit_cfg>()!.Count(row => row != null));
        Assert.Equal(text, Store.ExportStrInfo<unit_cfg>());
        Assert.Equal(assets, Store.GetConfigFromDic<unit_cfg>(1)!.Assets);
        Assert.Same(Store.GetConfigFromDic<skill_cfg>(5), Store.GetConfigFromDic<unit_cfg>(1)!.Others[0]);
        Assert.Empty(log.Lines);
    }

    [Theory]
    [InlineData(typeof(bool), "True", "01")]
    [InlineData(typeof(bool), "1", "01")]
    [InlineData(typeof(bool), "yes", "00")]
    [InlineData(typeof(string), 5, "8235")]
    [InlineData(typeof(int), "5", "00000005")]
    public void Values_are_written_by_their_text(Type type, object value, string bytes)
    {
        var buffer = new ByteBuffer();
        ConfigUtils.WriteSimpleBuffer(type, value, buffer);
        Assert.Equal(bytes, Convert.ToHexString(buffer.ToArray()));
    }

    [Theory]
    [InlineData("0000000000000001" + "1F", "readLength, invalid number:31")]
    [InlineData("0000000100000001" + "836964" + "7FFFFFFF" + "0000000000000001", "row 1 has 2147483647 bytes")]
    [InlineData("0000000100000001" + "836964" + "00", "setOffset, invalid offset:")]
    [InlineData("0000000200000001" + "836964" + "00000000" + "0000000000000001" + "00000000" + "0000000000000001", "same key")]
    public void Broken_bytes_are_logged_and_file_no_row(string bytes, string fault)
    {
        Store.ImportBinaryInfo<battle_define_cfg>(Convert.FromHexString(bytes));
        Assert.Contains(fault, Assert.Single(log.Lines));
        Assert.False(Store.Contains<battle_define_cfg>(1));
    }

    [Theory]
    [InlineData("Core.Tests.Tables.skill_cfg", true)]
    [InlineData("Core.Tests.Tables.battle_define_cfg", false)]
    [InlineData("Core.Tests.Tables.BinaryTableTests", false)]
    [InlineData("System.IO.FileInfo", false)]
    public void References_choose_among_the_row_types_of_their_field(string typeName, bool isFound)
    {
        Store.ImportStrInfo<skill_cfg>(TableText.Of("long float", "id Power", "4 1"));
        Store.ImportStrInfo<battle_define_cfg>(TableText.Of("long string", "id Value", "4 1"));
        var buffer = new ByteBuffer();
        buffer.WriteUtf(typeName);
        buffer.WriteLong(4);
        var value = ConfigUtils.ReadSimpleBuffer(new unit_cfg(), typeof(skill_cfg), buffer, false, VaryingExtension.DefaultEx);
        Assert.Equal(isFound, value != null);
        Assert.Equal(0, buffer.Length());
    }
}
