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

        Assert.Equal(kept.Keys.Order(), anew.Keys.Order());
        Assert.Empty(kept.Where(file => !file.Value.AsSpan().SequenceEqual(anew[file.Key])).Select(file => file.Key));
    }

    [Fact]
    public void Only_what_changed_is_written_again()
    {
        var content = Path.Combine(folder, "content");
        BuildOptions options = new(Repository.Find()) { Content = content, Target = Path.Combine(folder, "out"), KeyFile = Path.Combine(folder, "key"), MakesModels = false };
        Write("scripts/Town.lua", "return 1");
        Write("templates/UI/Bell.json", "{}");
        Run(options);

        Assert.Empty(Run(options));
        Write("scripts/Town.lua", "return 2");
        Assert.Equal(["ClientRes/Android/Assetbundle/luascriptsbyte/luascriptsbyte_bundle.ab"], Run(options));
        File.Delete(Path.Combine(content, "templates/UI/Bell.json"));
        Run(options);
        Assert.False(File.Exists(Path.Combine(options.Target, "ClientRes/Android/ui/bell.ab")));

        void Write(string file, string text)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(content, file))!);
            File.WriteAllText(Path.Combine(content, file), text);
        }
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
