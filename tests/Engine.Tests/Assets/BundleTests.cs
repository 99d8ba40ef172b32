/*
 * Checks asset bundles from writing to closing: opening by name, finding and loading assets,
 * references between them, damaged input, built-in assets and the manifest. Most tests make
 * entries with Text or by hand, let Bytes write them as an archive in memory and open that through
 * Open or OpenAs. Those that need a path write into the world's folder with File. Asynchronous
 * loads are finished by running frames of the test world or by asking for Result. Errors gather in
 * the world, and TakeErrors hands them to the test.
 */
using System.IO.Compression;
using System.Text;
using Engine.Assets;
using Engine.Navigation;

namespace Engine.Tests.Assets;

public sealed class BundleTests : IDisposable
{
    private readonly TestWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void One_bundle_for_each_name_whatever_the_file()
    {
        // Both files carry the same bundle name inside and differ in file name and content, so a
        // match can come from the inner name alone.
        var packaged = File("town.ab", "ui/town.ab", Text("ui/town/Notice", "hello"));
        var hotFix = File("a71b", "ui/town.ab", Text("ui/town/Notice", "hello again"));

        var running = Bundle.OpenAsync(packaged);
        // Opens the bundle while the asynchronous opening may still be under way. Both must end in
        // the same object.
        var bundle = Bundle.Open(packaged);
        Assert.NotNull(bundle);
        Assert.Same(bundle, running.Result);
        Assert.Same(bundle, Bundle.Open(hotFix));
        Assert.Same(bundle, Bundle.OpenAsync(hotFix).Result);

        // The open bundle must not need its file any more. That it still says "hello" shows that
        // opening the second file did not replace it.
        System.IO.File.Delete(packaged);
        Assert.Equal("hello", bundle.Load<TextFile>("notice")!.Text);
        // Closing frees the name, so the other file now opens as a bundle of its own.
        bundle.Close(destroyAssets: true);
        Assert.Equal("hello again", Bundle.Open(hotFix)!.Load<TextFile>("notice")!.Text);
    }

    [Theory]
    [InlineData("Notice", typeof(TextFile), "Notice")]
    [InlineData("notice", typeof(EngineObject), "Notice")]
    [InlineData("ui/town/NOTICE.png", typeof(TextFile), "Notice")]
    [InlineData("Notice", typeof(Node), null)]
    [InlineData("ui", typeof(TextFile), null)]
    public void Finds_by_bare_name_and_type(string name, Type type, string? found)
    {
        // The rows ask by bare name, in another case with a base type, and by whole path with an
        // extension. A wrong type and the name of a mere folder find nothing, which is no error.
        var bundle = Open(Text("ui/town/Notice", ""), Text("ui/town/other", ""));
        var asset = bundle.Load(name, type);
        Assert.Equal(found, asset?.Name);
        Assert.Same(asset, bundle.LoadAsync(name, type).Result);
        Assert.Empty(world.TakeErrors());
    }

    [Fact]
    public void An_asset_exists_once_until_it_is_destroyed()
    {
        var bundle = Open(Text("a", "1"), Text("b", "2"));
        var first = bundle.Load<TextFile>("a")!;
        Assert.Equal([first, bundle.Load<TextFile>("b")!], bundle.LoadAll(typeof(TextFile)));
        // The asset is already there, so the load is done without a frame having run.
        Assert.True(bundle.LoadAsync("a", typeof(TextFile)).IsDone);

        first.DestroyNow();
        var second = bundle.Load<TextFile>("a")!;
        Assert.NotSame(first, second);
        bundle.Close(destroyAssets: false);
        Assert.True(second != null);
        // The variable still holds the closed bundle, so this passes only through the type's own
        // ==. Assert.Null looks at the bare reference and would fail here.
        Assert.True(bundle == null);
    }

