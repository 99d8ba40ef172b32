/*
 * Tests HttpRequest, which reports on the main thread as frames run, and HttpDownload, which
 * blocks its caller. Both talk over real loopback connections to small servers that answer with
 * raw text chosen by path, including cut-off, stalled and missing answers. A request is set up,
 * sent and then driven with RunUntil, because it completes only while frames run. A second server
 * serves as redirect target and as proxy, and its answer "other" shows where a request ended up.
 */
using System.Net;
using System.Net.Sockets;
using Engine.Assets;
using Engine.Web;

namespace Engine.Tests.Web;

public sealed class HttpTests : IDisposable
{
    private const string Ok = "HTTP/1.1 200 OK\r\n", Ten = "0123456789";
    private readonly TestWorld world = new();
    private readonly SmallServer server, otherHost;
    /// <summary>
    /// The raw text of the last request to reach the main server, for checks on the method, headers
    /// and body.
    /// </summary>
    private string lastRequest = "";

    public HttpTests()
    {
        otherHost = new(_ => Ok + "Content-Length: 5\r\n\r\nother");
        server = new(request =>
        {
            lastRequest = request;
            // The second word of the request line is the path. An answer ending in "..." sends
            // what stands before the dots and then goes quiet with the connection open; "/range"
            // without the expected header falls through to the 500.
            return request.Split(' ')[1] switch
            {
                "/empty" => Ok + "Content-Length: 0\r\n\r\n",
                "/ten" => Ok + $"Content-Length: 10\r\nX-Kind: digits\r\n\r\n{Ten}",
                "/unknown-length" => Ok + "Connection: close\r\n\r\n" + Ten,
                "/missing" => "HTTP/1.1 404 Not Found\r\nContent-Length: 4\r\n\r\ngone",
                "/range" when request.Contains("Range: bytes=4-") => "HTTP/1.1 206 Partial Content\r\nContent-Range: bytes 4-9/10\r\nContent-Length: 6\r\n\r\n456789",
                "/range-too-far" => "HTTP/1.1 416 Range Not Satisfiable\r\nContent-Length: 0\r\n\r\n",
                "/early-end" => Ok + "Content-Length: 10\r\n\r\n0123",
                "/stall" => Ok + "Content-Length: 10\r\n\r\n0123...",
                "/silence" => "...",
                "/moved" => $"HTTP/1.1 302 Found\r\nLocation: {otherHost!.Url.Replace("127.0.0.1", "localhost")}/x\r\nContent-Length: 0\r\n\r\n",
                _ => "HTTP/1.1 500 Error\r\nContent-Length: 0\r\n\r\n",
            };
        });
    }

    public void Dispose()
    {
        server.Dispose();
        otherHost.Dispose();
        world.Dispose();
    }

    [Theory]
    [InlineData("/empty", 200, "", null)]
    [InlineData("/ten", 200, Ten, null)]
    [InlineData("/unknown-length", 200, Ten, null)]
    [InlineData("/moved", 200, "other", null)]
    [InlineData("/missing", 404, "gone", "HTTP 404 Not Found")]
    [InlineData("/early-end", 200, "0123", "ended prematurely")]
    [InlineData("/stall", 200, "0123", "Request timeout")]
    [InlineData("/silence", 0, "", "Request timeout")]
    [InlineData("refused", 0, "", "Connection refused")]
    [InlineData("ftp://127.0.0.1/x", 0, "", "'ftp' is no web address")]
    [InlineData("file", 200, "local", null)]
    [InlineData("no file", 404, "", "HTTP 404 Not Found")]
    public void Each_answer_is_reported_once(string path, int status, string text, string? error)
    {
        var file = Path.Combine(world.Folder, "local.txt");
        File.WriteAllText(file, "local");
        // Names without a slash are special cases; a local path is given to the request as it is,
        // and one with an added "x" doesn't exist.
        var url = path switch { "refused" => FreePort(), "file" => file, "no file" => file + "x", ['/', ..] => server.Url + path, _ => path };
        // Only the two paths that never finish get the short limit, so a slow machine doesn't time
        // out the others.
        using var request = new HttpRequest("Get", url) { TimeoutSeconds = path is "/stall" or "/silence" ? 1 : 20 };
        var completed = 0;
        // A call that comes before IsDone is set adds 100, so the expected 1 proves both a single
        // call and the right moment.
        request.Completed += () => completed += request.IsDone ? 1 : 100;
        request.Send();
        // Even an address that can't work is reported later, not inside Send.
        Assert.False(request.IsDone);
        world.RunUntil(() => request.IsDone);
        // Gives a second report the chance to show up.
        world.RunFrames(3);

        Assert.Equal((1, status, text), (completed, request.Status, request.Text));
        if (error is null) Assert.Null(request.Error);
        else Assert.Contains(error, request.Error);
        // The two kinds of failure exclude each other. A cut-off answer with status 200 is a
        // network error, and a 404 is an HTTP error although its text arrived.
        Assert.Equal((error is not null && status < 400, status >= 400), (request.IsNetworkError, request.IsHttpError));
        if (error is null) Assert.Equal(1, request.Progress);
    }

