using System.Buffers.Binary;
using System.Text;
using Engine.Animation;
using Engine.Assets;
using Engine.Audio;
using Engine.Desktop.Graphics;
using Engine.Tests;

namespace Engine.Desktop.Tests.Assets;

/// <summary>A few kilobytes can become any number of bytes, but bundles hold only so much at a time.</summary>
public sealed class BundleMemoryTests : IDisposable
{
    private readonly TestWorld world = new();

    public BundleMemoryTests() => RenderPipeline.Start(new RecordingDevice(), new SkiaImageCodec());

    public void Dispose() => world.Dispose();

    [Fact]
    public void Pictures_have_a_largest_size_alone_and_in_a_bundle()
    {
        var bundle = Open([Picture("wide", 16384, 1025), .. "abcde".Select(name => Picture(name.ToString(), 4096, 4096))]);
        Assert.Equal("abcd", string.Concat(bundle.LoadAll(typeof(Texture)).Select(picture => picture.Name)));
        bundle.Load<Texture>("a")!.DestroyNow();
        Assert.NotNull(bundle.Load<Texture>("e"));
        Assert.Equal(2, world.TakeErrors().Length);
    }

    /// <summary>Zeros take next to nothing in an archive, and any number of assets may name the same file.</summary>
    [Theory]
    [InlineData("text", typeof(TextFile), 60 << 20, "abcd")]
    [InlineData("template", typeof(Node), 5 << 20, "abc")]
    [InlineData("mesh", typeof(Mesh), 12 << 20, "abc")]
    [InlineData("sound", typeof(Sound), 3 << 20, "ab")]
    [InlineData("clip", typeof(AnimationClip), 5 << 20, "abc")]
    [InlineData("material", typeof(Material), 150_000, "ab")]
    [InlineData("kind without a price", typeof(TextFile), 150_000, "ab")]
    public void A_small_bundle_does_not_fill_the_memory(string kind, Type type, int bytes, string expected)
    {
        AssetKinds.Add("kind without a price", typeof(TextFile), static (_, _, _) => static () => new TextFile([]));
        var bundle = Open([new("zeros", "shader", "file", Zeros(kind, bytes)), .. "abcdef".Select(name => new BundleEntry(name.ToString(), kind, "file", []))]);
        string Load() => string.Concat(bundle.LoadAll(type).Where(asset => asset is not Sound sound || sound.Length > 0).Select(asset => asset.Name));

        Assert.Equal(expected, Load());
        Assert.All(world.TakeErrors(), line => Assert.Contains("test.ab", line));
        bundle.Load("a", type)!.DestroyNow();
        Assert.Equal(expected, Load());
        Assert.Empty(world.TakeErrors());
    }

    [Fact]
    public void Many_small_bundles_do_not_fill_the_memory_either()
    {
        var bundles = Enumerable.Range(0, 6).Select(i => Open([.. "abc".Select(name => Picture(name.ToString(), 4096, 4096))], $"{i}.ab")).ToArray();
        var pictures = Array.ConvertAll(bundles, bundle => bundle.LoadAll(typeof(Texture)));
        Assert.Equal([3, 3, 3, 3, 0, 0], pictures.Select(all => all.Length));
        bundles[1].Close(true);
        Assert.Equal(3, bundles[5].LoadAll(typeof(Texture)).Length);
    }

