/*
 * Pins down the byte and JSON forms of the game's data by writing values, comparing the exact
 * output and reading them back. The byte tests cover number and length prefixes, null blocks,
 * scrambling, inserted gaps and whole object graphs, along with names and counts that decoding
 * must refuse. The JSON tests cover assets, single values and numbers that would lose digits as a
 * double. Reading and writing share one position in FBytes, so those tests set it back to 0 in
 * between. The types nested at the end are the sample data.
 */
using FrameWork;
using Game.App;
using Game.App.Buffers;
using Game.App.Settings;
using Game.App.View;

namespace Game.Tests.App;

public sealed class ByteFormTests
{
    /// <summary>
    /// 300 needs more than one byte and -1 needs a sign, so a form that kept just an unsigned byte
    /// would lose both.
    /// </summary>
    public enum Mood { Calm = 300, Angry = -1 }

    public enum Rank : byte { Archer = 7, Smith = 200 }

    /// <summary>
    /// The first byte is a tag for the width, the rest is the value in little-endian order. 255
    /// fits the single byte behind 06, while 256 and -1 take two signed bytes behind 07. 40000 is
    /// 0x9C40, too large for those, and moves to four bytes behind 08. One past the int range goes
    /// to 0A unsigned, and one below it needs the eight bytes behind 0B.
    /// </summary>
    [Theory]
    [InlineData(255, "06FF")]
    [InlineData(256, "070001")]
    [InlineData(-1, "07FFFF")]
    [InlineData(40000, "08409C")]
    [InlineData(2147483648, "0A00000080")]
    [InlineData(-2147483649, "0BFFFFFF7FFFFFFFFF")]
    public void Tagged_numbers_take_the_narrowest_form(long value, string bytes)
    {
        var buffer = new FBytes(0);
        buffer.WriteInteger(value);
        Assert.Equal(bytes, Convert.ToHexString(buffer.GetRealSizeBytes()));
        buffer.Position = 0;
        Assert.Equal(value, buffer.ReadInteger());
    }

    /// <summary>
    /// The highest set bit of the first byte tells the width. 0x80 marks one byte with seven bits
    /// of length, 0x40 two bytes and 0x20 four, in big-endian order. So 127 is FF, 128 becomes
    /// 0x4000 + 0x80, and 16384 becomes 0x20000000 + 0x4000.
    /// </summary>
    [Theory]
    [InlineData(0, "80")]
    [InlineData(127, "FF")]
    [InlineData(128, "4080")]
    [InlineData(16383, "7FFF")]
    [InlineData(16384, "20004000")]
    public void Lengths_tell_their_own_width(int length, string bytes)
    {
        var data = new ByteData();
        data.writeLength(length);
        Assert.Equal(bytes, Convert.ToHexString(data.toArray()));
        Assert.Equal(length, data.readLength());
        // 0x1F has none of the three marker bits. The reader must refuse it and leave the position
        // where it was.
        data = new([0x1F]);
        Assert.EndsWith(" readLength, invalid number:31", Assert.Throws<ArgumentException>(() => data.readLength()).Message);
        Assert.Equal(0, data.position);
    }

    [Fact]
    public void Blocks_tell_null_from_nothing()
    {
        var data = new ByteData();
        data.writeData(null);
        data.writeData([]);
        data.writeByString("abc");
        // The stored length is one more than the true one, which frees 0 for null: 80 is null, 81
        // is empty, and 84 comes before the three letters of "abc".
        Assert.Equal("808184616263", Convert.ToHexString(data.toArray()));
        Assert.Null(data.readData());
        Assert.Same(ByteData.EMPTY_ARRAY, data.readData());
        Assert.Equal("abc", data.readString());
        Assert.Equal(1114130, new ByteData([1]).getHashCode());
        data = new(new byte[5], 0, 4);
        data.writeInt(1);
        // Capacity starts at 5, so writing the int has to enlarge the array, and it grows further
        // than the four new bytes call for.
        Assert.Equal(47, data.capacity());
    }

    [Fact]
    public void Scrambling_twice_gives_the_payload_back()
    {
        var payload = Enumerable.Range(0, 40).Select(i => (byte)i).ToArray();
        var key = EncrypKit.GetPK(5);
        var hidden = EncrypKit.EncryptionCode(new(payload), key)!;
        // The same payload and key give different bytes on two runs, so scrambled data can't be
        // compared directly, only after it is turned back.
        Assert.NotEqual(hidden.toArray(), EncrypKit.EncryptionCode(new(payload), key)!.toArray());
        Assert.Equal(payload, EncrypKit.EncryptionCode(hidden, 5)!.toArray());
    }

