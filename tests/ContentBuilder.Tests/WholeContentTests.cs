/*
 * Runs whole content builds into temporary folders and compares the files they leave. Run makes
 * one build and returns what it wrote, and Build adds a reading of the whole target, so that
 * AreEqual can set two targets side by side. Most tests write a few sources with Write, build with
 * Small, change a source and build again. They share the content, out, key and update folders
 * below one temporary folder, so the order of writes and runs within a test matters. NewerCopies
 * reads the list inside the update, to check that changed bundles are really offered.
 */
using System.IO.Compression;
using System.Text;
using System.Text.Json;
using ContentBuilder.Bundles;

namespace ContentBuilder.Tests;

[Collection("engine")]
public sealed class WholeContentTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("duskhollow-content").FullName;

    /// <summary>One build takes what earlier builds have kept, the other makes everything anew.</summary>
    [Fact]
    public void Two_builds_of_the_same_sources_give_equal_files()
    {
        // with the publisher's own key, or the next update would be signed anew and be another version
        BuildOptions options = new(Repository.Find());

        // Leaves Cache at its default, where earlier builds may have left results. The build below
        // gets an empty cache folder of its own, so a stale cached result would show as a
        // difference.
        var kept = Build(options with { Target = Path.Combine(folder, "kept") });
        var anew = Build(options with { Target = Path.Combine(folder, "anew"), Cache = Path.Combine(folder, "cache") });

        AreEqual(anew, kept);
    }

    [Fact]
    public void Only_what_changed_is_written_again()
    {
        var options = Small;
        Write("scripts/Town.lua", "return 1");
        Write("templates/UI/Bell.json", "{}");
        Run(options);

        // Nothing changed since the first run, so the second must report no written file. After
        // the change to the script exactly one bundle may appear.
        Assert.Empty(Run(options));
        Write("scripts/Town.lua", "return 2");
        Assert.Equal(["ClientRes/Android/Assetbundle/luascriptsbyte/luascriptsbyte_bundle.ab"], Run(options));
        File.Delete(Path.Combine(options.Content!, "templates/UI/Bell.json"));
        // A source that is gone must take its bundle with it: the build has to remove bell.ab, not
        // merely stop writing it.
        Run(options);
        Assert.False(File.Exists(Path.Combine(options.Target, "ClientRes/Android/ui/bell.ab")));
    }

    /// <summary>Also when the script is by then what it was before.</summary>
    [Theory]
    [InlineData("listsetting", "return 2")]
    [InlineData("ClientRes/Android/Assetbundle/Assetbundle", "return 1")]
    public void An_interrupted_build_is_made_good_by_the_next(string end, string script)
    {
        var options = Small;
        Write("scripts/Town.lua", "return 1");
        Run(options);

        Write("scripts/Town.lua", "return 2");
        end = Path.Combine(options.Target, end);
        // A directory in the place of an output file makes writing that file fail, which stops the
        // build part of the way. The file has to go first, as a directory cannot be created over
        // it, and the directory goes again before the next build.
        File.Delete(end);
        Directory.CreateDirectory(end);
        // Accepts an exception out of the build as well as a build that returns false, since the
        // assertion in Run throws too.
        Assert.ThrowsAny<Exception>(() => Run(options));
        Directory.Delete(end);
        // With "return 1" the sources are again those of the last complete build, while the target
        // may already hold parts made from "return 2". The next build must notice that and not
        // take the target as up to date.
        Write("scripts/Town.lua", script);

        // The arguments run from left to right: first a build into an empty target as the measure,
        // then the one that repairs the interrupted target.
        AreEqual(Build(options with { Target = Path.Combine(folder, "anew") }), Build(options));
    }

    /// <summary>Scripts rely on all of it. The game finds a newer bundle by the update's own list.</summary>
    [Theory]
    [InlineData("scripts/Town.lua", "return 2", "Assetbundle/luascriptsbyte/luascriptsbyte_bundle.ab")]
    [InlineData("texts/zh.txt", "town.name=Ashbury", "Assetbundle/luascriptsbyte/luascriptsbyte_bundle.ab")]
    [InlineData("templates/UI/Town.json", """{ "name": "Lit" }""", "ui/town.ab")]
    [InlineData("styles.json", """{ "lit": { "name": "Lit" } }""", "ui/town.ab")]
    [InlineData("templates/UI/Bell.json", "{}", "ui/bell.ab")]
    [InlineData("templates/UI/Bell.json", """{ "name": "New" }""", "Assetbundle/Assetbundle")]
    [InlineData("assets/Settings/Bell.json", """{ "type": "BundleManifest" }""", "settings/bell.ab")]
    [InlineData("tables/pos_cfg.txt", "long\tstring\r\nid\tdescribe\r\nid\tdescribe\r\n7\tcourt\r\n", "Assetbundle/configbyte/configbyte_bundle.ab")]
    [InlineData("proto/Town.txt", "message Lamp {}", "Assetbundle/pbdata/pbdata_bundle.ab")]
    public void An_update_brings_all_that_is_written(string file, string text, string bundle)
    {
        // Gives every row something to differ from. Town.json takes the style "lit", so a change
        // to styles.json alone must renew ui/town.ab although the template stays the same.
        Write("scripts/Town.lua", "return 1");
        Write("styles.json", """{ "lit": {} }""");
        Write("templates/UI/Town.json", """{ "style": "lit" }""");
        Run(Small);
        // Has to be read before the second run, because NewerCopies accepts only one version
        // folder and sees whatever is there at the time.
        var before = NewerCopies();
        Write(file, text);
        Run(Small);

        var home = Path.Combine(Small.Target, "ClientRes/Android");
        // The update's list leaves out this folder: "Assetbundle/pbdata/pbdata_bundle.ab" becomes
        // "pbdata/pbdata_bundle.ab", and "Assetbundle/Assetbundle" becomes "Assetbundle". Names
        // such as "ui/town.ab" stay as they are.
        var name = bundle.Replace("Assetbundle/", "");
        var copy = NewerCopies()[name];
        // A bundle that the first update did not list, such as ui/bell.ab, gives null here and so
        // counts as changed.
        Assert.NotEqual(before.GetValueOrDefault(name), copy);
        Assert.Equal(File.ReadAllBytes(Path.Combine(home, bundle)), File.ReadAllBytes(copy));
    }

    [Fact]
    public void Whatever_changes_makes_another_next_version()
    {
        // One key serves all four offers, so only the script can make their versions differ.
        using var publisher = new Publisher(Path.Combine(folder, "key"));
        Assert.Equal(Offer("return 1"), Offer("return 1"));
        Assert.NotEqual(Offer("return 1"), Offer("return 2"));

        string Offer(string script)
        {
            new UpdateShelf(Path.Combine(folder, "update"), publisher).Fill([new Asset("LuaScriptsByte/Season", "text", Encoding.UTF8.GetBytes(script)) { Bundle = "luascriptsbyte/luascriptsbyte_bundle" }]);
            // Single also checks that filling the shelf again leaves no older version folder
            // beside the new one.
            var version = Path.GetFileName(Assert.Single(Directory.GetDirectories(Path.Combine(folder, "update"))));
            Assert.True(File.Exists(Path.Combine(folder, "update", version, $"ClientRes/Android/abmd5mainfest_{version}.ab")));
            return version;
        }
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>The update's files by the names under which the game asks for their bundles.</summary>
    private Dictionary<string, string> NewerCopies()
    {
        // The double slash belongs to the paths in the list: "ClientRes/Android//ui/town.ab" is
        // looked up as "ui/town.ab".
        const string root = "ClientRes/Android//";
        var version = Assert.Single(Directory.GetDirectories(Path.Combine(folder, "update")));
        // The list's file name ends in the version, so it is found by its beginning. It is a zip
        // archive in spite of its ending .ab.
        using var list = ZipFile.OpenRead(Assert.Single(Directory.GetFiles(version, "abmd5mainfest_*", SearchOption.AllDirectories)));
        using var text = JsonDocument.Parse(list.GetEntry("abmd5manifest.data.json")!.Open());
        // ToDictionary throws on a repeated path, so a bundle listed twice fails the test.
        return text.RootElement.GetProperty("fields").GetProperty("mList").EnumerateArray()
            .ToDictionary(entry => entry.GetProperty("path").GetString()!.Replace(root, ""), entry => Path.Combine(version, entry.GetProperty("md5Path").GetString()!));
    }

    /// <summary>
    /// Makes new options at each call, but with the same paths, so repeated runs within a test
    /// continue on one target with one key.
    /// </summary>
    private BuildOptions Small => new(Repository.Find())
    {
        Content = Path.Combine(folder, "content"), Target = Path.Combine(folder, "out"), KeyFile = Path.Combine(folder, "key"), MakesModels = false,
    };

    private void Write(string file, string text)
    {
        var full = Path.Combine(folder, "content", file);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        File.WriteAllText(full, text);
    }

    private static void AreEqual(Dictionary<string, byte[]> expected, Dictionary<string, byte[]> actual)
    {
        // The names must agree first, or the lookup in expected below would throw. Differing files
        // are then reported by name instead of by their bytes.
        Assert.Equal(expected.Keys.Order(), actual.Keys.Order());
        Assert.Empty(actual.Where(file => !file.Value.AsSpan().SequenceEqual(expected[file.Key])).Select(file => file.Key));
    }

    private static Dictionary<string, byte[]> Build(BuildOptions options)
    {
        Run(options);
        // Paths relative to the target let builds in different folders be compared. Files left
        // there by earlier runs count as well.
        return Directory.GetFiles(options.Target, "*", SearchOption.AllDirectories).ToDictionary(file => Path.GetRelativePath(options.Target, file), File.ReadAllBytes);
    }

    private static IReadOnlyCollection<string> Run(BuildOptions options)
    {
        var build = new ContentBuild(options);
        // A failed build shows its own mistakes as the message of the assertion.
        Assert.True(build.Run(), string.Join('\n', build.Mistakes));
        return build.Written;
    }
}