    [Fact]
    public void Reads_references_ahead_and_cuts_circles()
    {
        // The loader works in two steps: the outer function reads the target's path, and the
        // function it returns makes the object and looks the target up.
        AssetKinds.Add("link", typeof(Link), (name, file, assets) =>
        {
            var target = Encoding.UTF8.GetString(file.Span);
            return () => new Link { Target = assets.Find(target, typeof(EngineObject)) };
        });
        var common = OpenAs("common.ab", Text("common/board", "wood"));
        // The last argument names the references ahead of reading, so that targets can be loaded
        // first. "X/C" and "x/c" must count as one path, and "common/board" lies in another open
        // bundle.
        var bundle = Open(new("x/a", "link", "a", "common/board"u8.ToArray(), "common/board"),
            new("x/b", "link", "b", "X/C"u8.ToArray(), "x/c"), new("x/c", "link", "c", "x/b"u8.ToArray(), "x/b"));

        var loads = new[] { "a", "b" }.Select(n => bundle.LoadAsync(n, typeof(Link))).ToArray();
        Assert.All(loads, l => Assert.False(l.IsDone));
        world.RunUntil(() => loads.All(l => l.IsDone));

        Assert.Same(common.Load<TextFile>("board"), ((Link)loads[0].Result!).Target);
        var b = (Link)loads[1].Result!;
        // The circle between b and c may be cut on either side. If b was left without its target,
        // c is compared with itself and passes. If b has one, it must be c.
        Assert.Same(bundle.Load<Link>("c"), b.Target ?? bundle.Load<Link>("c"));
        Assert.Contains("circle", Assert.Single(world.TakeErrors()));
    }

    [Fact]
    public void The_same_content_gives_the_same_bytes_that_any_zip_tool_opens()
    {
        BundleEntry[] entries = [Text("a/readme", new string('x', 500)), new("a/hit", "sound", "hit.ogg", new byte[500])];
        var bytes = Bytes("a.ab", entries);
        Thread.Sleep(5);
        Assert.Equal(bytes, Bytes("a.ab", entries));

        using var zip = new ZipArchive(new MemoryStream(bytes));
        // The index has to come first, since WithIndexLength changes the first entry.
        Assert.Equal(["bundle.json", "readme.txt", "hit.ogg"], zip.Entries.Select(e => e.FullName));
        // 500 equal bytes would shrink if packed, so an unchanged length shows that the sound is
        // stored as it is. The text, just as uniform, must shrink.
        Assert.Equal(500, zip.GetEntry("hit.ogg")!.CompressedLength);
        Assert.True(zip.GetEntry("readme.txt")!.CompressedLength < 100);
    }

    public static TheoryData<string, byte[]> BadFiles()
    {
        var good = Bytes("good.ab", [Text("a", new string('x', 3000))]);
        // More entries than the 16-bit count of a plain zip directory can hold, which ends at
        // 65,535.
        var manyEntries = new MemoryStream();
        using (var zip = new ZipArchive(manyEntries, ZipArchiveMode.Create, true))
            for (var i = 0; i < 70_000; i++) zip.CreateEntry(i.ToString());
        var noIndex = new MemoryStream();
        using (var zip = new ZipArchive(noIndex, ZipArchiveMode.Create, true)) zip.CreateEntry("a.txt");
        // Cutting 30 bytes removes the archive's end record, which takes 22. The last two rows are
        // small as files but large once unpacked: 100,000 references, and 65 MiB of zeros.
        return new()
        {
            { "empty", [] }, { "cut off", good[..^30] }, { "no zip", "hello"u8.ToArray() },
            { "no index", noIndex.ToArray() }, { "too many entries", manyEntries.ToArray() },
            { "an index that lies about its size", WithIndexLength(good, 5) },
            { "an index that repeats itself", Bytes("same.ab", [new("a", "text", "a", [], [.. Enumerable.Repeat("b", 100_000)])]) },
            { "nothing but zeros", Bytes("zeros.ab", [Text("a", new string('\0', 65 << 20))]) },
        };
    }

    [Theory, MemberData(nameof(BadFiles), DisableDiscoveryEnumeration = true)]
    public void A_bad_file_gives_one_line_and_null(string what, byte[] content)
    {
        var path = Path.Combine(world.Folder, "bad.ab");
        System.IO.File.WriteAllBytes(path, content);
        Assert.True(Bundle.Open(path) is null, what);
        Assert.Contains(path, Assert.Single(world.TakeErrors()));
        Assert.Null(Bundle.OpenAsync(path).Result);
        // A failed opening must leave nothing behind that keeps a good bundle from opening.
        Assert.NotNull(Bundle.Open(Bytes("next.ab", [Text("a", "")])));
    }

