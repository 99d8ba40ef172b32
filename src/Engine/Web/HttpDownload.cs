using System.Net;
using System.Net.Http.Headers;

namespace Engine.Web;

/// <summary>A body that is read piece by piece. All calls wait: for worker threads only.</summary>
public sealed class HttpDownload : IDisposable
{
    private readonly CancellationTokenSource closing = new();
    private readonly HttpResponseMessage response;
    private readonly Stream body;
    private readonly int readTimeoutMs;
    private readonly byte[] buffer = new byte[64 << 10];
    private long received;
    private bool hasEnded;

    /// <summary>Returns when the headers are in. Throws <see cref="HttpFailure"/> for every status from 400 on.</summary>
    public HttpDownload(string url, long from = 0, long? to = null, int timeoutMs = 15000, int readTimeoutMs = 5000, bool keepAlive = true)
    {
        this.readTimeoutMs = readTimeoutMs;
        using var request = new HttpRequestMessage(HttpMethod.Get, url);
        if (from >= 1 || to is not null) request.Headers.Range = new RangeHeaderValue(from, to);
        request.Headers.ConnectionClose = !keepAlive;
        response = Wait(timeoutMs, token => WebClient.Shared.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, token));
        if ((int)response.StatusCode >= 400)
        {
            var failure = new HttpFailure((int)response.StatusCode, $"HTTP {(int)response.StatusCode} {response.ReasonPhrase}");
            response.Dispose();
            throw failure;
        }
        if (response.StatusCode == HttpStatusCode.PartialContent) Start = response.Content.Headers.ContentRange?.From ?? from;
        Length = response.Content.Headers.ContentLength ?? -1;
        body = response.Content.ReadAsStream();
    }

    /// <summary>Where the body begins: 0 when the server ignored the range.</summary>
    public long Start { get; }

    /// <summary>Of this body; -1 unknown.</summary>
    public long Length { get; }

    /// <summary>All announced bytes have come.</summary>
    public bool IsComplete => Length >= 0 ? received == Length : hasEnded;

    /// <summary>0 at the end, also of a body that ends early. Throws <see cref="HttpFailure"/> when the server stalls or the line is reset.</summary>
    public int Read(Span<byte> into)
    {
        if (into.IsEmpty) return 0;
        var wanted = Math.Min(into.Length, buffer.Length);
        int count;
        try
        {
            count = Wait(readTimeoutMs, token => body.ReadAsync(buffer, 0, wanted, token));
        }
        catch (HttpFailure failure) when (failure.InnerReason == HttpRequestError.ResponseEnded)
        {
            return 0;
        }
        buffer.AsSpan(0, count).CopyTo(into);
        received += count;
        hasEnded = count == 0;
        return count;
    }

    /// <summary>Any thread; ends a waiting <see cref="Read"/>.</summary>
    public void Dispose()
    {
        closing.Cancel();
        response.Dispose();
    }

    private T Wait<T>(int timeoutMs, Func<CancellationToken, Task<T>> call)
    {
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(closing.Token);
        patience.CancelAfter(timeoutMs);
        try
        {
            return call(patience.Token).GetAwaiter().GetResult();
        }
        catch (OperationCanceledException)
        {
            throw new HttpFailure(0, closing.IsCancellationRequested ? "the download was closed" : $"no answer within {timeoutMs} ms");
        }
        catch (Exception error) when (error is HttpRequestException or IOException or ObjectDisposedException)
        {
            throw new HttpFailure(0, WebClient.Reason(error)) { InnerReason = (error as HttpIOException)?.HttpRequestError };
        }
    }
}
