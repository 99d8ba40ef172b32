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
    private readonly TcpListener _listener;
    private readonly Action<string> _report;
    private readonly ConcurrentDictionary<GameLine, byte> _lines = new();

    /// <summary>Port 0 takes a free one.</summary>
    public GameServer(int port = 0, Action<string>? report = null)
    {
        _report = report ?? (_ => { });
        _listener = new TcpListener(IPAddress.Loopback, port);
        _listener.Start();
        _ = Accept();
    }

    public int Port => ((IPEndPoint)_listener.LocalEndpoint).Port;

    /// <summary>The answers by command number. Whoever adds one answers the payload's bytes with bytes, or null for silence.</summary>
    public ConcurrentDictionary<int, Func<byte[], byte[]?>> Commands { get; } = new();

    /// <summary>New lines get no certify message until <see cref="Certify"/>.</summary>
    public bool HoldsCertify { get; set; }

    public bool SendsByteByByte { get; set; }

    public void Certify() => Each(line => line.Certify());

    /// <summary>Sends a message that nobody asked for.</summary>
    public void Push(int command, int number, byte[] payload) => Each(line => line.Send(command, number, payload));

    public void SendRaw(byte[] bytes) => Each(line => line.SendRaw(bytes));

    public void DropLines()
    {
        Each(line => line.Dispose());
        _lines.Clear();
    }

    public void Dispose()
    {
        _listener.Dispose();
        DropLines();
    }

    private void Each(Action<GameLine> action)
    {
        foreach (var line in _lines.Keys)
        {
            action(line);
        }
    }

    private async Task Accept()
    {
        try
        {
            while (true)
            {
                _ = Serve(new GameLine(await _listener.AcceptSocketAsync(), this, _report));
            }
        }
        catch (Exception exception) when (exception is SocketException or ObjectDisposedException)
        {
            _report("closed");
        }
    }

    private async Task Serve(GameLine line)
    {
        _lines.TryAdd(line, 0);
        try
        {
            if (!HoldsCertify)
            {
                line.Certify();
            }
            await line.Receive();
        }
        catch (Exception exception)
        {
            _report($"line lost: {exception.Message}");
        }
        _lines.TryRemove(line, out _);
        line.Dispose();
    }
}
