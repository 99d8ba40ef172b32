/*
 * Runs the real client connection against a GameServer in the same process. The server reads and
 * writes on its own, but messages reach the received list only when a test lets manager.Update run
 * a frame, usually through Until. Open returns a connection that is ready to send, with its first
 * message still waiting. The manager and the receive handler are shared statics, so the
 * constructor sets them up and Dispose takes them down for the next test.
 */
using System.Diagnostics;
using SampleServer.Game;

namespace Core.Tests.Net;

/// <summary>The client against the sample server over real sockets.</summary>
public class ErlConnectTests : IDisposable
{
    private const int Echo = 50;
    private const int Sign = 3;

    private readonly LogRecorder log = new();
    private readonly GameServer server = new();
    private readonly ConnectManager manager = ConnectManager.manager();
    private readonly List<(int Command, int Number, byte[]? Payload)> received = [];

    public ErlConnectTests()
    {
        // Open relies on the factory of the manager, so init has to come first.
        manager.init();
        server.Commands[Echo] = payload => payload;
        DataAccess.ReceiveSendHandler = (command, number, payload, _) => received.Add((command, number, payload));
    }

    public void Dispose()
    {
        // The handler is static and would otherwise keep filling the list of a finished test.
        DataAccess.ReceiveSendHandler = null;
        manager.factory!.closeAllConnects();
        server.Dispose();
        log.Dispose();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Requests_get_their_answers(bool isByteByByte)
    {
        server.SendsByteByByte = isByteByByte;
        Open();
        // The sizes cover an empty payload, a short one, one of 64 bytes, where compression
        // starts, and one of 2000 bytes. The request numbers are negative to show that their sign
        // survives the trip.
        byte[][] payloads = [[], [1, 2, 3], new byte[64], Enumerable.Range(0, 2000).Select(i => (byte)(i * i)).ToArray()];
        for (var i = 0; i < payloads.Length; i++) DataAccess.AccessByLua(Echo, -2 - i, payloads[i], Sign);
        // One message more than was asked for: the connection reports its own opening as command
        // 0, number 0 and no payload.
        Until(() => received.Count == payloads.Length + 1);
        Assert.Equal((0, 0, null), received[0]);
        Assert.Equal(payloads.Select((payload, i) => (Echo, -2 - i, Convert.ToHexString(payload))),
            received.Skip(1).Select(message => (message.Command, message.Number, Convert.ToHexString(message.Payload!))));
    }

    /// <summary>
    /// With 25 messages waiting, three frames hand out 10, 10 and 5, so the running counts are 10,
    /// 20 and 25. Closing after the first frame leaves the count at 10.
    /// </summary>
    [Theory]
    [InlineData(3, new[] { 10, 20, 25 })]
    [InlineData(1, new[] { 10, 10, 10 })]
    public void Waiting_messages_come_ten_a_frame_and_closing_drops_the_rest(int framesUntilClosing, int[] expected)
    {
        var connect = Open();
        Until(() => received.Count == 1);
        received.Clear();
        for (var i = 0; i < 25; i++) server.Push(60, i, [1]);
        // What was received outlives the line, so once it is down all messages wait.
        server.DropLines();
        // No frames may run during this wait, or messages would be handed out before the counting
        // starts.
        Until(() => !connect.Active, false);
        var counts = new List<int>();
        for (var frame = 1; frame <= 3; frame++)
        {
            manager.Update(0);
            counts.Add(received.Count);
            if (frame == framesUntilClosing) connect.CloseConnect();
        }
        Assert.Equal(expected, counts);
    }

    /// <summary>
    /// The cases are a plain loss of the line, a frame length of 2147483647, a length of zero, and
    /// a length of 2, which is less than the 9 bytes a frame needs before its payload.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("7FFFFFFF")]
    [InlineData("00000000")]
    [InlineData("00000002AAAA")]
    public void Lost_line_or_bad_frame_ends_the_connection(string bytes)
    {
        var connect = Open();
        server.SendRaw(Convert.FromHexString(bytes));
        if (bytes == "") server.DropLines();
        Until(() => !connect.Active);
        Assert.Equal(Sign, connect.ConnetSign);
        // Sending on a dead connection must not throw. The object keeps its sign, yet the factory
        // no longer finds it under that sign.
        connect.Send([1], Echo, 1);
        Assert.Null(manager.factory!.GetConnect(Sign));
    }

    [Fact]
    public void What_the_game_has_no_time_for_stays_with_the_server()
    {
        var connect = Open();
        // Forty payloads of 8 MiB are 320 MiB, well above the 200 MiB allowed below. The client
        // passes only if it stops reading while no frame runs, which leaves the sending side
        // waiting.
        var payload = new byte[8 << 20];
        var sending = Task.Run(() => { for (var i = 0; i < 40; i++) server.Push(60, i, payload); });
        var before = GC.GetTotalMemory(false);
        Thread.Sleep(1500);
        // Collecting first leaves only reachable memory in the figure. The server shares the
        // process, so its buffers count too.
        Assert.True(GC.GetTotalMemory(true) - before <= 200L << 20);
        // Running frames again drains the backlog, which lets the blocked pushes finish.
        Until(() => received.Count(message => message.Command == 60) == 40);
        Assert.True(sending.IsCompleted);
    }

    [Fact]
    public void A_server_that_never_reads_is_left_and_holds_no_frame()
    {
        server.NeverReads = true;
        var connect = Open();
        var watch = Stopwatch.StartNew();
        // Together the sends must return within the time limit although the server takes nothing,
        // so Send may not wait for the socket. The connection then ends by itself and logs a
        // single error.
        for (var i = 0; i < 16; i++) connect.Send(new byte[1 << 20], Echo, i, false, false, false);
        Assert.InRange(watch.Elapsed.TotalSeconds, 0, NetSettings.SecondsToTake);
        Until(() => !connect.Active);
        Assert.Single(log.Lines, line => line.StartsWith("Error:TcpConnect.Send"));
    }

    [Fact]
    public void Opened_again_it_takes_new_keys_and_nothing_from_the_old_line()
    {
        var connect = Open();
        server.Push(60, 1, [1]);
        // No frame runs between the push and the close, so message 60 may be on its way or already
        // queued. In neither case may it turn up on a later line.
        connect.CloseConnect();
        for (var i = 0; i < 5; i++)
        {
            connect = Open();
            connect.Send([7], Echo, i);
            Until(() => received.Contains((Echo, i, null), SameHead));
            server.DropLines();
            Until(() => !connect.Active);
        }
        Assert.DoesNotContain(received, message => message.Command == 60);
    }

    [Fact]
    public void Nothing_scrambled_leaves_before_the_certify_message()
    {
        server.HoldsCertify = true;
        // Open cannot be used here, since it waits for isActive, which stays false until the
        // certify message arrives. Active turns true as soon as the line is up.
        var connect = (ErlConnect)manager.factory!.openConnect("127.0.0.1", server.Port);
        connect.ConnetSign = Sign;
        connect.OpenConnet();
        Until(() => connect.Active);
        connect.Send([1], Echo, 1);
        Assert.False(connect.isActive);
        Assert.StartsWith("Waining:[ErlConnect]Send before", Assert.Single(log.Lines));
        server.Certify();
        Until(() => connect.isActive);
        connect.Send([2], Echo, 2);
        // The two messages are the opening and the answer to number 2. The early send was dropped
        // with a warning and not kept for later.
        Until(() => received.Count == 2);
        Assert.Equal((Echo, 2), (received[1].Command, received[1].Number));
    }

    [Fact]
    public void Refused_connection_is_logged_once_and_leaves_the_list()
    {
        // The port is read while the server lives; disposing it then leaves nobody listening
        // there.
        var port = server.Port;
        server.Dispose();
        var connect = manager.factory!.openConnect("127.0.0.1", port);
        connect.OpenConnet();
        Until(() => log.Texts.Length > 0);
        // No sign was set on this connection, so it is looked up under 0.
        Until(() => manager.factory!.GetConnect(0) == null && log.Texts.Length > 1);
        Assert.Contains("连接失败", log.Lines[0]);
        Assert.Equal("Waining:CheckInstance >>> LocalAddress: 127.0.0.1", log.Lines[1]);
        Assert.False(connect.Active);
    }

    [Fact]
    public void Battle_hook_hears_the_messages_of_its_sign_first()
    {
        var heard = new List<int>();
        Open();
        // Open runs no frames, so the opening message is still waiting and the hook hears it as
        // number 0. The hook cancels itself during number 1 and misses number 2, while the
        // ordinary handler receives all three.
        manager.RegisterFight((number, _) =>
        {
            heard.Add(number);
            if (number == 1) manager.CancellFight();
        }, Sign);
        server.Push(60, 1, [1]);
        server.Push(60, 2, [1]);
        Until(() => received.Count == 3);
        Assert.Equal([0, 1], heard);
    }

    private ErlConnect Open()
    {
        var connect = (ErlConnect)manager.factory!.openConnect("127.0.0.1", server.Port);
        connect.ConnetSign = Sign;
        connect.OpenConnet();
        // A lookup while it connects must not take it off the list.
        manager.factory.GetConnect(Sign);
        // Without frames the opening message stays queued, and tests count on finding it as the
        // first one.
        Until(() => connect.isActive, false);
        return connect;
    }

    private void Until(Func<bool> isSo, bool runsFrames = true)
    {
        var watch = Stopwatch.StartNew();
        // The condition is checked before each frame, so no further frame runs once it holds.
        while (!isSo())
        {
            Assert.True(watch.Elapsed.TotalSeconds < 20, "waited too long");
            Thread.Sleep(1);
            if (runsFrames) manager.Update(0);
        }
    }

    /// <summary>
    /// Payloads are arrays and would compare by reference, so only command and number count. Equal
    /// heads share a number, which keeps the hash in line with equality.
    /// </summary>
    private static readonly IEqualityComparer<(int Command, int Number, byte[]? Payload)> SameHead =
        EqualityComparer<(int Command, int Number, byte[]? Payload)>.Create(
            (a, b) => (a.Command, a.Number) == (b.Command, b.Number), message => message.Number);
}
