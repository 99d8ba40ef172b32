using System.Buffers.Binary;
using System.Text;
using Engine.Assets;

namespace Engine.Desktop.Tests.Graphics;

public sealed class BundledAssetTests : IDisposable
{
    private readonly WindowWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_bundle_brings_everything_that_a_renderer_needs()
    {
        var png = new Desktop.Graphics.SkiaImageCodec().EncodePng(new ImageData(2, 1, [255, 0, 0, 255, 0, 0, 255, 255]));
        var model = WindowWorld.Square("Board", WindowWorld.Paint(Color.White), 0, 0);
        using var file = new MemoryStream();
        BundleWriter.Write(file, "common/board.ab",
        [
            new("board/shader", "shader", "shader.glsl", Encoding.UTF8.GetBytes("""
                shader "Test/Board"
                color _Color 1 1 1 1
                texture _MainTex white
                varying vec2 uv
                pass
                  vertex { uv = TextureUv(_MainTex, uv0); gl_Position = ToClip(ToWorld(position)); }
                  fragment { result = texture(_MainTex, uv) * _Color; }
                """)),
            new("board/picture", "texture", "picture.texture", new TextureFile(png) { Filter = TextureFilter.Point, Readable = true }.Write()),
            new("board/half", "sprite", "half.sprite.json", SpriteText.Write("board/picture", new Rect(1, 0, 1, 1), new Vector2(0.5f))),
            new("board/paint", "material", "paint.material.json", """{ "shader": "Test/Board", "queue": 2100, "values": { "_Color": [1, 1, 0, 1], "_MainTex": "asset:board/picture" } }"""u8.ToArray()),
            new("board/mesh", "mesh", "board.mesh", MeshFile.Write(model.Mesh!)),
        ]);
        var bundle = Bundle.Open(file.ToArray())!;
        Assert.NotNull(bundle.Load<Shader>("shader"));
        (model.Mesh, model.Material) = (bundle.Load<Mesh>("mesh"), bundle.Load<Material>("paint"));
        Assert.Equal(2100, model.Material!.Queue);
        world.RunFrames();
        Assert.Equal(new Color32(255, 0, 0), world.At(-0.25f, 0));
        Assert.Equal(new Color32(0, 0, 0), world.At(0.25f, 0));
        Assert.Equal(new Rect(0.5f, 0, 0.5f, 1), bundle.Load<Sprite>("half")!.UvRect);
        bundle.Close(true);
        world.RunFrames();
        Assert.Equal(0, world.At(-0.25f, 0).R);
        Assert.Empty(world.TakeErrors());
    }

    /// <summary>A black picture of any size takes a few bytes.</summary>
    [Fact]
    public void Pictures_have_a_largest_size_alone_and_in_a_bundle()
    {
        BundleEntry Picture(string name, int width, int height)
        {
            var bitmap = new byte[54];
            "BM"u8.CopyTo(bitmap);
            foreach (var (at, value) in (ReadOnlySpan<(int, int)>)[(10, 54), (14, 40), (18, width), (22, height), (26, 1 | 24 << 16)])
                BinaryPrimitives.WriteInt32LittleEndian(bitmap.AsSpan(at), value);
            return new(name, "texture", name, new TextureFile(bitmap).Write());
        }
        using var file = new MemoryStream();
        BundleWriter.Write(file, "black.ab", [Picture("wide", 16384, 1025), .. "abcde".Select(name => Picture(name.ToString(), 4096, 4096))]);
        var bundle = Bundle.Open(file.ToArray())!;
        Assert.Equal("abcd", string.Concat(bundle.LoadAll(typeof(Texture)).Select(picture => picture.Name)));
        bundle.Load<Texture>("a")!.DestroyNow();
        Assert.NotNull(bundle.Load<Texture>("a"));
        Assert.Equal(2, world.TakeErrors().Length);
    }
}
