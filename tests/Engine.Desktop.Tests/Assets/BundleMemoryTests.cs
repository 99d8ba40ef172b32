using System.Buffers.Binary;
using System.Text;
using Engine.Assets;
using Engine.Audio;
using Engine.Desktop.Graphics;
using Engine.Graphics;
using Engine.Rendering;
using Engine.Tests;

namespace Engine.Desktop.Tests.Assets;

/// <summary>A few kilobytes can become any number of bytes, but a bundle holds only so much at a time.</summary>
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
    public void A_small_bundle_does_not_fill_the_memory(string kind, Type type, int bytes, string expected)
    {
        var bundle = Open([new("zeros", "data", "file", Zeros(kind, bytes)), .. "abcdef".Select(name => new BundleEntry(name.ToString(), kind, "file", []))]);
        string Load() => string.Concat(bundle.LoadAll(type).Where(asset => asset is not Sound sound || sound.Length > 0).Select(asset => asset.Name));

        Assert.Equal(expected, Load());
        Assert.All(world.TakeErrors(), line => Assert.Contains("test.ab", line));
        bundle.Load("a", type)!.DestroyNow();
        Assert.Equal(expected, Load());
        Assert.Empty(world.TakeErrors());
    }

    [Fact]
    public void What_was_let_go_no_longer_counts_and_a_large_bundle_may_hold_more()
    {
        var pictures = Enumerable.Range(0, 40).Select(i => Picture($"p{i}", 1920, 1080)).ToArray();
        var small = Open(pictures);
        void Show(string name) => Assert.NotNull(small.Load<Texture>(name));
        foreach (var picture in pictures) Show(picture.Path);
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

    private static Bundle Open(BundleEntry[] entries) => Bundle.Open(Write(entries))!;

    private static byte[] Write(BundleEntry[] entries)
    {
        using var file = new MemoryStream();
        BundleWriter.Write(file, "test.ab", entries);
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
            "template" => ("{}", []),
            _ => ("", []),
        };
        if (kind == "template") file.AsSpan().Fill((byte)' ');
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
