/*
 * Fetches 200 MB from a small server in the same process, once as a plain copy and once through
 * HttpFileDownloader with the frame loop running. Serve runs on a background thread and answers
 * one connection at a time with a fixed response. Download also keeps the longest frame it has
 * seen, which Stop prints at the end.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Game.Downloads;

namespace Benchmarks.Game;

/// <summary>
/// 200 MB over the loopback to disk: at least half as fast as a plain copy of the response, with less than 4 MB allocated, and no
/// frame longer than two periods.
/// </summary>
[MemoryDiagnoser]
public class DownloadBenchmarks
{
    private const int Megabytes = 200, Megabyte = 1 << 20;

    private readonly string folder = Directory.CreateTempSubdirectory("downloads").FullName;
    /// <summary>
    /// Port 0 lets the system choose a free one.
    /// </summary>
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly HttpClient client = new();
    private string url = "";
    private TimeSpan longestFrame;

    private string File => Path.Combine(folder, "big");

    [GlobalSetup]
    public void Start()
    {
        FrameLoop.Start(new HeadlessWindow(), new() { PersistentFolder = folder, DataFolder = folder, PackagedFolder = folder });
        EngineServices.Start(new());
        // The port is known only once the listener has started, so url is put together after this.
        listener.Start();
        url = $"http://{listener.LocalEndpoint}/big";
        new Thread(Serve) { IsBackground = true }.Start();
    }

    [GlobalCleanup]
    public void Stop()
    {
        Console.WriteLine($"// the longest frame took {longestFrame.TotalMilliseconds:0.0} ms of {1000 / Clock.TargetRate} ms");
        FrameLoop.Stop();
        listener.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Benchmark(Baseline = true)]
    public void PlainCopy()
    {
        using var body = client.GetStreamAsync(url).Result;
        using var file = System.IO.File.Create(File);
        body.CopyTo(file);
    }

    [Benchmark]
    public void Download()
    {
        var download = new HttpFileDownloader(url, new DiskFileSaver(File)) { InterruptRecovery = true };
        download.Start();
        while (!download.IsDone)
        {
            // Only the frame is timed; the sleep is left out.
            var start = Stopwatch.GetTimestamp();
            FrameLoop.RunFrame();
            var frame = Stopwatch.GetElapsedTime(start);
            if (frame > longestFrame) longestFrame = frame;
            Thread.Sleep(5);
        }
        // A failed download would otherwise count as a fast one.
        if (!download.IsSuccessed) throw new IOException(download.ErrorMessage);
    }

    /// <summary>One request after the other, with as little work as can be.</summary>
    private void Serve()
    {
        var piece = new byte[Megabyte];
        // The length must match what the loop below sends: 200 pieces of 1,048,576 bytes, or
        // 209,715,200. The cast to long leaves room for 2,048 megabytes and more.
        var head = Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: {(long)Megabytes * Megabyte}\r\n\r\n");
        try
        {
            while (true)
            {
                using var line = listener.AcceptSocket();
                // The request is read but not looked at, and its bytes go out again at the head of
                // each piece.
                line.Receive(piece);
                line.Send(head);
                for (var i = 0; i < Megabytes; i++) line.Send(piece);
                line.Shutdown(SocketShutdown.Both);
            }
        }
        catch (SocketException)
        {
            // The benchmark is over.
        }
    }
}
