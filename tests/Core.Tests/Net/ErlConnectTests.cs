using System.Diagnostics;
using SampleServer.Game;

namespace Core.Tests.Net;

/// <summary>The client against the sample server over real sockets.</summary>
public class ErlConnectTests : IDisposable
{
    private const int Echo = 50;
    private const int Sign = 3;

    private readonly LogRecorder _log = new();
    private readonly GameServer _server = new();
    private readonly ConnectManager _manager = ConnectManager.manager();
    private readonly List<(int Command, int Number, byte[]? Payload)> _received = [];

    public ErlConnectTests()
    {
        _manager.init();
        _server.Commands[Echo] = payload => payload;
        DataAccess.ReceiveSendHandler = (command, number, payload, _) => _received.Add((command, number, payload));
    }

    public void Dispose()
    {
        DataAccess.ReceiveSendHandler = null;
        _manager.factory!.closeAllConnects();
        _server.Dispose();
        _log.Dispose();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Requests_get_their_answers(bool isByteByByte)
    {
        _server.SendsByteByByte = isByteByByte;
        Open();
        byte[][] payloads = [[], [1, 2, 3], new byte[64], Enumerable.Range(0, 2000).Select(i => (byte)(i * i)).ToArray()];
        for (var i = 0; i < payloads.Length; i++)
        {
            DataAccess.AccessByLua(Echo, -2 - i, payloads[i], Sign);
        }
        Until(() => _received.Count == payloads.Length + 1);
        Assert.Equal((0, 0, null), _received[0]);
        Assert.Equal(payloads.Select((payload, i) => (Echo, -2 - i, Convert.ToHexString(payload))),
            _received.Skip(1).Select(message => (message.Command, message.Number, Convert.ToHexString(message.Payload!))));
    }

    [Theory]
    [InlineData(3, new[] { 10, 20, 25 })]
    [InlineData(1, new[] { 10, 10, 10 })]
    public void Waiting_messages_come_ten_a_frame_and_closing_drops_the_rest(int framesUntilClosing, int[] expected)
    {
        var connect = Open();
        Until(() => _received.Count == 1);
        _received.Clear();
        for (var i = 0; i < 25; i++)
        {
            _server.Push(60, i, [1]);
        }
        // What was received outlives the line, so once it is down all messages wait.
        _server.DropLines();
        Until(() => !connect.Active, false);
        var counts = new List<int>();
        for (var frame = 1; frame <= 3; frame++)
        {
            _manager.Update(0);
            counts.Add(_received.Count);
            if (frame == framesUntilClosing)
            {
                connect.CloseConnect();
            }
        }
        Assert.Equal(expected, counts);
    }

    [Theory]
    [InlineData("")]
    [InlineData("7FFFFFFF")]
    [InlineData("00000000")]
    [InlineData("00000002AAAA")]
    public void Lost_line_or_bad_frame_ends_the_connection(string bytes)
    {
        var connect = Open();
        _server.SendRaw(Convert.FromHexString(bytes));
        if (bytes == "")
        {
            _server.DropLines();
        }
        Until(() => !connect.Active);
        Assert.Equal(Sign, connect.ConnetSign);
        connect.Send([1], Echo, 1);
        Assert.Null(_manager.factory!.GetConnect(Sign));
    }

    [Fact]
    public void Opened_again_it_takes_new_keys_and_nothing_from_the_old_line()
    {
        var connect = Open();
        _server.Push(60, 1, [1]);
        connect.CloseConnect();
        for (var i = 0; i < 5; i++)
        {
            connect = Open();
            connect.Send([7], Echo, i);
            Until(() => _received.Contains((Echo, i, null), SameHead));
            _server.DropLines();
            Until(() => !connect.Active);
        }
        Assert.DoesNotContain(_received, message => message.Command == 60);
    }

    [Fact]
    public void Nothing_scrambled_leaves_before_the_certify_message()
    {
        _server.HoldsCertify = true;
        var connect = (ErlConnect)_manager.factory!.openConnect("127.0.0.1", _server.Port);
        connect.ConnetSign = Sign;
        connect.OpenConnet();
        Until(() => connect.Active);
        connect.Send([1], Echo, 1);
        Assert.False(connect.isActive);
        Assert.StartsWith("Waining:[ErlConnect]Send before", Assert.Single(_log.Lines));
        _server.Certify();
        Until(() => connect.isActive);
        connect.Send([2], Echo, 2);
        Until(() => _received.Count == 2);
        Assert.Equal((Echo, 2), (_received[1].Command, _received[1].Number));
    }

    [Fact]
    public void Refused_connection_is_logged_once_and_leaves_the_list()
    {
        var port = _server.Port;
        _server.Dispose();
        var connect = _manager.factory!.openConnect("127.0.0.1", port);
        connect.OpenConnet();
        Until(() => _log.Texts.Length > 0);
        Until(() => _manager.factory!.GetConnect(0) == null && _log.Texts.Length > 1);
        Assert.Contains("连接失败", _log.Lines[0]);
        Assert.Equal("Waining:CheckInstance >>> LocalAddress: 127.0.0.1", _log.Lines[1]);
        Assert.False(connect.Active);
    }

    [Fact]
    public void Battle_hook_hears_the_messages_of_its_sign_first()
    {
        var heard = new List<int>();
        Open();
        _manager.RegisterFight((number, _) =>
        {
            heard.Add(number);
            if (number == 1)
            {
                _manager.CancellFight();
            }
        }, Sign);
        _server.Push(60, 1, [1]);
        _server.Push(60, 2, [1]);
        Until(() => _received.Count == 3);
        Assert.Equal([0, 1], heard);
    }

    private ErlConnect Open()
    {
        var connect = (ErlConnect)_manager.factory!.openConnect("127.0.0.1", _server.Port);
        connect.ConnetSign = Sign;
        connect.OpenConnet();
        // A lookup while it connects must not take it off the list.
        _manager.factory.GetConnect(Sign);
        Until(() => connect.isActive, false);
        return connect;
    }

    private void Until(Func<bool> isSo, bool runsFrames = true)
    {
        var watch = Stopwatch.StartNew();
        while (!isSo())
        {
            Assert.True(watch.Elapsed.TotalSeconds < 20, "waited too long");
            Thread.Sleep(1);
            if (runsFrames)
            {
                _manager.Update(0);
            }
        }
    }

    private static readonly IEqualityComparer<(int Command, int Number, byte[]? Payload)> SameHead =
        EqualityComparer<(int Command, int Number, byte[]? Payload)>.Create(
            (a, b) => (a.Command, a.Number) == (b.Command, b.Number), message => message.Number);
}