    [Fact]
    public void A_broken_file_is_not_read_for_each_asset_that_names_it_or_refers_to_it()
    {
        var reads = 0;
        AssetKinds.Add("broken", typeof(TextFile), (_, _, _) =>
        {
            reads++;
            Thread.Sleep(20);
            throw new InvalidDataException("it is torn");
        }, static _ => 60 << 20);
        AssetKinds.Add("link", typeof(Mesh), static (_, _, assets) => () =>
        {
            Assert.Null(assets.Find("broken0", typeof(TextFile)));
            return new Mesh();
        });
        var bundle = Open([.. Enumerable.Range(0, 100).SelectMany(i => new BundleEntry[] { new($"broken{i}", "broken", "file", []), new($"link{i}", "link", "file", []) })]);
        Assert.Empty(bundle.LoadAll(typeof(TextFile)));
        Assert.Equal(100, bundle.LoadAll(typeof(Mesh)).Length);
        Assert.InRange(reads, 1, 10);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_chain_of_any_length_ends(bool inSteps)
    {
        AssetKinds.Add("link", typeof(Mesh), static (name, _, assets) => () =>
        {
            assets.Find($"{int.Parse(name) + 1}", typeof(Mesh));
            return new Mesh();
        }, static _ => 0);
        const int Length = 40_000;
        var bundle = Open([.. Enumerable.Range(0, Length).Select(i => new BundleEntry($"{i}", "link", $"{i}", [], $"{i + 1}"))]);
        Assert.Equal(Length, inSteps ? bundle.LoadAllAsync(typeof(Mesh)).Result!.Length : bundle.LoadAll(typeof(Mesh)).Length);
    }

    [Theory, InlineData(typeof(Texture)), InlineData(typeof(Sprite))]
    public void What_was_let_go_no_longer_counts_and_a_large_bundle_may_hold_more(Type type)
    {
        var names = Enumerable.Range(0, 40).Select(i => $"p{i}").ToArray();
        var small = Open([.. names.Select(name => Picture(name, 1920, 1080)), .. names.Select(name => new BundleEntry(name, "sprite", name + ".json", SpriteText.Write(name, default, default)))]);
        void Show(string name) => Assert.NotNull(small.Load(name, type));
        foreach (var name in names) Show(name);
        small.Close(true);

        var noise = new byte[2 << 20];
        new Random(1).NextBytes(noise);
        var large = Open([new("noise", "text", "noise", noise), .. "abcde".Select(name => Picture(name.ToString(), 4096, 4096))]);
        Assert.Equal(5, large.LoadAll(typeof(Texture)).Length);
        Assert.Empty(world.TakeErrors());
    }

    [Fact]
    public void Texts_that_are_read_all_together_are_not_far_too_much()
    {
        var file = Path.Combine(world.Folder, "texts.ab");
        File.WriteAllBytes(file, Write([new("a", "text", "a", new byte[60 << 20]), .. "bcdef".Select(name => new BundleEntry(name.ToString(), "text", "a", []))]));
        Assert.Throws<InvalidDataException>(() => Bundle.ReadTexts(file));
    }

    private static Bundle Open(BundleEntry[] entries, string name = "test.ab") => Bundle.Open(Write(entries, name))!;

    private static byte[] Write(BundleEntry[] entries, string name = "test.ab")
    {
        using var file = new MemoryStream();
        BundleWriter.Write(file, name, entries);
        return file.ToArray();
    }

    /// <summary>The shortest beginning that the kind needs, and nothing behind it.</summary>
    private static byte[] Zeros(string kind, int bytes)
    {
        var file = new byte[bytes + 64];
        (string Mark, (int At, int Value)[] Numbers) start = kind switch
        {
            "mesh" => ("MSH1", [(4, bytes / 12), (8, bytes / 12)]),
            "sound" => ("RIFF", [(22, 16), (24, 8000), (32, 1)]),
            "clip" => ("", [(0, 1)]),
            "template" => ("{}", []),
            "material" => ("""{"shader":"UI/Default"}""", []),
            _ => ("", []),
        };
        if (kind is "template" or "material") file.AsSpan().Fill((byte)' ');
        Encoding.ASCII.GetBytes(start.Mark, file);
        foreach (var (at, value) in start.Numbers) BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(at), value);
        return file;
    }

    /// <summary>A black picture of any size takes a few bytes.</summary>
    private static BundleEntry Picture(string name, int width, int height)
    {
        var bitmap = new byte[54];
        "BM"u8.CopyTo(bitmap);
        foreach (var (at, value) in (ReadOnlySpan<(int, int)>)[(10, 54), (14, 40), (18, width), (22, height), (26, 1 | 24 << 16)])
            BinaryPrimitives.WriteInt32LittleEndian(bitmap.AsSpan(at), value);
        return new(name, "texture", name, new TextureFile(bitmap).Write());
    }
}
