/*
 * Checks two ways into loading: ResourcesLoadBridge, which serves assets from builtin.ab, and the
 * AssetBundleManager calls that report to one shared callback by name. The constructor writes the
 * built-in bundle; the script test adds a bundle of its own through Put and Finish.
 */
using Engine.Assets;
using Game.Assets.Facades;

namespace Game.Tests.Assets;

public sealed class LoadingFacadeTests : IDisposable
{
    private readonly GameWorld game = new();

    public LoadingFacadeTests() => game.Write(Path.Combine(game.World.Folder, "packaged/builtin.ab"), "builtin.ab",
        GameWorld.Plain("ui/icons/sword", "plain-sprite"), GameWorld.Plain("ui/icons/bow", "plain-sprite"),
        GameWorld.Template("launcher/Loading", """{ "name": "Loading" }"""), GameWorld.Text("notes/a", "a"), GameWorld.Text("notes/b", "b"));

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_sprite_is_named_behind_an_at_sign()
    {
        var found = new List<string?>();
        // Four paths give three answers. An unknown name behind "@" calls nobody back, while an
        // unknown folder answers null.
        foreach (var path in new[] { "ui/icons@bow", "ui/icons@axe", "ui/icons", "ui/nothing" })
            ResourcesLoadBridge.LoadSprite(path, (sprite, _) => found.Add(sprite?.Name));
        Assert.Equal(["bow", "sword", null], found);
    }

    [Fact]
    public void Slow_loads_come_one_after_the_other()
    {
        var answers = new List<string>();
        foreach (var name in new[] { "b", "missing", "a" })
            ResourcesLoadBridge.Load<TextFile>("notes/" + name, (text, given) => answers.Add($"{text?.Text} {given!.Length}"), true);
        Assert.Empty(answers);
        game.World.RunUntil(() => answers.Count == 3);
        // The answers keep the order of the requests, with the failed one in its place. Its null
        // text prints as nothing, and the given arguments are an empty array, not null.
        Assert.Equal(["b 0", " 0", "a 0"], answers);
    }

    [Fact]
    public void An_instance_is_called_like_its_template()
    {
        Node? loading = null;
        // Answered inside the call, and found although the path is written in another case.
        ResourcesLoadBridge.LoadTemplate("Launcher/Loading", (instance, given) => (loading, _) = (instance, given));
        Assert.Equal(("Loading", false), (loading!.Name, loading.IsTemplate));
    }

    [Fact]
    public void Scripts_hear_of_their_loads_by_name()
    {
        game.Put("ui/notice.ab", GameWorld.Text("ui/notice", "hello"));
        game.Finish();
        var heard = new List<(string, string?)>();
        // The callback is static, so it is set back to null below and does not outlive this test.
        // It gets a use to release even when the asset is null.
        AssetBundleManager.ConstLuaCallBack = (name, asset, use) =>
        {
            heard.Add((name, (asset as TextFile)?.Text));
            use!.Release();
        };
        AssetBundleManager.Instance.LoadText("UI/Notice");
        AssetBundleManager.Instance.LoadText("ui/lost");
        AssetBundleManager.Instance.LoadTemplateInstance("ui/lost", null);
        game.World.RunUntil(() => game.Cache.LoadingCount == 0);
        AssetBundleManager.ConstLuaCallBack = null;
        // Three loads, two reports: the failed template instance is not announced. Names arrive as
        // they were asked for. Ordinal sorting puts "UI" before "ui", so the order of arrival does
        // not matter.
        Assert.Equal([("UI/Notice", "hello"), ("ui/lost", null)], heard.OrderBy(pair => pair.Item1, StringComparer.Ordinal));
        Assert.Null(AssetBundleManager.Instance.InstantNodeObj("text", "no node", null));
    }
}