    [Fact]
    public void Sends_headers_forms_and_bodies()
    {
        using var request = new HttpRequest("Post", server.Url + "/ten");
        request.SetForm([new("name", "Ibbet & Osk"), new("id", "7")]);
        request.SetHeader("X-Token", "old");
        // Replaces the first value and doesn't add a second header line.
        request.SetHeader("X-Token", "new");
        request.Send();
        world.RunUntil(() => request.IsDone);
        Assert.StartsWith("POST /ten", lastRequest);
        Assert.Contains("X-Token: new\r\n", lastRequest);
        Assert.Contains("Content-Type: application/x-www-form-urlencoded\r\n", lastRequest);
        // The blank line before the form fixes where the body begins. A space becomes "+" and "&"
        // becomes "%26", so the latter can't split the field.
        Assert.EndsWith("\r\n\r\nname=Ibbet+%26+Osk&id=7", lastRequest);
        // Header names are found whatever their case.
        Assert.Equal("digits", request.GetHeader("x-kind"));

        using var json = new HttpRequest("POST", server.Url + "/ten") { Body = "{}"u8.ToArray() };
        // A body set directly keeps the content type chosen by the caller.
        json.SetHeader("Content-Type", "application/json");
        json.Send();
        world.RunUntil(() => json.IsDone);
        Assert.Contains("Content-Type: application/json\r\n", lastRequest);
    }

    [Theory]
    [InlineData("127.0.0.1", Ten)]
    [InlineData("localhost", Ten)]
    [InlineData("elsewhere.example", "other")]
    public void Only_what_lies_elsewhere_goes_through_the_proxy(string host, string text)
    {
        // The default proxy holds for the whole process, so it has to be put back even when the
        // test fails.
        var usual = HttpClient.DefaultProxy;
        HttpClient.DefaultProxy = new WebProxy(otherHost.Url);
        try
        {
            // The proxy answers "other" to anything it's asked, so the made-up host needs no name
            // lookup and the text tells which way the request went.
            using var request = new HttpRequest("GET", server.Url.Replace("127.0.0.1", host) + "/ten");
            request.Send();
            world.RunUntil(() => request.IsDone);
            Assert.Equal(text, request.Text);
        }
        finally
        {
            HttpClient.DefaultProxy = usual;
        }
    }

    [Fact]
    public void An_aborted_request_keeps_what_has_come()
    {
        var request = new HttpRequest("GET", server.Url + "/stall");
        var completed = 0;
        request.Completed += () => completed++;
        request.Send();
        // Four of the ten promised bytes are in, so progress is 4 / 10 and the text can already be
        // read.
        world.RunUntil(() => request.Received == 4);
        Assert.Equal("0123", request.Text);
        Assert.Equal(0.4f, request.Progress);
        // Dispose and Abort both end the request, yet completion may be reported just once and the
        // text must outlive them.
        request.Dispose();
        request.Abort();
        world.RunUntil(() => request.IsDone);
        world.RunFrames(3);
        Assert.Equal(1, completed);
        Assert.True(request.IsNetworkError);
        Assert.Equal("0123", request.Text);
    }

    [Fact]
    public void An_answer_that_waits_for_the_next_frame_can_still_be_refused()
    {
        var request = new HttpRequest("GET", server.Url + "/ten");
        request.ToBundle();
        request.Send();
        // Waits without running frames: the bytes arrive in the background, while the main thread
        // has had no chance to report them.
        SpinWait.SpinUntil(() => request.Received == 10, 20_000);
        // Gives the background work time to finish after the last byte, so that the abort meets an
        // answer that is only waiting for its frame.
        Thread.Sleep(100);
        request.Abort();
        world.RunUntil(() => request.IsDone);
        Assert.Equal(("Request aborted", true), (request.Error, request.Bundle == null));
    }

    [Theory]
    [InlineData("/ten", Ten)]
    [InlineData("/missing", "old")]
    [InlineData("/early-end", null)]
    public void A_file_is_whole_or_not_there(string path, string? content)
    {
        var file = Path.Combine(world.Folder, "new", "file.txt");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        // The old content tells the outcomes apart: a full answer replaces it, an HTTP error
        // leaves it, and a cut-off answer leaves no file at all.
        File.WriteAllText(file, "old");
        using var request = new HttpRequest("GET", server.Url + path);
        request.ToFile(file);
        request.Send();
        world.RunUntil(() => request.IsDone);
        Assert.Equal(content, File.Exists(file) ? File.ReadAllText(file) : null);
        // No partial or temporary file may stay beside the target.
        Assert.True(Directory.GetFiles(Path.GetDirectoryName(file)!).Length <= 1);
    }

