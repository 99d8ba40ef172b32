using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace SampleServer.Game;

/// <summary>
/// A small game server on the loopback: certifies each line, and answers by its registry of commands. Tests start it in
/// their own process and can make it misbehave.
/// </summary>
public sealed class GameServer : IDisposable
{
    private readonly TcpListener listener;
    private readonly Action<string> report;
    private readonly ConcurrentDictionary<GameLine, byte> lines = new();

    /// <summary>Port 0 takes a free one.</summary>
    public GameServer(int port = 0, Action<string>? report = null)
    {
        this.report = report ?? (_ => { });
        listener = new TcpListener(IPAddress.Loopback, port);
        listener.Start();
        _ = Accept();
    }

    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    /// <summary>The answers by command number. Whoever adds one answers the payload's bytes with bytes, or null for silence.</summary>
    public ConcurrentDictionary<int, Func<byte[], byte[]?>> Commands { get; } = new();

    /// <summary>New lines get no certify message until <see cref="Certify"/>.</summary>
    public bool HoldsCertify { get; set; }

    public bool SendsByteByByte { get; set; }

    /// <summary>What clients send stays on the line.</summary>
    public bool NeverReads { get; set; }

    public void Certify() => Each(line => line.Certify());

    /// <summary>Sends a message that nobody asked for.</summary>
    public void Push(int command, int number, byte[] payload) => Each(line => line.Send(command, number, payload));

    public void SendRaw(byte[] bytes) => Each(line => line.SendRaw(bytes));

    public void DropLines()
    {
        Each(line => line.Dispose());
        lines.Clear();
    }

    public void Dispose()
    {
        listener.Dispose();
        DropLines();
    }

    private void Each(Action<GameLine> action)
    {
        foreach (var line in lines.Keys) action(line);
    }

    private async Task Accept()
    {
        try
        {
            while (true) _ = Serve(new GameLine(await listener.AcceptSocketAsync(), this, report));
        }
        catch (Exception exception) when (exception is SocketException or ObjectDisposedException)
        {
            report("closed");
        }
    }

    private async Task Serve(GameLine line)
    {
        lines.TryAdd(line, 0);
        try
        {
            if (!HoldsCertify) line.Certify();
            await (NeverReads ? Task.Delay(Timeout.Infinite) : line.Receive());
        }
        catch (Exception exception)
        {
            report($"line lost: {exception.Message}");
        }
        lines.TryRemove(line, out _);
        line.Dispose();
    }
}
