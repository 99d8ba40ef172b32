/*
 * Adds framing and a message queue to the plain connection. On the socket thread the first body
 * goes to Certify, which builds the codec from two seeds, and later ones go to UnPack; both end in
 * Enqueue. The main thread empties the queue into the port handler, and sends by packing a frame
 * for the base class. One lock guards the queue and waitingLength together, and HasRoom uses that
 * sum to pause reading.
 */
namespace TamselCore;

/// <summary>
/// The connection to the game server. Received messages wait in a queue until the main thread delivers them, a few in
/// each frame, to the port handler.
/// </summary>
public class ErlConnect : Connect
{
    private const int defaultWaitBcQueueSize = 20;
    private const int defaultBcSize = 10;
    private const int FirstSerialNumber = -2;
    private const int LastSerialNumber = -32767;

    private static int SERIAL_NUMBER = FirstSerialNumber;

    /// <summary>How <see cref="Send(byte[], int, int)"/> packs: scrambled, with checksum, compressed.</summary>
    public bool mDefCode = true;
    public bool mDefCrc = true;
    public bool mDefCompress = true;

    /// <summary>What a waiting message takes beside its payload.</summary>
    private const int MessageLength = 64;

    private readonly Lock mWaitBcQueueLock = new();
    private readonly Queue<(WaitBcStruct Head, byte[]? Payload)> mWaitBcQueue = new(defaultWaitBcQueueSize);
    private long waitingLength;

    // Until the certify message has brought the seeds, only frames without scrambling go out.
    private FrameCodec codec = new(0, 0);

    public ErlConnect()
    {
    }

    public ErlConnect(string ip, int port) : base(ip, port)
    {
    }

    /// <summary>The next request number: -2 down to -32767, and again.</summary>
    public static int SerialNumber
    {
        get
        {
            // After -32767 is handed out the field holds -32768, so the next read starts again at
            // -2.
            if (SERIAL_NUMBER < LastSerialNumber) SERIAL_NUMBER = FirstSerialNumber;
            return SERIAL_NUMBER--;
        }
    }

    /// <summary>Connected and certified.</summary>
    public bool isActive => Active && IsCertify;

    public bool DefCode { set => mDefCode = value; }

    public bool DefCrc { set => mDefCrc = value; }

    public bool DefCompress { set => mDefCompress = value; }

    public int WaitBcSize { get; set; } = defaultWaitBcQueueSize;

    /// <summary>The most messages delivered in one frame.</summary>
    public int BcSize { get; set; } = defaultBcSize;

    /// <summary>
    /// Overrides the raw send with another meaning: the two numbers are command and request number,
    /// not index and length.
    /// </summary>
    public override void Send(byte[]? bytes, int cmd, int number) =>
        Send(bytes, cmd, number, mDefCode, mDefCrc, mDefCompress);

    public void Send(byte[]? bytes, int cmd, int number, bool isCode, bool isCrc, bool isCompress)
    {
        // Both checks stand before Pack, because packing a scrambled frame steps the send key; a
        // frame packed but not sent would leave the server's key behind.
        if (!Active) return;
        if (isCode && !IsCertify)
        {
            Log.Warning("[ErlConnect]Send before the connection is certified, cmd = ", cmd.ToString());
            return;
        }
        var frame = codec.Pack(bytes, cmd, number, isCode, isCrc, isCompress);
        Trace("sent", cmd, number, bytes);
        // The base class copies the range, so the codec can reuse its buffer for the next frame.
        base.Send(frame.GetArray(), 0, frame.Top);
    }

    public override void Receive()
    {
        base.Receive();
        Deliver(BcSize);
    }

    /// <summary>Delivers everything that waits.</summary>
    public override void ReceiveAll() => Deliver(int.MaxValue);

    public override void CloseConnect() => close();

    public void close()
    {
        // Dispose comes first: it makes the receiving line stale, so Enqueue adds nothing after
        // the queue is cleared.
        Dispose();
        lock (mWaitBcQueueLock)
        {
            mWaitBcQueue.Clear();
            waitingLength = 0;
        }
    }

    protected override bool HasRoom
    {
        get
        {
            lock (mWaitBcQueueLock) return waitingLength < NetSettings.MaxWaitingLength;
        }
    }

    protected override void Certify(byte[] bytes)
    {
        // Must be set before the base class marks the line certified, since scrambled sends start
        // on that mark. The entry queued last tells the handler: command 0, number 0, null
        // payload.
        codec = new FrameCodec(BytesUtils.ReadInt(bytes, 0), BytesUtils.ReadInt(bytes, 4));
        base.Certify(bytes);
        Enqueue(default, null);
    }

    protected override void UnPack()
    {
        var payload = codec.Unpack(bodyBuffer, out var cmd, out var number);
        Enqueue(new WaitBcStruct(cmd, number), payload);
    }

    private void Enqueue(WaitBcStruct head, byte[]? payload)
    {
        lock (mWaitBcQueueLock)
        {
            if (IsReceivingStale) return;
            mWaitBcQueue.Enqueue((head, payload));
            waitingLength += LengthOf(payload);
        }
    }

    private void Deliver(int budget)
    {
        lock (mWaitBcQueueLock)
        {
            // The lock is held while handlers run. A handler may close this connection, as the
            // lock admits its own thread again, and the emptied queue ends the loop. Without a
            // handler, messages are dropped but still use the budget.
            while (budget-- > 0 && mWaitBcQueue.TryDequeue(out var message))
            {
                waitingLength -= LengthOf(message.Payload);
                if (portHandler is { } handler)
                {
                    Trace("received", message.Head.Cmd, message.Head.Number, message.Payload);
                    handler.PBReceive(this, message.Head.Cmd, message.Head.Number, message.Payload);
                }
            }
        }
    }

    /// <summary>
    /// Used for adding and subtracting alike: a payload of 100 bytes counts 164, a null one 64.
    /// </summary>
    private static int LengthOf(byte[]? payload) => MessageLength + (payload?.Length ?? 0);

    private static void Trace(string way, int cmd, int number, byte[]? payload)
    {
        if (Log.IsDebug()) Log.Info($"{way}: number = {number}, cmd = {cmd}, {(payload == null ? "null" : QVUtils.ToHexString(payload))}");
    }
}
