using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Engine.Host;

namespace SampleServer.Files;

/// <summary>
/// Files over http on the loopback, with ranges. Update and package service share it. Tests start it in their own process, read
/// what was asked for, and can make it misbehave.
/// </summary>
public sealed class FileServer : IDisposable
{
    private const int MostHeaderLines = 100;

    private readonly TcpListener listener;
    private readonly ConcurrentDictionary<TcpClient, byte> lines = new();
    private readonly ConcurrentQueue<FileRequest> requests = new();
    private readonly ConcurrentStack<(string Path, Func<string, byte[]?> Find)> shelves = new();
    private readonly Lock faultGate = new();
    private readonly List<(string Path, Fault Fault, int Left)> faults = [];

    /// <summary>Port 0 takes a free one.</summary>
    public FileServer(int port = 0)
    {
        listener = new(IPAddress.Loopback, port);
        listener.Start();
        _ = Accept();
    }

    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;
    public string Url => $"http://127.0.0.1:{Port}";

    public FileRequest[] Requests => [.. requests];

    /// <summary>
    /// Gives what lies below the path, which ends in a slash, or at it; the function gets the rest of the asked path, and null
    /// means "not here". What was added last is asked first.
    /// </summary>
    public void Answer(string path, Func<string, byte[]?> find) => shelves.Push((path, find));

    public void Share(string path, string folder) => Answer(path, name => Read(folder, name));

    /// <summary>Null for what is no file below the folder.</summary>
    public static byte[]? Read(string folder, string name) => SafePath.TryCombine(folder, name, out var file) && File.Exists(file) ? File.ReadAllBytes(file) : null;

    public void ForgetRequests() => requests.Clear();

    /// <summary>For the next requests of this path, or of all.</summary>
    public void Misbehave(Fault fault, string path = "", int times = int.MaxValue)
    {
        lock (faultGate) faults.Add((path, fault, times));
    }

    public void Behave()
    {
        lock (faultGate) faults.Clear();
    }

    public void Dispose()
    {
        listener.Dispose();
        foreach (var line in lines.Keys) line.Dispose();
    }

    private async Task Accept()
    {
        try
        {
            while (true) _ = Serve(await listener.AcceptTcpClientAsync());
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            // The server has been closed.
        }
    }

    private async Task Serve(TcpClient line)
    {
        lines.TryAdd(line, 0);
        line.NoDelay = true;
        try
        {
            var stream = line.GetStream();
            using var reader = new StreamReader(stream, Encoding.Latin1);
            while (await ReadRequest(reader) is { } request)
            {
                requests.Enqueue(request);
                if (!await Reply(line, stream, request, TakeFault(request.Path))) break;
            }
        }
        catch (Exception e) when (e is IOException or SocketException or ObjectDisposedException or FormatException)
        {
            // The client has gone.
        }
        lines.TryRemove(line, out _);
        line.Dispose();
    }

    private static async Task<FileRequest?> ReadRequest(StreamReader reader)
    {
        if ((await reader.ReadLineAsync())?.Split(' ') is not [var method, var target, _]) return null;
        var range = "";
        int length = 0, left = MostHeaderLines;
        while (await reader.ReadLineAsync() is { Length: > 0 } header && left-- > 0)
        {
            var colon = header.IndexOf(':');
            if (colon < 0) continue;
            var value = header[(colon + 1)..].Trim();
            if (header[..colon].Equals("Range", StringComparison.OrdinalIgnoreCase)) range = value;
            if (header[..colon].Equals("Content-Length", StringComparison.OrdinalIgnoreCase)) length = int.Parse(value);
        }
        for (var i = 0; i < length; i++) reader.Read();
        return new(method, Uri.UnescapeDataString(target.Split('?')[0]), range);
    }

    /// <summary>False when the line is no longer good.</summary>
    private async Task<bool> Reply(TcpClient line, Stream stream, FileRequest request, Fault fault)
    {
        if (fault.Delay > TimeSpan.Zero) await Task.Delay(fault.Delay);
        if (fault is { Resets: true, EndsAfter: null })
        {
            Reset(line);
            return false;
        }
        if (fault.Status != 0 || Find(request.Path) is not { } content)
        {
            await Send(stream, fault.Status != 0 ? fault.Status : 404, 0, "");
            return true;
        }
        if (fault.IsEndless)
        {
            await stream.WriteAsync("HTTP/1.1 200 OK\r\nConnection: close\r\n\r\n"u8.ToArray());
            while (true) await stream.WriteAsync(content);
        }
        var (status, from, to) = fault.IgnoresRanges ? (200, 0, content.Length) : Cut(request.Range, content.Length);
        var about = status switch
        {
            206 => $"Content-Range: bytes {from}-{to - 1}/{content.Length}\r\n",
            416 => $"Content-Range: bytes */{content.Length}\r\n",
            _ => "",
        };
        await Send(stream, status, to - from, about);
        if (request.Method == "HEAD") return true;

        var body = content[from..to];
        if (fault.Damages && body.Length > 0) body[0] ^= 0xFF;
        for (var i = 0; fault.Drip > TimeSpan.Zero && i < body.Length; i++)
        {
            await Task.Delay(fault.Drip);
            await stream.WriteAsync(body.AsMemory(i, 1));
        }
        if (fault.Drip > TimeSpan.Zero) return true;
        if (!(fault.EndsAfter < body.Length))
        {
            await stream.WriteAsync(body);
            return true;
        }
        await stream.WriteAsync(body.AsMemory(0, fault.EndsAfter.Value));
        if (fault.Resets) Reset(line);
        return false;
    }

    /// <summary>Closes without a proper end.</summary>
    private static void Reset(TcpClient line)
    {
        line.LingerState = new(true, 0);
        line.Client.Close(0);
    }

    private static async Task Send(Stream stream, int status, int length, string about) => await stream.WriteAsync(Encoding.Latin1.GetBytes(
        $"HTTP/1.1 {status} {(HttpStatusCode)status}\r\nAccept-Ranges: bytes\r\n{about}Content-Length: {length}\r\n\r\n"));

    private byte[]? Find(string path)
    {
        foreach (var (prefix, find) in shelves)
        {
            if (path.StartsWith(prefix, StringComparison.Ordinal) && find(path[prefix.Length..]) is { } content) return content;
        }
        return null;
    }

    /// <summary>"bytes=40-100" of 80 bytes gives 40..80; the end may lie behind that of the file.</summary>
    private static (int Status, int From, int To) Cut(string range, int length)
    {
        if (!range.StartsWith("bytes=", StringComparison.Ordinal) || range["bytes=".Length..].Split('-') is not [var first, var last]) return (200, 0, length);
        if (!int.TryParse(first, out var from)) return (200, 0, length);
        if (from >= length) return (416, 0, 0);
        return (206, from, int.TryParse(last, out var end) ? Math.Min(end + 1, length) : length);
    }

    private Fault TakeFault(string path)
    {
        lock (faultGate)
        {
            var index = faults.FindIndex(f => f.Path == "" || f.Path == path);
            if (index < 0) return new();
            var (name, fault, left) = faults[index];
            if (left == 1) faults.RemoveAt(index);
            else faults[index] = (name, fault, left - 1);
            return fault;
        }
    }
}
