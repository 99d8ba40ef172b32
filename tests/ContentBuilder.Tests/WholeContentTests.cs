using System.Text;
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
        BuildOptions options = new(Repository.Find()) { KeyFile = Path.Combine(folder, "key") };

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

        Assert.Empty(Run(options));
        Write("scripts/Town.lua", "return 2");
        Assert.Equal(["ClientRes/Android/Assetbundle/luascriptsbyte/luascriptsbyte_bundle.ab"], Run(options));
        File.Delete(Path.Combine(options.Content!, "templates/UI/Bell.json"));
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
        File.Delete(end);
        Directory.CreateDirectory(end);
        Assert.ThrowsAny<Exception>(() => Run(options));
        Directory.Delete(end);
        Write("scripts/Town.lua", script);

        AreEqual(Build(options with { Target = Path.Combine(folder, "anew") }), Build(options));
    }

    [Fact]
    public void Whatever_changes_makes_another_next_version()
    {
        using var publisher = new Publisher(Path.Combine(folder, "key"));
        Assert.Equal(Offer("return 1"), Offer("return 1"));
        Assert.NotEqual(Offer("return 1"), Offer("return 2"));

        string Offer(string script)
        {
            new UpdateShelf(Path.Combine(folder, "update"), publisher).Fill([new Asset("LuaScriptsByte/Season", "text", Encoding.UTF8.GetBytes(script)) { Bundle = "luascriptsbyte/luascriptsbyte_bundle" }]);
            var version = Path.GetFileName(Assert.Single(Directory.GetDirectories(Path.Combine(folder, "update"))));
            Assert.True(File.Exists(Path.Combine(folder, "update", version, $"ClientRes/Android/abmd5mainfest_{version}.ab")));
            return version;
        }
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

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
        Assert.Equal(expected.Keys.Order(), actual.Keys.Order());
        Assert.Empty(actual.Where(file => !file.Value.AsSpan().SequenceEqual(expected[file.Key])).Select(file => file.Key));
    }

    private static Dictionary<string, byte[]> Build(BuildOptions options)
    {
        Run(options);
        return Directory.GetFiles(options.Target, "*", SearchOption.AllDirectories).ToDictionary(file => Path.GetRelativePath(options.Target, file), File.ReadAllBytes);
    }

    private static IReadOnlyCollection<string> Run(BuildOptions options)
    {
        var build = new ContentBuild(options);
        Assert.True(build.Run(), string.Join('\n', build.Mistakes));
        return build.Written;
    }
}