    [Fact]
    public void Bundles_and_chunks_arrive_on_the_main_thread()
    {
        var file = Path.Combine(world.Folder, "town.ab");
        // The block closes the file before the request opens it.
        using (var stream = File.Create(file)) BundleWriter.Write(stream, "town.ab", [new("a", "text", "a.txt", new byte[200_000])]);
        using var request = new HttpRequest("GET", file);
        request.ToBundle();
        request.Send();
        world.RunUntil(() => request.IsDone);
        Assert.Equal(200_000, request.Bundle!.Load<TextFile>("a")!.Bytes.Length);

        var pieces = new MemoryStream();
        var thread = Environment.CurrentManagedThreadId;
        using var inPieces = new HttpRequest("GET", file);
        // Pieces arrive on the thread that runs the frames and before the request counts as done.
        // Joined in order they must equal the file.
        inPieces.ToChunks(piece =>
        {
            Assert.Equal(thread, Environment.CurrentManagedThreadId);
            Assert.False(inPieces.IsDone);
            pieces.Write(piece.Span);
        });
        inPieces.Send();
        world.RunUntil(() => inPieces.IsDone);
        Assert.Equal(File.ReadAllBytes(file), pieces.ToArray());
        Assert.Empty(world.TakeErrors());
    }

    [Theory]
    [InlineData("/ten", 0, 0, 10, Ten, true)]
    [InlineData("/range", 4, 4, 6, "456789", true)]
    [InlineData("/ten", 4, 0, 10, Ten, true)]
    [InlineData("/unknown-length", 0, 0, -1, Ten, true)]
    [InlineData("/early-end", 0, 0, 10, "0123", false)]
    public void Downloads_read_piece_by_piece(string path, long from, long start, long length, string text, bool isComplete)
    {
        using var download = new HttpDownload(server.Url + path, from);
        // Start and Length are known once the constructor returns. A server that ignores the range
        // sends everything, so asking from 4 can give a start of 0, and the caller must go by
        // Start; a length of -1 means that none was announced.
        Assert.Equal((start, length), (download.Start, download.Length));
        var read = "";
        var buffer = new byte[3];
        // The small buffer forces several reads. A read of 0 ends the loop for cut-off answers
        // too, so only IsComplete tells whether the text is whole.
        for (int count; (count = download.Read(buffer)) > 0;) read += System.Text.Encoding.ASCII.GetString(buffer, 0, count);
        Assert.Equal((text, isComplete), (read, download.IsComplete));
    }

    [Theory]
    [InlineData("/range-too-far", 416)]
    [InlineData("/silence", 0)]
    [InlineData("refused", 0)]
    public void Downloads_that_do_not_begin_throw(string path, int status)
    {
        var url = path == "refused" ? FreePort() : server.Url + path;
        // The constructor itself throws. Status is the server's code if it answered, and 0 if no
        // answer came.
        Assert.Equal(status, Assert.Throws<HttpFailure>(() => new HttpDownload(url, 5, timeoutMs: 500)).Status);
    }

    [Fact]
    public void A_stalled_download_throws_and_closing_ends_the_wait()
    {
        var buffer = new byte[10];
        using (var download = new HttpDownload(server.Url + "/stall", readTimeoutMs: 300))
        {
            Assert.Equal(4, download.Read(buffer));
            // The four bytes sent are delivered first; the next read runs into the 300 ms limit
            // and throws instead of returning 0 as at an end.
            Assert.Equal(0, Assert.Throws<HttpFailure>(() => download.Read(buffer)).Status);
        }
        var waiting = new HttpDownload(server.Url + "/stall", readTimeoutMs: 60_000);
        Assert.Equal(4, waiting.Read(buffer));
        var read = Task.Run(() => waiting.Read(buffer));
        // May come before or during the other thread's read, and either way that read must throw
        // long before its 60 seconds are up.
        waiting.Dispose();
        // GetResult rethrows the failure itself, where Wait would wrap it in an
        // AggregateException.
        Assert.Throws<HttpFailure>(() => read.GetAwaiter().GetResult());
    }

    private static string FreePort()
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        // Port 0 lets the system choose a free port. The listener closes on return, so a
        // connection to the address is refused.
        probe.Start();
        return $"http://127.0.0.1:{((IPEndPoint)probe.LocalEndpoint).Port}/";
    }
}
