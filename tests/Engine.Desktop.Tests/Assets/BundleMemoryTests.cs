using System.Buffers.Binary;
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
    [InlineData("mesh", typeof(Mesh), 12 << 20, "abc")]
    [InlineData("sound", typeof(Sound), 3 << 20, "ab")]
    public void A_small_bundle_does_not_fill_the_memory(string kind, Type type, int bytes, string expected)
    {
        var file = new byte[bytes + 64];
        if (kind == "mesh")
        {
            "MSH1"u8.CopyTo(file);
            foreach (var at in (ReadOnlySpan<int>)[4, 8]) BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(at), bytes / 12);
        }
        else if (kind == "sound")
        {
            "RIFF"u8.CopyTo(file);
            foreach (var (at, value) in (ReadOnlySpan<(int, int)>)[(22, 16), (24, 8000), (32, 1)]) BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(at), value);
        }
        var bundle = Open([new("zeros", "data", "file", file), .. "abcdef".Select(name => new BundleEntry(name.ToString(), kind, "file", []))]);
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

    private static Bundle Open(BundleEntry[] entries)
    {
        using var file = new MemoryStream();
        BundleWriter.Write(file, "test.ab", entries);
        return Bundle.Open(file.ToArray())!;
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
