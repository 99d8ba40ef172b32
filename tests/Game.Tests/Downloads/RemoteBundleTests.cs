using Engine.Assets;
using Game.Downloads.Packages;
using SampleServer.Files;

namespace Game.Tests.Downloads;

public sealed class RemoteBundleTests
{
    [Fact]
    public void AssetsComeFromTheServerOnceAndThenFromDisk()
    {
        using var game = new GameWorld();
        using var server = new FileServer();
        game.Put("common.ab", GameWorld.Text("common", "wood"));
        var file = game.PutNeeding("fair.ab", ["common.ab"], GameWorld.Text("fair", "wheel"));
        game.Finish();
        var content = File.ReadAllBytes(file);
        File.Delete(file);
        server.Answer("/fair.ab", _ => content);
        var config = new RemoteResConfig();
        config.AddRemotePackage(new SingleABPackageInfo { Path = "fair.ab", Size = content.Length, Crc = PackageUtils.StreamCrc(new MemoryStream(content)) });
        PackageManager.Instance.RemoteURLRoot = server.Url;
        PackageManager.Instance.InitFromConfig(config);

        for (var visit = 0; visit < 2; visit++)
        {
            var (text, use) = game.Load<TextFile>(done => game.Cache.LoadText("fair", done));
            Assert.Equal("wheel", text!.Text);
            use!.Release();
            game.World.RunFrames();
            game.World.RunFrames(2, 11);
            Assert.True(text == null);
        }
        Assert.Single(server.Requests);
        Assert.Empty(game.World.TakeErrors());
    }
}
