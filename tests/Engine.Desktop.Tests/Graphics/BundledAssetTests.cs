/*
 * Writes a bundle with a shader, texture, sprite, material and mesh, opens it from memory and
 * draws a square with what comes out. The world's own square first supplies the mesh to be stored,
 * then gets mesh and material back from the bundle. Pixels, the sprite's rectangle and the empty
 * error list show that the parts found each other by name.
 */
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
        // The picture is red on the left and blue on the right, and the material's yellow
        // multiplies it: red stays red, blue turns black.
        Assert.Equal(new Color32(255, 0, 0), world.At(-0.25f, 0));
        Assert.Equal(new Color32(0, 0, 0), world.At(0.25f, 0));
        // Pixel 1 of a picture two pixels wide starts at 1 / 2 = 0.5 and is 0.5 wide.
        Assert.Equal(new Rect(0.5f, 0, 0.5f, 1), bundle.Load<Sprite>("half")!.UvRect);
        // Closing with true also takes the loaded assets from the renderer, so the red is gone a
        // frame later.
        bundle.Close(true);
        world.RunFrames();
        Assert.Equal(0, world.At(-0.25f, 0).R);
        Assert.Empty(world.TakeErrors());
    }
}