    [Fact]
    public void Small_number_lists_lose_the_sign()
    {
        // Each number is stored as its width and then its bytes: 1 as (1, 1), and 300 as 4
        // followed by 2C 01 00 00. Reading those seven bytes yields a trailing 0 as a third entry,
        // so callers can't take the length of the result as the count that was written. -1 returns
        // as 255 because just its low byte survives, without a sign.
        Assert.Equal([1, 1, 4, 0x2C, 1, 0, 0], GameUtility.IntToBytes([1, 300], 0));
        Assert.Equal([1, 300, 0], GameUtility.BytesToInt([1, 1, 4, 0x2C, 1, 0, 0], 0));
        Assert.Equal([255], GameUtility.BytesToInt(GameUtility.IntToBytes([-1], 0), 0));
    }

    [Fact]
    public void A_gap_is_filled_by_the_next_writes()
    {
        var buffer = new FBytes([1, 2, 3, 4, 5], isUseSelf: true);
        // Opens three bytes at index 2 and moves 3, 4, 5 behind them. The three writes then fill
        // the gap exactly and overwrite nothing.
        buffer.SetPosAndOffsetBuffer(2, 3);
        foreach (var value in new byte[] { 7, 8, 9 }) buffer.Add(value);
        Assert.Equal([1, 2, 7, 8, 9, 3, 4, 5], buffer.GetRealSizeBytes());
    }

    [Fact]
    public void Objects_come_back_whole_whatever_the_precision()
    {
        // The decoder looks types up by name among the registered assemblies, so this one has to
        // be listed for Army and Fighter to be found.
        Runtime.SetAssemblyList([typeof(ByteFormTests).Assembly]);
        var army = new Army
        {
            Name = "north", Morale = 0.5f, Mood = Mood.Calm, Chief = new Fighter { Power = 1.25 }, Any = new Fighter { Power = 2 },
            Ranks = { new Fighter { Power = 3 } }, Stock = { ["bow"] = 7 }, Map = new[,] { { 1, 2 }, { 3, 4 } }, Flag = [1, 2], Grid = [[1], [2, 3]],
            Heights = [-3, 4], Posts = [Rank.Smith, Rank.Archer], Coins = ulong.MaxValue, Letter = '灯', Guests = 5,
        };
        var buffer = new FBytes(0) { FloatPrecision = 100 };
        FBytes.EncodeObject(army, buffer);
        // A float behind the object shows that decoding consumes exactly the bytes that encoding
        // wrote; one byte too many or too few would spoil this value.
        buffer.Write(2.5f);
        buffer.Position = 0;
        var read = Assert.IsType<Army>(FBytes.DecodeObject(buffer));
        Assert.Equal(2.5f, buffer.ReadFloat());

        Assert.Equal((army.Name, army.Morale, army.Mood, null), (read.Name, read.Morale, read.Mood, read.Nothing));
        // Any is declared as object, so its Fighter can come back only if the actual type travels
        // with the value.
        Assert.Equal([1.25, 2, 3], [read.Chief!.Power, ((Fighter)read.Any!).Power, read.Ranks[0].Power]);
        Assert.Equal((7, 3), (read.Stock["bow"], read.Map![1, 0]));
        Assert.Equal([1, 2], read.Flag!);
        Assert.Equal([2, 3], read.Grid![1]);
        Assert.Equal(army.Heights, read.Heights!);
        Assert.Equal(army.Posts, read.Posts!);
        Assert.Equal((army.Coins, army.Letter, army.Guests), (read.Coins, read.Letter, read.Guests));
    }

    /// <summary>
    /// The cases are a plain framework class, an allowed-looking list with a foreign element type,
    /// and a name that carries its assembly. They must all end in the same error, before any object
    /// is made.
    /// </summary>
    [Theory]
    [InlineData("System.IO.MemoryStream")]
    [InlineData("System.Collections.Generic.List`1[[System.IO.FileInfo]]")]
    [InlineData("System.Diagnostics.Process, System.Diagnostics.Process")]
    public void Bytes_cannot_make_foreign_classes(string name)
    {
        var buffer = new FBytes(0);
        buffer.Write(name);
        buffer.WriteInteger(0);
        buffer.Position = 0;
        Assert.Equal("not found type data", Assert.Throws<InvalidDataException>(() => FBytes.DecodeObject(buffer)).Message);
    }

    [Fact]
    public void A_count_beyond_the_bytes_allocates_nothing()
    {
        var buffer = new FBytes(0);
        // The count is followed by no data at all. Assert.Throws accepts the exact type only, so
        // an attempt to allocate about 16 GB, ending in an out-of-memory error, would fail the
        // test.
        buffer.WriteInteger(int.MaxValue);
        buffer.Position = 0;
        Assert.Throws<InvalidDataException>(() => FBytes.Decode<long[]>(buffer));
    }

