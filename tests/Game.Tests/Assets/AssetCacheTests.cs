/*
 * Checks how the asset cache reads, shares, counts and drops what it loads. The tests lay small
 * bundles into a GameWorld with Put or PutNeeding, call Finish, and then ask the cache for assets,
 * whose answers come through callbacks while frames run. A user holds a ResRef, and its Release
 * lowers the count that Counts reads from ResMap. Waiting is played by single frames of a chosen
 * length in seconds. Errors gather in the world until TakeErrors hands them over and empties the
 * list, so a test can tell expected errors from later ones.
 */
using Engine.Assets;
using Game.Assets.Facades;
using ResourceLoad;

namespace Game.Tests.Assets;

/// <summary>Whether a file is read again shows when it has been deleted in the meantime.</summary>
public sealed class AssetCacheTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so bundles, counts and errors
    /// start afresh every time.
    /// </summary>
    private readonly GameWorld game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Several_loads_of_a_key_read_once()
    {
        var file = game.Put("ui/notice.ab", GameWorld.Text("ui/notice", "hello"));
        game.Finish();
        var answers = new List<TextFile?>();
        game.Cache.LoadText("UI/Notice", (text, _) => answers.Add(text));
        game.Cache.LoadText("ui/notice", (text, _) => answers.Add(text));
        // Nothing may be answered inside the call while the bundle is still unread. Both requests
        // are then waiting for the same key, although they are spelled differently.
        Assert.Empty(answers);
        game.World.RunUntil(() => answers.Count == 2);
        // With the file gone, the third load can be answered from memory alone, and the count of 3
        // without another frame shows that this happens inside the call.
        File.Delete(file);

        game.Cache.LoadText("ui/notice", (text, _) => answers.Add(text));
        Assert.Equal(3, answers.Count);
        Assert.All(answers, text => Assert.Same(answers[0], text));
        Assert.Equal("hello", answers[0]!.Text);
        Assert.Equal(0, game.Cache.LoadingCount);
        Assert.Empty(game.World.TakeErrors());
    }

    [Fact]
    public void What_nobody_uses_stays_ten_seconds_and_goes_with_what_it_needs()
    {
        game.Put("common.ab", GameWorld.Text("common", "wood"));
        game.PutNeeding("ui.ab", ["common.ab"], GameWorld.Text("ui", "board"));
        game.Finish();
        var (board, use) = game.Load<TextFile>(done => game.Cache.LoadText("ui", done));
        use!.Release();
        game.World.RunFrames();
        // One frame of 9.9 seconds stays just under the limit of ten, so the next load still finds
        // the old asset and raises its count from 0 to 1 again.
        game.World.RunFrames(1, 9.9);

        (_, use) = game.Load<TextFile>(done => game.Cache.LoadText("ui", done));
        Assert.Equal([1, 1, 1], Counts("ui/ui(eText)", "ui.ab", "common.ab"));
        // Thirty seconds do no harm while the use is held: the waiting time counts for unused
        // assets.
        game.World.RunFrames(1, 30);
        Assert.True(board != null);

        use!.Release();
        game.World.RunFrames();
        game.World.RunFrames(1, 9.9);
        Assert.True(board != null);
        // 9.9 + 0.2 = 10.1 seconds since the release, just over the limit. The variable is not
        // assigned again, so it equals null because the asset was destroyed; a plain reference
        // check would not notice that.
        game.World.RunFrames(1, 0.2);
        Assert.True(board == null);
        Assert.Empty(game.Cache.ResMap);
    }

    [Fact]
    public void What_nobody_uses_makes_room_in_its_bundle()
    {
        // Registers a kind whose entries hold no data but claim a size of 100 << 20 = 104,857,600,
        // so that a few of them fill a bundle's allowance without using that memory.
        AssetKinds.Add("large", typeof(TextFile), static (_, _, _) => static () => new TextFile([]), static _ => 100 << 20);
        game.Put("ui.ab", [.. "abcdef".Select(name => new BundleEntry(name.ToString(), "large", name.ToString(), []))]);
        game.Finish();
        // Six entries claim 600 << 20 together, far more than fits at once. Hardly any time passes
        // between them, so the room must come from dropping unused entries early and not from the
        // ten seconds.
        foreach (var name in "abcdef") LoadAndRelease(name.ToString());
        Assert.Empty(game.World.TakeErrors());

        var held = Array.ConvertAll(["a", "b"], Load);
        // Two held entries fit and a third does not: what is in use is not pushed out, and the
        // load answers null. Destroying the first makes the room that the same request then gets.
        Assert.Null(Load("c").Asset);
        held[0].Asset!.DestroyNow();
        Assert.NotNull(Load("c").Asset);

        (TextFile? Asset, ResRef? Use) Load(string name) => game.Load<TextFile>(done => game.Cache.LoadABText("ui", name, done));

        void LoadAndRelease(string name)
        {
            Load(name).Use!.Release();
            game.World.RunFrames();
        }
    }

    [Fact]
    public void A_forgotten_reference_is_released_by_the_collector()
    {
        game.Put("ui.ab", GameWorld.Text("ui", ""));
        game.Finish();
        // The load sits in a function of its own so that no local variable of the test keeps the
        // reference alive during the collection.
        LoadAndForget();
        GC.Collect();
        GC.WaitForPendingFinalizers();
        // The finalizer has run by now, but the count is looked at after a frame. It is 0 and not
        // -1, because the handle stays in the map for its ten seconds.
        game.World.RunFrames();
        Assert.Equal([0], Counts("ui/ui(eText)"));

        void LoadAndForget() => game.Load<TextFile>(done => game.Cache.LoadText("ui", done));
    }

    [Fact]
    public void What_failed_once_can_succeed_later()
    {
        game.Put("other.ab", GameWorld.Text("other", ""));
        game.Finish();
        var (text, use) = game.Load<TextFile>(done => game.Cache.LoadText("late", done));
        Assert.Null(text);
        Assert.NotEmpty(game.World.TakeErrors());
        // A failed load gives a null asset but still a use, which has to be released like that of
        // a successful one.
        use!.Release();
        TextFile? early = null;
        game.Cache.LoadText("other", (found, _) => early = found, isSync: true);
        // Even with isSync, a bundle that is not loaded yet has delivered nothing when the call
        // returns.
        Assert.Null(early);
        Node? instance = null;
        game.Cache.LoadTemplateInstance("late", made => instance = made);
        game.World.RunUntil(() => game.Cache.LoadingCount == 0);
        game.World.RunFrames();
        // The failed handles are still in the map, but nothing holds them. The template's count is
        // 0 although the test released nothing for it, so a failed instance lets go by itself.
        Assert.Equal([0, 0, 0], Counts("late/late(eText)", "late/late(eTemplate)", "late.ab"));

        game.Write(Path.Combine(game.Packaged, "late.ab"), "late.ab", GameWorld.Text("late", "here"), GameWorld.Template("late", """{ "name": "Late" }"""));
        // Throws away the errors of the failed attempts, so that the check at the end sees those
        // of the second round alone.
        game.World.TakeErrors();
        Assert.Equal("here", game.Load<TextFile>(done => game.Cache.LoadText("late", done)).Asset!.Text);
        Assert.NotNull(game.Load<TextFile>(done => game.Cache.LoadText("other", done)).Asset);
        game.Cache.LoadTemplateInstance("late", made => instance = made);
        game.World.RunUntil(() => instance != null);
        Assert.Empty(game.World.TakeErrors());
    }

    [Fact]
    public void Sprites_of_a_folder_are_read_together()
    {
        var file = game.Put("icons.ab", GameWorld.Plain("icons/Sword", "plain-sprite"), GameWorld.Plain("icons/bow", "plain-sprite"), GameWorld.Plain("icons/axe", "plain-sprite"));
        game.Finish();
        var uses = new List<ResRef?>();
        // The three spellings differ in case, extension and separator, yet each must find its
        // sprite.
        foreach (var name in new[] { "icons/SWORD", "icons/bow.png", @"icons\Axe" })
        {
            var (sprite, use) = game.Load<Sprite>(done => game.Cache.LoadSprite(name, done));
            // Cuts off the six characters of the folder and its separator first, as Path does not
            // take a backslash for a separator on every platform: "icons\Axe" becomes "Axe",
            // "icons/bow.png" becomes "bow".
            Assert.Equal(Path.GetFileNameWithoutExtension(name[6..]), sprite!.Name, ignoreCase: true);
            uses.Add(use);
            // From the second round on the file is gone, so the first load must have brought the
            // neighbours too. File.Delete does not mind a file that is already missing.
            File.Delete(file);
        }
        Assert.Null(game.Load<Sprite>(done => game.Cache.LoadSprite("icons/spear", done)).Asset);

        // Just one of three uses is given back. The other two keep the folder's sprites, so after
        // 11 seconds the released one is still found without its file.
        uses[0]!.Release();
        game.World.RunFrames();
        game.World.RunFrames(1, 11);
        Assert.NotNull(game.Load<Sprite>(done => game.Cache.LoadSprite("icons/sword", done)).Asset);
    }

    [Theory]
    [InlineData("2/ui_a1b2.ab", true, "newer")]
    [InlineData("2/ui_a1b2.ab", false, "packaged")]
    [InlineData("../outside.ab", true, "packaged")]
    public void The_newest_copy_wins_when_it_lies_in_the_update_folder(string copy, bool isThere, string expected)
    {
        game.Put("ui.ab", GameWorld.Text("ui", "packaged"));
        var manifest = DataAsset.Create<AssetBuildMd5Manifest>();
        manifest.Add("ClientRes/Android//ui.ab", copy);
        game.Put("abmd5mainfest.ab", GameWorld.Data("ABMD5Manifest", manifest));
        game.Finish();
        // The closing slash matters, because the copy's path is simply appended.
        var updates = game.World.Folder + "/updates/";
        if (isThere) game.Write(updates + copy, "ui.ab", GameWorld.Text("ui", "newer"));
        UseLauncher();
        PathManager.RES_SDK_UPDATE_ROOT_PATH = updates;

        Assert.Equal(expected, game.Load<TextFile>(done => game.Cache.LoadText("ui", done)).Asset!.Text);
        Assert.Empty(game.World.TakeErrors());
    }

    [Fact]
    public void Every_instance_counts_for_itself()
    {
        game.Put("hero.ab", GameWorld.Template("Hero", """{ "name": "Hero" }"""));
        game.Finish();
        Node? hero = null;
        game.Cache.LoadTemplateInstance("hero", made => hero = made);
        game.World.RunUntil(() => hero != null);
        Assert.Equal("Hero", hero!.Name);
        // A plain Clone is not counted, whereas InstantNodeObj counts its copy: the loaded hero
        // and the counted one make 2, for the template as well as for its bundle.
        var bare = hero.Clone();
        var counted = AssetBundleManager.Instance.InstantNodeObj(hero, null)!;
        Assert.Equal([2, 2], Counts("hero/hero(eTemplate)", "hero.ab"));

        bare.DestroyNow();
        game.World.RunFrames();
        Assert.Equal([2, 2], Counts("hero/hero(eTemplate)", "hero.ab"));
        hero.DestroyNow();
        counted.DestroyNow();
        game.World.RunFrames();
        Assert.Equal([0, 0], Counts("hero/hero(eTemplate)", "hero.ab"));
    }

    [Fact]
    public void Late_releases_do_not_touch_what_was_loaded_after_a_reset()
    {
        game.Put("common.ab", GameWorld.Text("common", ""));
        game.PutNeeding("ui.ab", ["common.ab"], GameWorld.Text("ui", ""));
        game.Finish();
        var (old, oldUse) = game.Load<TextFile>(done => game.Cache.LoadText("ui", done));
        // Drops everything at once, even what is in use. The old use now belongs to a handle that
        // is no longer in the map.
        game.Cache.ReleaseAll();
        Assert.True(old == null);
        Assert.Empty(game.Cache.ResMap);

        var (fresh, _) = game.Load<TextFile>(done => game.Cache.LoadText("ui", done));
        // If this late release reached the new handle of the same key, its count would fall to 0
        // and the fresh text would be gone after the 11 seconds.
        oldUse!.Release();
        game.World.RunFrames();
        game.World.RunFrames(1, 11);
        Assert.True(fresh != null);
        Assert.Equal([1, 1, 1], Counts("ui/ui(eText)", "ui.ab", "common.ab"));
    }

    [Fact]
    public void Rounds_of_screens_leave_nothing_behind()
    {
        game.Put("common.ab", GameWorld.Text("common", ""));
        foreach (var screen in new[] { "town", "battle" })
            game.PutNeeding(screen + ".ab", ["common.ab"], GameWorld.Template(screen, """{ "name": "Screen" }"""), GameWorld.Plain(screen + "/bow", "plain-sprite"));
        game.Finish();
        for (var round = 0; round < 10; round++)
        {
            foreach (var screen in new[] { "town", "battle" })
            {
                Node? node = null;
                game.Cache.LoadTemplateInstance(screen, made => node = made);
                var (_, use) = game.Load<Sprite>(done => game.Cache.LoadSprite(screen + "/bow", done));
                game.World.RunUntil(() => node != null);
                // Compared as a set, so the order of keys is free. The bundle, template and sprite
                // of the previous screen must have gone, while the shared bundle is there again.
                Assert.Equal([$"{screen}.ab", "common.ab", $"{screen}/{screen}(eTemplate)", $"{screen}/bow(eSprite)"], game.Cache.ResMap.Keys.ToHashSet());
                node!.Destroy();
                use!.Release();
                game.World.RunFrames(2);
                game.World.RunFrames(1, 11);
            }
        }
        Assert.Empty(game.Cache.ResMap);
        Assert.Empty(game.World.TakeErrors());
    }

    [Fact]
    public void A_missing_neighbour_and_a_variant_do_not_stop_a_load()
    {
        game.PutNeeding("ui.ab", ["gone.ab"], GameWorld.Text("ui", "here"));
        game.Put("base.hd");
        game.Finish();
        Assert.Equal("here", game.Load<TextFile>(done => game.Cache.LoadText("ui", done)).Asset!.Text);
        // The bundle's need was never laid down. That costs one error at the first load but not
        // the asset, and a repeated load adds no further error.
        Assert.Contains("gone.ab", Assert.Single(game.World.TakeErrors()));
        TextFile? again = null;
        game.Cache.LoadText("ui", (text, _) => again = text);
        Assert.True(again != null);
        Assert.Empty(game.World.TakeErrors());
        Assert.Equal("base", game.Cache.RemapVariantName("base", false));
        game.Cache.ActivateVariantName("hd");
        // With "hd" active, "base" turns into "base.hd" unless the second argument is true. A
        // bundle without a variant keeps its name.
        Assert.Equal(("base.hd", "base", "ui.ab"), (game.Cache.RemapVariantName("base", false), game.Cache.RemapVariantName("base", true), game.Cache.RemapVariantName("ui.ab", false)));
    }

    [Fact]
    public void Starts_with_the_shaders_of_their_bundle()
    {
        game.Put("allshader.ab", new BundleEntry("shaders/glow", "shader", "glow", """
            shader "Game/Glow"
            pass
              vertex   { gl_Position = ToClip(ToWorld(position)); }
              fragment { result = vec4(1.0); }
            """u8.ToArray()), GameWorld.Data("shaders/battle", DataAsset.Create<ShaderSet>()));
        game.Finish();
        var isReady = false;
        game.Cache.Init(() => isReady = true);
        game.World.RunUntil(() => isReady);
        // Set once Init has reported ready, since the lookup relies on the loaded shader bundle.
        // Shaders are found by the name in their source, "Game/Glow", not by that of their entry.
        ShaderBridge.CustomFind = game.Root.GetConstShader;
        Assert.Equal("Game/Glow", ShaderBridge.Find("Game/Glow")!.Name);
        Assert.Empty(game.World.TakeErrors());
        Assert.Null(ShaderBridge.Find("Game/Dull"));
        Assert.Equal(["allshader 中不存在 Game/Dull ", "Can not find the shader: Game/Dull"], game.World.TakeErrors());
    }

    /// <summary>Its settings only: it does not start.</summary>
    private static void UseLauncher()
    {
        var launcher = new Node("Launcher").Add<Launcher>();
        (launcher.UsedAssetBundle, launcher.Enabled) = (true, false);
    }

    /// <summary>
    /// Keys are made of the bundle's path, the entry's name and the kind, in lower case except for
    /// the kind. A missing key gives -1, which tells a dropped handle from one that merely waits
    /// with a count of 0.
    /// </summary>
    private int[] Counts(params string[] keys) => [.. keys.Select(key => game.Cache.ResMap.TryGetValue(key, out var handle) ? handle.RefCount : -1)];
}
