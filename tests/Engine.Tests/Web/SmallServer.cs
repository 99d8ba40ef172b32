/*
 * Serves raw replies over loopback TCP to whatever client a test points at Url. The constructor
 * starts listening and launches the accept loop, which hands each connection to its own Serve task
 * without waiting for it. Serve collects bytes until IsWhole agrees, passes the request text to
 * the answer function and sends back the string it returns. One cancellation source, set off by
 * Dispose, ends the accept loop, pending reads and stalled replies.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Engine.Tests.Web;

/// <summary>Answers each request with the bytes that the test gives, also wrong ones; then closes the line.</summary>
internal sealed class SmallServer : IDisposable
{
    /// <summary>
    /// Port 0 lets the system pick a free port, which Url can report only once Start has run.
    /// </summary>
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly Func<string, string> answer;
    private readonly CancellationTokenSource closing = new();

    public SmallServer(Func<string, string> answer)
    {
        this.answer = answer;
        listener.Start();
        _ = Accept();
    }

    public string Url => $"http://127.0.0.1:{((IPEndPoint)listener.LocalEndpoint).Port}";

    /// <summary>What ends in "..." leaves the line open.</summary>
    public const string Stall = "...";

    public void Dispose()
    {
        closing.Cancel();
        listener.Dispose();
    }

    private async Task Accept()
    {
        while (!closing.IsCancellationRequested)
        {
            try
            {
                _ = Serve(await listener.AcceptTcpClientAsync(closing.Token));
            }
            catch (Exception error) when (error is OperationCanceledException or SocketException or ObjectDisposedException) { }
        }
    }

    private async Task Serve(TcpClient client)
    {
        using var line = client;
        var stream = line.GetStream();
        var request = new StringBuilder();
        var buffer = new byte[4096];
        while (!IsWhole(request.ToString()))
        {
            var count = await stream.ReadAsync(buffer, closing.Token);
            if (count == 0) return;
            // Latin-1 turns one byte into one character, so IsWhole may compare string length with
            // Content-Length, which counts bytes.
            request.Append(Encoding.Latin1.GetString(buffer, 0, count));
        }
        var reply = answer(request.ToString());
        var stalls = reply.EndsWith(Stall);
        await stream.WriteAsync(Encoding.Latin1.GetBytes(stalls ? reply[..^Stall.Length] : reply), closing.Token);
        // The empty continuation swallows the cancellation, so Dispose releases a stalled line
        // into the normal shutdown below.
        if (stalls) await Task.Delay(Timeout.Infinite, closing.Token).ContinueWith(_ => { });
        line.Client.Shutdown(SocketShutdown.Send);
    }

    private static bool IsWhole(string request)
    {
        var end = request.IndexOf("\r\n\r\n", StringComparison.Ordinal);
        if (end < 0) return false;
        var length = request.Split("\r\n").FirstOrDefault(l => l.StartsWith("Content-Length:", StringComparison.OrdinalIgnoreCase));
        // With the blank line at index 100 and a length of 5, the request is whole from 109
        // characters on.
        return length is null || request.Length >= end + 4 + int.Parse(length.Split(':')[1]);
    }
}
