using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;

namespace TamselCore;

/// <summary>
/// A TCP connection that receives length-prefixed bodies on socket threads and sends from the main thread. The first
/// body certifies the connection, every later one is for the subclass to read.
/// </summary>
public class Connect
{
    private const int HeadLength = 4;
    private const int SendBufferSize = 1048576;
    private const int PollMicroseconds = 3000;
    private const int RoomPollMilliseconds = 10;
    private const int defaultPingTime = 30;
    private const int TIMEOUT = 180000;

    /// <summary>What scripts keep with the connection; the connection itself does not use it.</summary>
    public int pingIntervalTime = defaultPingTime;
    public long lastPingTime;
    public int PingCmd = 1;

    /// <summary>The number by which scripts tell connections apart.</summary>
    public int ConnetSign;

    /// <summary>The body being received, for <see cref="UnPack"/>.</summary>
    protected ByteBuffer bodyBuffer = new();

    // The line that counts, and the line that a socket thread works on. They differ while an old one runs out.
    private volatile Line? line;
    private volatile Line? receiving;
    private Task receiver = Task.CompletedTask;

    public Connect()
    {
    }

    public Connect(string ip, int port)
    {
        LocalAddress = ip;
        LocalPort = port;
    }

    public string LocalAddress { get; private set; } = "";

    public int LocalPort { get; private set; }

    public int TimeOut { get; set; } = TIMEOUT;

    public PortHandler? portHandler { get; set; }

    public Socket? socket => line?.Socket;

    public bool Active => line is { IsConnected: true, IsClosed: false, Socket.Connected: true };

    public bool IsCertify => line?.IsCertified ?? false;

    /// <summary>Blocks for up to 3 milliseconds. False when something waits to be read or the line is closed.</summary>
    public bool CanSendMessage
    {
        get
        {
            try
            {
                return socket is { } open && !open.Poll(PollMicroseconds, SelectMode.SelectRead);
            }
            catch (Exception exception) when (exception is SocketException or ObjectDisposedException)
            {
                return false;
            }
        }
    }

    /// <summary>Closed, lost or refused. A connection that still connects, or was never opened, has not ended.</summary>
    internal bool HasEnded => IsDispose || line is { IsClosed: true };

    protected bool IsDispose { get; private set; }

    /// <summary>While false, further bodies stay on the line.</summary>
    protected virtual bool HasRoom => true;

    /// <summary>Whether a socket thread works for a line that was closed or replaced meanwhile.</summary>
    protected bool IsReceivingStale => receiving != line || receiving is not { IsClosed: false };

    public bool isSameConnect(string localAddress, int localPort) => LocalAddress == localAddress && LocalPort == localPort;

    public void OpenConnet(int delay = 0) => open(LocalAddress, LocalPort, delay);

    /// <summary>Starts to connect; <see cref="Active"/> tells when it stands. The delay is not used.</summary>
    public void open(string? address, int port, int delay = 0)
    {
        if (string.IsNullOrEmpty(address)) return;
        LocalAddress = address;
        LocalPort = port;
        if (Active)
        {
            throw new InvalidOperationException($"{GetType().Name}, open, connect is active");
        }
        this.line?.Close();
        var line = new Line();
        this.line = line;
        IsDispose = false;
        var previous = receiver;
        receiver = Task.Run(() => Run(line, previous, address, port));
    }

    /// <summary>Never waits: what the network does not take at once goes out beside the game. Without an open line nothing happens.</summary>
    public virtual void Send(byte[]? bytes, int index, int length)
    {
        if (bytes != null && Active && line is { } open) _ = Send(open, bytes.AsMemory(index, length).ToArray());
    }

    /// <summary>Delivers waiting messages on the main thread.</summary>
    public virtual void Receive()
    {
    }

    public virtual void ReceiveAll()
    {
    }

    public virtual void CloseConnect() => Dispose();

    public virtual void Dispose()
    {
        if (this.line is not { } line) return;
        portHandler = null;
        ConnetSign = 0;
        IsDispose = true;
        this.line = null;
        line.Close();
    }

    /// <summary>Takes the first body of a line, on a socket thread. The mark comes last: it publishes what was set up before.</summary>
    protected virtual void Certify(byte[] bytes)
    {
        if (Log.IsInfo()) Log.Info("连接认证成功", "address", LocalAddress, "port", LocalPort);
        receiving!.IsCertified = true;
    }

