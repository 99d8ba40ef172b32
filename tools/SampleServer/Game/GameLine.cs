/*
 * Speaks the framed protocol with one connected client. Certify draws two random numbers, builds
 * the codec from them and sends them to the client. Receive reads frames until the stream ends and
 * hands each to Answer, which runs the server's handler and replies through Send. Send and Answer
 * both need the codec, so Certify has to come first.
 */
using System.Net.Sockets;
using TamselCore;

namespace SampleServer.Game;

/// <summary>One client's line. It uses the client's own frames, with the two directions swapped.</summary>
internal sealed class GameLine(Socket socket, GameServer server, Action<string> report) : IDisposable
{
    private readonly NetworkStream stream = new(socket, true);
    private readonly Lock sending = new();
    private FrameCodec? codec;

    public void Certify()
    {
        var (fromClient, toClient) = (Random.Shared.Next(), Random.Shared.Next());
        var message = new ByteBuffer();
        message.WriteInt(8);
        message.WriteInt(fromClient);
        message.WriteInt(toClient);
        // Set before the bytes go out, because the client may reply at once while Receive is
        // already running.
        codec = new FrameCodec(toClient, fromClient);
        SendRaw(message.ToArray());
        report("certify");
    }

    public void Send(int command, int number, byte[] payload)
    {
        lock (sending)
        {
            // Packing under the lock keeps frames on the stream in packing order; SendRaw enters
            // the same lock again, which the holding thread may do.
            SendRaw(codec!.Pack(payload, command, number, true, true, true).ToArray());
        }
    }

    public void SendRaw(byte[] bytes)
    {
        socket.NoDelay = server.SendsByteByByte;
        var step = server.SendsByteByByte ? 1 : bytes.Length;
        lock (sending)
        {
            for (var i = 0; i < bytes.Length; i += step) stream.Write(bytes, i, step);
        }
    }

    public async Task Receive()
    {
        var head = new byte[4];
        // A close before or within the four head bytes ends the loop quietly; one within the body
        // makes ReadExactlyAsync throw.
        while (await stream.ReadAtLeastAsync(head, head.Length, false) == head.Length)
        {
            var length = BytesUtils.ReadInt(head, 0);
            if (length is <= 0 or > NetSettings.MaxBodyLength)
            {
                throw new IOException($"frame of {length} bytes");
            }
            var body = new byte[length];
            await stream.ReadExactlyAsync(body);
            Answer(new ByteBuffer(body));
        }
    }

    public void Dispose() => stream.Dispose();

    private void Answer(ByteBuffer body)
    {
        var payload = (codec ?? throw new IOException("frame before the certify message")).Unpack(body, out var command, out var number);
        // An unknown command and a handler's null both mean silence, while an empty array still
        // goes out as a frame.
        var answer = server.Commands.TryGetValue(command, out var handler) ? handler(payload) : null;
        report($"command {command}, number {number}, {payload.Length} bytes: {(answer == null ? "no answer" : $"{answer.Length} bytes")}");
        if (answer != null) Send(command, number, answer);
    }
}
