using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;
using SampleServer.Files;
using SampleServer.Update;
using VantaSpace;

namespace Benchmarks.Game;

/// <summary>
/// A hot update of many small files, half of which are here already: no frame above 50 ms, and the preferences are written at most
/// once a second.
/// </summary>
[InvocationCount(1)]
public class UpdateBenchmarks : VantaSDKListener
{
    private const int Files = 5000, Bytes = 2000;

    private readonly string folder = Directory.CreateTempSubdirectory("update").FullName;
    private readonly FileServer server = new();
    private TimeSpan longestFrame;
    private int result, version = 1;
    private double seconds;
    private int saves;

    private string Preferences => Path.Combine(folder, "preferences.json");

    [GlobalSetup]
    public void Start()
    {
        FrameLoop.Start(new HeadlessWindow(), new() { PersistentFolder = folder, DataFolder = folder, PackagedFolder = folder });
        EngineServices.Start(new());
        VantaSDK.Init(false, "");
        VantaSDK.SetListener(this);
    }

    [IterationSetup]
    public void Publish()
    {
        version++;
        var home = Directory.CreateDirectory(Path.Combine(folder, "versions", version.ToString())).FullName;
        var list = new StringBuilder();
        var content = new byte[Bytes];
        for (var i = 0; i < Files; i++)
        {
            Random.Shared.NextBytes(content);
            var name = $"{version}_{i}.ab";
            File.WriteAllBytes(Path.Combine(home, name), content);
            if (i % 2 == 0) File.WriteAllBytes(VantaSDK.GetHotCacheDir2() + name, content);
            list.Append($"{Convert.ToHexStringLower(MD5.HashData(content))}|{name}|{Bytes}\n");
        }
        File.WriteAllText(Path.Combine(home, "listsetting"), list.ToString());
    }

    [Benchmark]
    public void Update()
    {
        var service = new UpdateService(server, Path.Combine(folder, "versions"));
        var start = Stopwatch.GetTimestamp();
        VantaSDK.GetHotUpdateInfo2(service.Url);
        RunUntil(VantaSDKCode.Get_Hot_Update_Info_Suc);
        VantaSDK.StartHotUpdate2();
        RunUntil(VantaSDKCode.Hot_Update_Suc);
        seconds += Stopwatch.GetElapsedTime(start).TotalSeconds;
    }

    [GlobalCleanup]
    public void Stop()
    {
        Console.WriteLine($"// the longest frame took {longestFrame.TotalMilliseconds:0.0} ms; {saves} saves of the preferences in {seconds:0.0} s");
        FrameLoop.Stop();
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    void VantaSDKListener.OnResult(int code, string data) => result = code == VantaSDKCode.Hot_Update_Ing ? result : code;

    private void RunUntil(int wanted)
    {
        var saved = File.GetLastWriteTimeUtc(Preferences);
        while (result != wanted)
        {
            var start = Stopwatch.GetTimestamp();
            FrameLoop.RunFrame();
            var frame = Stopwatch.GetElapsedTime(start);
            if (frame > longestFrame) longestFrame = frame;
            if (result is VantaSDKCode.Hot_Update_Fail or VantaSDKCode.Get_Hot_Update_Info_Fail or VantaSDKCode.Get_Hot_Update_Download_List_Fail)
                throw new IOException($"The update ends with {result}");
            if (File.GetLastWriteTimeUtc(Preferences) != saved) (saved, saves) = (File.GetLastWriteTimeUtc(Preferences), saves + 1);
            Thread.Sleep(5);
        }
    }
}
