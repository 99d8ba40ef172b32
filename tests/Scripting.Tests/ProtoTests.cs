using System.ComponentModel;
using System.Text;
using ProtoBuf;
using Scripting.Proto;

namespace Scripting.Tests;

public class ProtoTests
{
    private const string Schema = """
        syntax = "proto2";
        package duel;
        import "shared/kinds.txt";
        message Fight {
          required int32 round = 1;
          optional int64 seed = 2;
          optional string name = 3 [default = "nobody"];
          optional bytes state = 4;
          repeated int32 heroes = 5;
          repeated int32 packed = 6 [packed = true];
          optional Side side = 7;
          repeated Side sides = 8;
          optional float speed = 9 [default = 1.5];
          optional double time = 10;
          optional uint64 id = 11;
          optional sint32 delta = 12;
          optional fixed32 hash = 13;
          optional bool won = 14;
          optional kinds.Kind kind = 15;
          map<string, int32> prices = 16;
          repeated fixed64 stars = 268435456 [packed = true];
          optional Side last = 536870911;
        }
        message Side { required int32 hp = 1; optional Side next = 2; }
        """;

    private const string Kinds = "syntax = \"proto3\"; package kinds; enum Kind { None = 0; Sword = 3; } message Other { repeated int32 list = 1; }";

    private static LuaRuntime NewRuntime()
    {
        var lua = ScriptTests.NewRuntime();
        ProtoModule.AddTo(lua);
        var texts = new Dictionary<string, byte[]> { ["fight"] = Encoding.UTF8.GetBytes(Schema), ["kinds"] = Encoding.UTF8.GetBytes(Kinds) };
        lua.Globals.Set("texts", texts);
        lua.Run("pb = require 'pb'; pb.load(texts)", "load.lua");
        return lua;
    }

    [Fact]
    public void Tables_and_classes_give_the_same_bytes()
    {
        using var lua = NewRuntime();
        var fight = new Fight
        {
            Round = 0, Seed = -1, Name = "Ibbet", State = [0, 255], Heroes = { 1, 2, 300 }, Packed = { 4, 500 }, Side = new() { Hp = 0, Next = new() { Hp = 9 } },
            Sides = { new() { Hp = 1 }, new() { Hp = 2 } }, Speed = 2.5f, Time = 0.1, Id = 9223372036854775813, Delta = -3, Hash = uint.MaxValue, Won = true, Kind = 3,
            Prices = { ["nail"] = 2 }, Stars = { 7, 8 }, Last = new() { Hp = 3 },
        };
        var stream = new MemoryStream();
        Serializer.Serialize(stream, fight);
        lua.Globals.Set("expected", stream.ToArray());
        Assert.Equal("", ScriptTests.RunCases(lua, "messages"));
    }

    // Peers and stored replays hold exactly these bytes.
    [Theory]
    [InlineData("", "0800")]
    [InlineData("2801" + "2802" + "28AC02", "0800" + "2801" + "2802" + "28AC02")]
    [InlineData("2A04" + "0102AC02", "0800" + "2801" + "2802" + "28AC02")]
    [InlineData("10FFFFFFFFFFFFFFFFFF01", "0800" + "10FFFFFFFFFFFFFFFFFF01")]
    [InlineData("C00207" + "0805", "0805" + "C00207")]
    public void Classes_write_the_agreed_form(string read, string written)
    {
        var step = Serializer.Deserialize<Step>(new MemoryStream(Convert.FromHexString(read)));
        var stream = new MemoryStream();
        Serializer.Serialize(stream, step);
        Assert.Equal(written, Convert.ToHexString(stream.ToArray()));
    }

    [ProtoContract]
    public class Step : Extensible
    {
        [ProtoMember(1, IsRequired = true)] public int Round { get; set; }
        [ProtoMember(2)] public int Move { get; set; }
        [ProtoMember(3), DefaultValue("")] public string Name { get; set; } = "";
        [ProtoMember(5)] public List<int> Heroes { get; } = new();
    }

    [ProtoContract]
    public class Fight : Extensible
    {
        [ProtoMember(1, IsRequired = true)] public int Round { get; set; }
        [ProtoMember(2)] public long Seed { get; set; }
        [ProtoMember(3), DefaultValue("")] public string Name { get; set; } = "";
        [ProtoMember(4)] public byte[]? State { get; set; }
        [ProtoMember(5)] public List<int> Heroes { get; } = new();
        [ProtoMember(6, IsPacked = true)] public List<int> Packed { get; } = new();
        [ProtoMember(7)] public Side? Side { get; set; }
        [ProtoMember(8)] public List<Side> Sides { get; } = new();
        [ProtoMember(9)] public float Speed { get; set; }
        [ProtoMember(10)] public double Time { get; set; }
        [ProtoMember(11)] public ulong Id { get; set; }
        [ProtoMember(12, DataFormat = DataFormat.ZigZag)] public int Delta { get; set; }
        [ProtoMember(13, DataFormat = DataFormat.FixedSize)] public uint Hash { get; set; }
        [ProtoMember(14)] public bool Won { get; set; }
        [ProtoMember(15)] public int Kind { get; set; }
        [ProtoMember(16)] public Dictionary<string, int> Prices { get; } = new();
        [ProtoMember(268435456, IsPacked = true, DataFormat = DataFormat.FixedSize)] public List<ulong> Stars { get; } = new();
        [ProtoMember(536870911)] public Side? Last { get; set; }
    }

    [ProtoContract]
    public class Side : Extensible
    {
        [ProtoMember(1, IsRequired = true)] public int Hp { get; set; }
        [ProtoMember(2)] public Side? Next { get; set; }
    }
}
