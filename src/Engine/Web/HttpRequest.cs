using Engine.Assets;

namespace Engine.Web;

/// <summary>
/// A web request that runs beside the game. Its answer arrives in phase Input. A local path or a file address is read with GET
/// like any other.
/// </summary>
public sealed class HttpRequest(string method, string url) : IWaitable, IDisposable
{
    private const string Aborted = "Request aborted";

    private static int world;

    private readonly Dictionary<string, string> headers = new(StringComparer.OrdinalIgnoreCase);
    private readonly HttpMethod method = new(method.ToUpperInvariant());
    private IBodySink sink = new MemorySink();
    private CancellationTokenSource? running;
    private Answer answer = new();

    /// <summary>Exactly once for each <see cref="Send"/>, also after <see cref="Abort"/> and <see cref="Dispose"/>.</summary>
    public event Action? Completed;

    public byte[]? Body { get; set; }

    /// <summary>For the whole request; 0: none.</summary>
    public int TimeoutSeconds { get; set; }

    /// <summary>A longer answer ends in an error.</summary>
    public long MostBytes { get; set; } = long.MaxValue;

    public bool IsDone { get; private set; }

    /// <summary>0: no answer.</summary>
    public int Status => answer.Status;
    public bool IsNetworkError { get; private set; }
    public bool IsHttpError => Status >= 400;

    /// <summary>"HTTP 404 Not Found", or the reason of the network error.</summary>
    public string? Error { get; private set; }
    public long Received => answer.Received;

    /// <summary>0 while the length is unknown, 1 at the end.</summary>
    public float Progress => IsDone && Error is null ? 1 : answer.Length > 0 ? (float)answer.Received / answer.Length : 0;

    /// <summary>What has come so far, also while more is coming.</summary>
    public byte[] Data => (sink as MemorySink)?.ToArray() ?? [];
    public string Text => new TextFile(Data).Text;
    public Bundle? Bundle { get; private set; }

    /// <summary>Replaces the default; the last one holds.</summary>
    public void SetHeader(string name, string value) => headers[name] = value;

    public string? GetHeader(string name) => answer.Headers.GetValueOrDefault(name);

    public void SetForm(IEnumerable<KeyValuePair<string, string>> fields)
    {
        using var form = new FormUrlEncodedContent(fields);
        Body = form.ReadAsByteArrayAsync().Result;
        headers.TryAdd("Content-Type", "application/x-www-form-urlencoded");
    }

    /// <summary>Makes the folder and replaces the file. A body that does not come whole leaves none.</summary>
    public void ToFile(string path) => sink = new FileSink(path);

    public void ToBundle() => sink = new FileSink(BundleCache.NewFile(), isBundle: true);

    /// <summary>On the main thread, in order, before <see cref="Completed"/>.</summary>
    public void ToChunks(Action<ReadOnlyMemory<byte>> call) => sink = new ChunkSink(call);

    public void Send()
    {
        if (running is not null) throw new InvalidOperationException($"{url} is being asked already");
        (answer, IsDone, IsNetworkError, Error, Bundle) = (new(), false, false, null, null);
        running = new();
        if (TimeoutSeconds > 0) running.CancelAfter(TimeSpan.FromSeconds(TimeoutSeconds));
        var (current, start, token) = (answer, world, running.Token);
        Task.Run(async () =>
        {
            var error = await Run(current, token);
            FrameLoop.Post(() =>
            {
                if (start == world) Finish(error);
            });
        });
    }

    public void Abort()
    {
        if (running is null) return;
        answer.IsAborted = true;
        running.Cancel();
    }

    public void Dispose() => Abort();

    /// <summary>Requests of an earlier world no longer report.</summary>
    internal static void Reset() => world++;

    private void Finish(string? error)
    {
        running?.Dispose();
        running = null;
        if (answer.IsAborted && error is null)
        {
            error = Aborted;
            if (sink is FileSink { IsBundle: true } unwanted) unwanted.End(isWhole: false);
        }
        IsNetworkError = error is not null;
        Error = error ?? (IsHttpError ? $"HTTP {Status} {answer.Reason}" : null);
        if (Error is null && sink is FileSink { IsBundle: true } file) Bundle = BundleCache.OpenOnce(file.Path);
        IsDone = true;
        Completed?.Invoke();
    }

    /// <summary>Gives the reason when the answer has not come or not come whole.</summary>
    private async Task<string?> Run(Answer current, CancellationToken token)
    {
        var isWhole = false;
        try
        {
            var address = Uri.TryCreate(url, UriKind.Absolute, out var uri) ? uri : new Uri(Path.GetFullPath(url));
            if (address.IsFile) await ReadFile(current, address.LocalPath, token);
            else if (address.Scheme is "http" or "https") await Ask(current, address, token);
            else return $"'{address.Scheme}' is no web address";
            if (current.Status < 400)
            {
                sink.End(isWhole: true);
                isWhole = true;
            }
            return null;
        }
        catch (OperationCanceledException)
        {
            return current.IsAborted ? Aborted : "Request timeout";
        }
        catch (Exception error)
        {
            return WebClient.Reason(error);
        }
        finally
        {
            if (!isWhole) sink.End(isWhole: false);
        }
    }

    private async Task ReadFile(Answer current, string path, CancellationToken token)
    {
        if (!File.Exists(path))
        {
            (current.Reason, current.Status) = ("Not Found", 404);
            return;
        }
        await using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        (current.Length, current.Status) = (file.Length, 200);
        await Take(current, file, token);
    }

    private async Task Ask(Answer current, Uri address, CancellationToken token)
    {
        using var request = new HttpRequestMessage(method, address);
        if (Body is not null || headers.ContainsKey("Content-Type") || method == HttpMethod.Post || method == HttpMethod.Put) request.Content = new ByteArrayContent(Body ?? []);
        foreach (var (name, value) in headers)
            if (!request.Headers.TryAddWithoutValidation(name, value)) request.Content?.Headers.TryAddWithoutValidation(name, value);

        using var response = await WebClient.Shared.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, token);
        foreach (var (name, values) in response.Headers.Concat(response.Content.Headers)) current.Headers[name] = string.Join(", ", values);
        current.Length = response.Content.Headers.ContentLength ?? 0;
        current.Reason = response.ReasonPhrase;
        current.Status = (int)response.StatusCode;
        await using var body = await response.Content.ReadAsStreamAsync(token);
        await Take(current, body, token);
    }

    private async Task Take(Answer current, Stream body, CancellationToken token)
    {
        if (current.Status >= 400 && sink is not MemorySink) return;
        if (current.Length > MostBytes) throw TooLong();
        sink.Begin(current.Length);
        var piece = new byte[64 << 10];
        int count;
        while ((count = await body.ReadAsync(piece, token)) > 0)
        {
            if (current.Received + count > MostBytes) throw TooLong();
            sink.Write(piece.AsSpan(0, count));
            current.Received += count;
        }

        InvalidDataException TooLong() => new($"the answer is longer than {MostBytes} bytes");
    }

    /// <summary>Written by the thread that reads, looked at by the game.</summary>
    private sealed class Answer
    {
        public volatile int Status;
        public volatile bool IsAborted;
        public string? Reason;
        public long Length, Received;
        public readonly System.Collections.Concurrent.ConcurrentDictionary<string, string> Headers = new(StringComparer.OrdinalIgnoreCase);
    }
}