    [Fact]
    public void A_bad_asset_gives_one_line_and_null()
    {
        AssetKinds.Add("broken", typeof(TextFile), (_, _, _) => throw new InvalidDataException("it is torn"));
        // The first entry has a loader that throws, and the second a kind that nobody has added.
        // Neither may spoil the good one beside them.
        var bundle = Open(new("x/torn", "broken", "torn", []), new("x/odd", "nonsense", "odd", []), Text("x/good", ""));
        Assert.Null(bundle.Load<TextFile>("torn"));
        Assert.Equal("Bundle test.ab: 'x/torn' cannot be read: it is torn", Assert.Single(world.TakeErrors()));

        var load = bundle.LoadAsync("odd", typeof(TextFile));
        world.RunUntil(() => load.IsDone);
        Assert.Null(load.Result);
        Assert.Single(world.TakeErrors());
        Assert.NotNull(bundle.Load<TextFile>("good"));
    }

    [Fact]
    public void Of_a_thousand_broken_assets_with_one_name_few_are_tried()
    {
        var tried = 0;
        // The counter rises when the loader runs, so it tells how many of the 1000 entries were
        // really tried before the load gave up.
        AssetKinds.Add("broken", typeof(TextFile), (_, _, _) => throw new InvalidDataException($"it is torn {++tried} times"));
        var bundle = Open([.. Enumerable.Range(0, 1000).Select(i => new BundleEntry("x/torn", "broken", $"{i}", []))]);
        Assert.Null(bundle.Load<TextFile>("torn"));
        Assert.InRange(tried, 1, 20);
    }

    [Fact]
    public void What_is_destroyed_while_it_waits_to_be_read_comes_again()
    {
        using var gate = new ManualResetEventSlim();
        // These loads hold their threads until the gate opens. They must not run on the thread of
        // the test, which opens the gate later and would wait for itself.
        AssetKinds.Add("slow", typeof(TextFile), (_, _, _) =>
        {
            gate.Wait();
            return () => new TextFile([]);
        });
        // One slow entry for each processor keeps the background readers busy, so that "a" is
        // still waiting its turn.
        var bundle = Open([Text("a", "1"), .. Enumerable.Range(0, Environment.ProcessorCount).Select(i => new BundleEntry($"slow{i}", "slow", $"slow{i}", []))]);
        for (var i = 0; i < Environment.ProcessorCount; i++) bundle.LoadAsync($"slow{i}", typeof(TextFile));
        // Result brings the asset at once, though the slow loads are still held. It is then
        // destroyed, and the next load must make a new one instead of handing out the dead one.
        bundle.LoadAsync("a", typeof(TextFile)).Result!.DestroyNow();
        var again = bundle.LoadAsync("a", typeof(TextFile));
        gate.Set();
        world.RunUntil(() => again.IsDone);
        Assert.True(again.Result != null);
        Assert.Empty(world.TakeErrors());
    }

    [Fact]
    public void Closing_ends_loads_quietly()
    {
        var bundle = Open(Text("a", "1"));
        var load = bundle.LoadAsync("a", typeof(TextFile));
        // Closes the bundle between the start and the end of the load. The load must still become
        // done, or RunUntil would wait in vain.
        bundle.Close(destroyAssets: true);
        world.RunUntil(() => load.IsDone);
        Assert.Null(load.Result);
        Assert.Empty(world.TakeErrors());
    }

    [Fact]
    public void Built_in_assets_are_found_by_whole_path()
    {
        Directory.CreateDirectory(Application.PackagedFolder);
        // The file has to be in place before the first use of BuiltIn below.
        System.IO.File.WriteAllBytes(Path.Combine(Application.PackagedFolder, "builtin.ab"),
            Bytes("builtin.ab", [Text("ui/icons/a", "a"), Text("ui/icons/more/b", "b"), Text("ui/iconsets", "c")]));

        Assert.Equal("a", BuiltIn.Load<TextFile>("UI/Icons/A")!.Text);
        Assert.Null(BuiltIn.Load<TextFile>("a"));
        // A folder takes in what lies deeper, such as "ui/icons/more/b", but not "ui/iconsets",
        // which merely begins with the same letters.
        Assert.Equal(["a", "b"], BuiltIn.LoadAll("ui/icons", typeof(TextFile)).Select(t => ((TextFile)t).Text));
        Assert.Equal(3, BuiltIn.LoadAll("", typeof(TextFile)).Length);
        IAssetLookup other = Open(Text("x", ""));
        // A bundle that lacks the path itself passes the search on to the built-in assets.
        Assert.Same(BuiltIn.Load<TextFile>("ui/iconsets"), other.Find("ui/iconsets", typeof(TextFile)));
    }

