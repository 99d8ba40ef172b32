/*
 * Throws 1500 seeded random actions at twelve packages while the server is made to fail, then lets
 * the server behave and checks that the packages arrive, the callbacks come and the queues fall
 * idle. Act picks an action for one proxy and one queue. Load counts what was asked and its
 * callback counts the answers, so answers == loads means that nobody waits. The seed fixes the
 * choices, but not the timing of the downloads.
 */
using Game.Downloads.Packages;
using SampleServer.Files;

namespace Game.Tests.Downloads;

/// <summary>Everybody changes their mind all the time, and the server is a bad one. In the end all is there, and nobody is left waiting.</summary>
public sealed class PackageTurmoilTests : IDisposable
{
    private readonly PackageWorld world = new();
    private int loads, answers;

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void EverythingArrivesInTheEnd(int seed)
    {
        var random = new Random(seed);
        for (var i = 0; i < 12; i++)
        {
            // Packages 0, 3, 6 and 9 are packed with two bundles; the other eight are single, with
            // up to 4999 characters of text.
            if (i % 3 == 0) world.PutPacked($"{i}.bytes", "1", $"{i}a.ab", $"{i}b.ab");
            else world.PutSingle($"{i}.ab", new string('x', random.Next(5000)));
        }
        world.Publish("1");
        world.Start("1");
        var packages = world.Packages.Config!.PackageList!;
        var policy = world.Packages.QueueManager!.Policy;
        DownloadQueue[] queues = [policy.LoadQueue, policy.NormalQueue, policy.SilentQueue];
        // Two proxies for each package, so that one can stop or pause what the other has started.
        PackageDownloadHandlerProxy[] proxies = [.. packages.Concat(packages).Select(package => new PackageDownloadHandlerProxy(package))];
        world.Packages.Speed = 3000;

        for (var i = 0; i < 1500; i++)
        {
            Act(random, proxies[random.Next(proxies.Length)], queues[random.Next(queues.Length)]);
            world.World.RunFrames();
            if (i % 5 == 0) Thread.Sleep(1);
        }

        world.Server.Behave();
        world.Packages.Speed = 0;
        foreach (var path in world.Packages.Config.PackageMap!.Keys) Load(path);
        // Waits for answers, not for success: the callback comes for a failed load too.
        world.World.RunUntil(() => answers == loads);
        // whoever came to a download that had just failed for the last time was told so, and asks again
        foreach (var package in packages.Where(package => !world.Packages.IsDownloaded(package))) Load(package.GetAbPathByIndex(0));
        world.World.RunUntil(() => answers == loads && packages.All(world.Packages.IsDownloaded));
        world.World.RunFrames(2);
        Assert.All(queues, queue => Assert.Equal(DownloadQueue.QueueState.Idle, queue.State));
    }

    private void Act(Random random, PackageDownloadHandlerProxy proxy, DownloadQueue queue)
    {
        // Ten equal shares: three start, two resume, one each stops, pauses, changes the queue or
        // loads. The last two stop everything in one case of 40 and arm a fault in one of five,
        // which makes about 7 full stops and 60 faults in 1500 steps.
        switch (random.Next(10))
        {
            case < 3:
                proxy.Start();
                break;
            case 3:
                proxy.Stop();
                break;
            case 4:
                proxy.Pause();
                break;
            case 5 or 6:
                proxy.Resume();
                break;
            case 7:
                proxy.ExpectQueue = queue;
                break;
            case 8:
                Load(proxy.Package!.GetAbPathByIndex(0));
                if (random.Next(4) == 0) world.Packages.TryCancleLoadAssetBundle(proxy.Package.GetAbPathByIndex(0));
                break;
            default:
                if (random.Next(40) == 0) world.Packages.StopAll();
                if (random.Next(5) == 0) world.Server.Misbehave(AnyFault(random), times: 1);
                break;
        }
    }

    private void Load(string path)
    {
        loads++;
        world.Packages.TryLoadAssetBundle(path, _ => answers++);
    }

    private static Fault AnyFault(Random random) => random.Next(5) switch
    {
        0 => new() { Status = 500 },
        1 => new() { EndsAfter = random.Next(3000) },
        2 => new() { EndsAfter = random.Next(3000), Resets = true },
        3 => new() { Damages = true },
        _ => new() { IgnoresRanges = true },
    };
}