    [Fact]
    public void Settings_travel_as_text()
    {
        using var world = new TestWorld();
        var look = DataAsset.Create<Look>();
        (look.Title, look.Tint, look.Steps, look.Names) = ("a \"b\" \\\n 中", new(1, 0.5f, 0.25f, 1), [1, 2], new() { ["k"] = 0.1f });
        (look.Share, look.Guests) = (new() { Most = 3 }, 4);
        // An asset held by another is written as a reference. Reading must give the very same
        // instance, not a copy.
        look.Other = DataAsset.Create<AllFileMD5>();
        var json = JSONEncoder.ToJSON(look, useDefaultJsonHeadTag: true);
        var head = "";
        // The head tag carries assembly, namespace and class. It has to be split off first, as the
        // rest alone is what CreateFormJson reads.
        json = JSONParser.SplitJsonHeadTag(json, ref head);
        Assert.Equal("Game.Tests::Game.Tests.App::Look", head);

        var read = JScriptableObject.CreateFormJson<Look>(json)!;
        Assert.Equal((look.Title, look.Tint, 0.1f), (read.Title, read.Tint, read.Names["k"]));
        Assert.Equal([1, 2], read.Steps);
        Assert.Equal((3, 4), (read.Share.Most, read.Guests));
        Assert.Same(look.Other, read.Other);

        // One key that Look lacks makes the whole text fail. Title stands before it and is valid,
        // yet it keeps its old value, and the failure is logged instead of thrown.
        read.SetupFormJson("""{ "Title": "changed", "Unknown": 1 }""");
        Assert.Equal(look.Title, read.Title);
        Assert.Equal(["*** JScriptableObject.SetupFormJson Error :: JSON Text to Object Faild"], world.TakeErrors());
    }

    /// <summary>
    /// A bool and an enum are written as quoted names, not as true or a number, and a very small
    /// float keeps its exponent.
    /// </summary>
    [Theory]
    [InlineData(null, "null")]
    [InlineData(true, "\"True\"")]
    [InlineData(0.5f, "0.5")]
    [InlineData(0.000001f, "1E-06")]
    [InlineData(Mood.Angry, "\"Angry\"")]
    [InlineData(new[] { 1, 2 }, "[1,2]")]
    public void Values_have_one_json_form(object? value, string json) => Assert.Equal(json, JSONEncoder.ToJSON(value));

    /// <summary>
    /// 9007199254740993 is 2^53 + 1, which a double would round to an even neighbour, and the
    /// largest ulong doesn't fit a long. Whole numbers must therefore not pass through a double,
    /// while "2.0" is still accepted for an int.
    /// </summary>
    [Theory]
    [InlineData("9007199254740993", 9007199254740993)]
    [InlineData("-9223372036854775808", long.MinValue)]
    [InlineData("18446744073709551615", ulong.MaxValue)]
    [InlineData("2.0", 2)]
    public void A_whole_number_stays_whole(string json, object number) =>
        Assert.Equal(number, JSONParser.ParseValue(number.GetType(), JSONParser.DecodeToDic($$"""{"n":{{json}}}""")["n"]));

    /// <summary>
    /// An entry that can't be read turns into 0 and keeps its place, so the indexes of its
    /// neighbours don't shift.
    /// </summary>
    [Fact]
    public void A_bad_number_in_a_list_is_nothing_but_0()
    {
        List<object?> numbers = [1L, "many", null, 2L];
        Assert.Equal([1, 0, 0, 2], (List<int>)JSONParser.ParseValue(typeof(List<int>), numbers)!);
        Assert.Equal([1, 0, 0, 2], (int[])JSONParser.ParseValue(typeof(int[]), numbers)!);
        Assert.Equal([new("oil", 0)], (Dictionary<string, int>)JSONParser.ParseValue(typeof(Dictionary<string, int>), new Dictionary<string, object?> { ["oil"] = "many" })!);
    }

    public sealed class Fighter
    {
        public double Power;
    }

    /// <summary>
    /// The fields cover forms that are coded differently: null, a nested object, an untyped one,
    /// generic collections, rectangular and jagged arrays, signed bytes, byte-sized enums and a
    /// nullable number. Nothing is left unset on purpose, to show that null survives.
    /// </summary>
    public sealed class Army
    {
        public string? Name, Nothing;
        public float Morale;
        public Mood Mood;
        public Fighter? Chief;
        public object? Any;
        public List<Fighter> Ranks = [];
        public Dictionary<string, int> Stock = [];
        public int[,]? Map;
        public byte[]? Flag;
        public int[][]? Grid;
        public sbyte[]? Heights;
        public Rank[]? Posts;
        public ulong Coins;
        public char Letter;
        public int? Guests;
    }

    public struct Limit<T>
    {
        public T Most;
    }

    public sealed class Look : JScriptableObject
    {
        public string Title = "";
        public Color Tint;
        public List<int> Steps = [];
        public Dictionary<string, float> Names = [];
        public DataAsset? Other;
        public Limit<int> Share;
        public int? Guests;
    }
}