    [Fact]
    public void The_manifest_outlives_its_bundle_and_lists_needed_bundles_first()
    {
        var manifest = DataAsset.Create<BundleManifest>();
        manifest.Bundles =
        [
            new() { Name = "hero", Needs = ["common", "shaders"] }, new() { Name = "common", Needs = ["shaders"] },
            new() { Name = "shaders" }, new() { Name = "ui.high", Variant = "high", Needs = ["hero"] },
        ];
        StoredTypes.Register(typeof(BundleManifest).Assembly);
        var ground = DataAsset.Create<NavMesh>();
        (ground.Vertices, ground.Triangles, ground.Areas) = ([new(1, 2, 3), default, Vector3.UnitX], [0, 1, 2], [31]);
        // Write wants a lookup for references to assets. These objects have none, so an empty
        // bundle will do.
        var nothing = OpenAs("nothing.ab");
        var bundle = Open(new("ground", "data", "g.json", StoredText.Write(ground, nothing)),
            new("manifest", "data", "m.json", StoredText.Write(manifest, nothing)));
        manifest = bundle.Load<BundleManifest>("manifest")!;
        var stored = bundle.Load<NavMesh>("ground")!;
        Assert.Equal((new Vector3(1, 2, 3), 2, 31), (stored.Vertices[0], stored.Triangles[2], stored.Areas[0]));
        Assert.Null(bundle.Load<NavMesh>("manifest"));
        bundle.Close(destroyAssets: false);

        // hero needs common and shaders, and common needs shaders. What others need comes first,
        // so the order is shaders, common, hero. shaders appears once though two bundles need it,
        // and the bundle asked about is left out.
        Assert.Equal(["shaders", "common", "hero"], manifest.Dependencies("ui.high"));
        Assert.Empty(manifest.Dependencies("shaders"));
        Assert.Empty(manifest.Dependencies("nobody"));
        Assert.Equal(["ui.high"], manifest.NamesWithVariant());
    }

    private static BundleEntry Text(string path, string text) =>
        new(path, "text", Path.GetFileName(path) + ".txt", Encoding.UTF8.GetBytes(text));

    private static Bundle Open(params BundleEntry[] entries) => OpenAs("test.ab", entries);

    private static Bundle OpenAs(string name, params BundleEntry[] entries) => Bundle.Open(Bytes(name, entries))!;

    private static byte[] Bytes(string name, BundleEntry[] entries)
    {
        var stream = new MemoryStream();
        BundleWriter.Write(stream, name, entries);
        return stream.ToArray();
    }

    /// <summary>
    /// The file name on disk and the bundle name inside are given apart. This method hides
    /// System.IO.File within the class, which is why that is written out in full.
    /// </summary>
    private string File(string file, string name, params BundleEntry[] entries)
    {
        var path = Path.Combine(world.Folder, file);
        System.IO.File.WriteAllBytes(path, Bytes(name, entries));
        return path;
    }

    /// <summary>Changes the size that the archive's directory gives for its first entry.</summary>
    private static byte[] WithIndexLength(byte[] zip, int length)
    {
        var copy = (byte[])zip.Clone();
        // These four bytes begin an entry in the zip's central directory. The unpacked size stands
        // 24 bytes further on, in four bytes. The clone keeps the caller's good archive as it was
        // for the other rows.
        var directory = copy.AsSpan().IndexOf("PK\u0001\u0002"u8);
        BitConverter.TryWriteBytes(copy.AsSpan(directory + 24), length);
        return copy;
    }

    private sealed class Link : EngineObject
    {
        public EngineObject? Target;
    }
}