    /// <summary>Takes every later body, on a socket thread.</summary>
    protected virtual void UnPack()
    {
    }

    private async Task Run(Line line, Task previous, string address, int port)
    {
        await previous.ConfigureAwait(false);
        receiving = line;
        try
        {
            if (await TryConnect(line, address, port).ConfigureAwait(false)) await ReceiveBodies(line).ConfigureAwait(false);
        }
        catch (Exception) when (line.IsClosed)
        {
            // Closed from here while a receive was pending: the failure is only its end.
        }
        catch (Exception exception) when (!line.IsConnected)
        {
            Log.Error(exception.Message, "连接失败", "address", address, "port", port.ToString());
        }
        catch (Exception exception)
        {
            Log.Warning(exception.Message, "接收报文头回调报错", "address", address, "port", port.ToString());
        }
        finally
        {
            line.Close();
        }
    }

    private static async Task<bool> TryConnect(Line line, string address, int port)
    {
        var target = (await Dns.GetHostAddressesAsync(address).ConfigureAwait(false))[0];
        var socket = new Socket(target.AddressFamily, SocketType.Stream, ProtocolType.Tcp) { SendBufferSize = SendBufferSize };
        if (!line.Attach(socket)) return false;
        await socket.ConnectAsync(new IPEndPoint(target, port)).ConfigureAwait(false);
        line.IsConnected = ConnectManager.TestDisconnect <= 1;
        return line.IsConnected;
    }

    /// <summary>The socket keeps the order of what it has not sent yet.</summary>
    private static async Task Send(Line line, ReadOnlyMemory<byte> bytes)
    {
        try
        {
            using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(NetSettings.SecondsToTake));
            await line.Socket!.SendAsync(bytes, SocketFlags.None, patience.Token).ConfigureAwait(false);
        }
        catch (Exception) when (line.IsClosed)
        {
            // Closed from here while something was still to be sent.
        }
        catch (Exception exception) when (exception is SocketException or ObjectDisposedException or OperationCanceledException)
        {
            lock (line)
            {
                // all that waits with it fails at the same moment
                if (line.IsClosed) return;
                Log.Error("TcpConnect.Send: ", exception.ToString());
                line.Close();
            }
        }
    }

    private async Task ReceiveBodies(Line line)
    {
        var head = new byte[HeadLength];
        bodyBuffer = new ByteBuffer();
        while (await Fill(line, head, HeadLength).ConfigureAwait(false))
        {
            while (!HasRoom && !line.IsClosed) await Task.Delay(RoomPollMilliseconds).ConfigureAwait(false);
            var length = BinaryPrimitives.ReadInt32BigEndian(head);
            if (length is <= 0 or > NetSettings.MaxBodyLength)
            {
                throw new InvalidDataException($"body of {length} bytes");
            }
            bodyBuffer.Clear();
            bodyBuffer.Top = length;
            if (!await Fill(line, bodyBuffer.GetArray(), length).ConfigureAwait(false) || line.IsClosed) return;
            if (line.IsCertified) UnPack();
            else Certify(bodyBuffer.ToArray());
        }
    }

    /// <summary>False when the server has closed its side.</summary>
    private static async ValueTask<bool> Fill(Line line, byte[] bytes, int length)
    {
        for (var received = 0; received < length;)
        {
            var count = await line.Socket!.ReceiveAsync(bytes.AsMemory(received, length - received)).ConfigureAwait(false);
            if (count == 0) return false;
            received += count;
        }
        return true;
    }

    /// <summary>One socket from its opening to its end. A connection that is opened again gets a new one.</summary>
    private sealed class Line
    {
        public volatile bool IsConnected;
        public volatile bool IsCertified;
        private volatile bool isClosed;

        public bool IsClosed => isClosed;

        public Socket? Socket { get; private set; }

        public bool Attach(Socket socket)
        {
            lock (this)
            {
                if (isClosed)
                {
                    socket.Dispose();
                    return false;
                }
                Socket = socket;
                return true;
            }
        }

        public void Close()
        {
            lock (this)
            {
                isClosed = true;
                Socket?.Dispose();
            }
        }
    }
}
