/*
 * Checks the way from the asset cache through the package manager to a server, for a bundle that
 * only the server has. The constructor builds fair.ab among the game's files, takes it away again
 * and offers it with a list of one entry. Start reads that list, and Visit loads, checks and
 * releases the text. The server's record of requests shows whether a load went over the network or
 * was met from disk.
 */
using Engine.Assets;
using Game.Downloads.Packages;
using SampleServer.Files;

namespace Game.Tests.Downloads;

public sealed class RemoteBundleTests : IDisposable
{
    private readonly GameWorld game = new();
    private readonly FileServer server = new();

    /// <summary>The fair lies on the server, what it needs came with the game.</summary>
    public RemoteBundleTests()
    {
        game.Put("common.ab", GameWorld.Text("common", "wood"));
        var file = game.PutNeeding("fair.ab", ["common.ab"], GameWorld.Text("fair", "wheel"));
        game.Finish();
        var content = File.ReadAllBytes(file);
        File.Delete(file);
        var config = new RemoteResConfig();
        config.AddRemotePackage(new SingleABPackageInfo { Path = "fair.ab", Size = content.Length, Crc = PackageUtils.StreamCrc(new MemoryStream(content)) });
        server.Answer("/abs/fair.ab", _ => content);
        server.Answer("/1/ABConfig.bytes", _ => config.ToBytes());
    }

    private static PackageManager Packages => PackageManager.Instance;

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void AssetsComeFromTheServerOnceAndThenFromDiskAsLongAsTheyAreThere()
    {
        Assert.True(Start());
        for (var visit = 0; visit < 2; visit++) Visit();
        // One request for the list and one for the bundle; the second visit adds none.
        Assert.Equal(2, server.Requests.Length);
        Assert.Empty(game.World.TakeErrors());

        File.Delete(Packages.PathToDiskPath("fair.ab"));
        Visit();
        Assert.Equal(3, server.Requests.Length);
    }

    [Fact]
    public void AServerThatWasAwayAtTheStartIsAskedAgain()
    {
        server.Misbehave(new() { Status = 503 });
        Assert.False(Start());
        Assert.Null(game.Load<TextFile>(done => game.Cache.LoadText("fair", done)).Asset);

        Action? tryAgain = null;
        Packages.OnLoadAssetBundleFailed = (_, _, _, again) => tryAgain = again;
        TextFile? early = null, late = null;
        game.Cache.LoadText("fair", (text, _) => early = text);
        game.World.RunUntil(() => tryAgain is not null);
        server.Behave();
        // Joins while the first load is still held up by its failure. The one retry has to answer
        // both, with a single request each for the list and the bundle.
        game.Cache.LoadText("fair", (text, _) => late = text);
        server.ForgetRequests();
        tryAgain!();
        game.World.RunUntil(() => early is not null && late is not null);
        Assert.Equal("wheel", early!.Text);
        Assert.Equal(["/1/ABConfig.bytes", "/abs/fair.ab"], server.Requests.Select(request => request.Path));
    }

    [Fact]
    public void AServerThatSaysNothingHoldsTheStartForThreeSeconds()
    {
        // A minute is far longer than the wait allowed, so the start can only end by the manager's
        // own time limit.
        server.Misbehave(new() { Delay = TimeSpan.FromMinutes(1) });
        var began = Clock.RealNow;
        Assert.False(Start());
        Assert.Equal(3, Clock.RealNow - began, 0.2);
    }

    private bool Start()
    {
        var isStarted = false;
        // The callback comes whether or not the list arrived, so success is read from
        // IsListMissing.
        PackageManager.Init(new() { Address = server.Url, Version = "1" }, false, () => isStarted = true);
        game.World.RunUntil(() => isStarted);
        return !Packages.IsListMissing;
    }

    private void Visit()
    {
        var (text, use) = game.Load<TextFile>(done => game.Cache.LoadText("fair", done));
        Assert.Equal("wheel", text!.Text);
        use!.Release();
        game.World.RunFrames();
        game.World.RunFrames(2, 11);
        // The variable was never set to null: the comparison is true because the asset itself has
        // been destroyed. With it gone from memory, the next visit has to load it anew.
        Assert.True(text == null);
    }
}
