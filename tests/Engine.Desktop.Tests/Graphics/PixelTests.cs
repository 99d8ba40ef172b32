/*
 * Checks the renderer by the pixels it leaves: tests place squares in a WindowWorld of 160 by 90
 * pixels, run frames and read points back by world position or whole pictures by ReadTarget. The
 * camera sees four units in height, so one unit is 22.5 pixels. Some tests draw cameras by hand
 * into their own targets. Active target and inverted culling are global, so tests that change them
 * set them back. Dispose fails a test that left errors behind.
 */
namespace Engine.Desktop.Tests.Graphics;

public sealed class PixelTests : IDisposable
{
    private static readonly Color Red = new(1, 0, 0), Blue = new(0, 0, 1);
    private readonly WindowWorld world = new();

    public void Dispose()
    {
        Assert.Empty(world.TakeErrors());
        world.Dispose();
    }

    [Fact]
    public void Blending_depth_and_culling_do_what_the_shader_says()
    {
        // Half transparent white over black gives about 0.5 * 255 = 127.5, hence the range of 127
        // to 129 below.
        WindowWorld.Square("Half", WindowWorld.Paint(new Color(1, 1, 1, 0.5f), "blend 5 10 1 10"), -1, 0);
        WindowWorld.Square("Far", WindowWorld.Paint(Red), 1, 0, 9);
        // Same place as the red square but nearer, 4 against 9, so depth must let blue win.
        WindowWorld.Square("Near", WindowWorld.Paint(Blue), 1, 0, 4);
        // Turned by 180 degrees it shows the camera its back, which culling drops; the background
        // stays.
        WindowWorld.Square("Away", WindowWorld.Paint(Red), 0, 1.2f).Transform.LocalEuler = new Vector3(0, 180, 0);
        world.RunFrames();
        Assert.InRange(world.At(-1, 0).G, 127, 129);
        Assert.Equal(new Color32(0, 0, 255), world.At(1, 0));
        Assert.Equal(new Color32(0, 0, 0, 0), world.At(0, 1.2f) with { A = 0 });
    }

    [Fact]
    public void Rows_count_from_the_bottom_everywhere()
    {
        var texture = new Texture(2, 2) { Filter = TextureFilter.Point };
        // Only the lower left texel is red. The rest must merely differ from it.
        texture.Write(new PixelRect(0, 0, 1, 1), [255, 0, 0, 255]);
        var board = WindowWorld.Paint(Color.White);
        board.MainTexture = texture;
        // Scaled to 20 by 4 units, the board fills the view, about 7.1 by 4 units, and its middle
        // stays in the middle. So the left edge of the picture shows the left texels, and its
        // lower half the lower ones.
        WindowWorld.Square("Board", board, 0, 0).Transform.LocalScale = new Vector3(20, 4, 1);
        world.RunFrames();
        var read = new Texture(160, 90);
        read.ReadTarget(new PixelRect(0, 0, 160, 90));
        Assert.Equal(Red, read.Sample(0.01f, 0.01f));
        Assert.NotEqual(Red, read.Sample(0.01f, 0.99f));
        var png = new Desktop.Graphics.SkiaImageCodec().Decode(read.EncodePng());
        // The decoded bytes begin with the bottom row as well; had they begun with the top one,
        // the first pixel would not be red.
        Assert.Equal([255, 0, 0, 255], png.Pixels[..4]);
    }

    [Fact]
    public void A_mirror_shows_the_world_upside_down()
    {
        WindowWorld.Square("Cube", WindowWorld.Paint(Red), 0, 1);
        var mirror = new Node("Mirror").Add<Camera>();
        (mirror.Enabled, mirror.Clear, mirror.Orthographic, mirror.OrthographicSize, mirror.Background) = (false, CameraClear.Color, true, 2, Blue);
        mirror.Target = new RenderTarget(64, 64, 24);
        // The world is reflected at y = 0 first and then seen as by the main camera, so the square
        // at y = 1 lands at y = -1.
        mirror.WorldToCamera = Matrix4x4.CreateReflection(new Plane(Vector3.UnitY, 0)) * world.Camera.WorldToCamera;
        world.RunFrames();
        // A reflection turns the winding of the corners round, so without this the square's front
        // would be culled. The switch is global and must go back after the drawing.
        Draw.InvertCulling = true;
        mirror.Draw();
        Draw.InvertCulling = false;
        // The override is dropped before measuring. Otherwise WorldToScreen would reflect the
        // point (0, -1) too and look where the picture is blue.
        mirror.WorldToCamera = default;
        Assert.Equal(new Color32(255, 0, 0), world.At(0, -1, mirror.Target, mirror));
        Assert.Equal(new Color32(0, 0, 255), world.At(0, 1, mirror.Target, mirror));
    }

    [Fact]
    public void Bones_and_copies_move_their_corners()
    {
        var square = WindowWorld.Square("Plain", WindowWorld.Paint(Blue), 0, 0);
        square.Enabled = false;
        // A copy, because the instanced drawing below still uses the square's mesh without bones.
        var skinned = square.Mesh!.Clone();
        // The four corners hang wholly on bone 1, so slot 0 of the bones may stay null.
        skinned.Weights = [.. Enumerable.Repeat(new BoneWeight(1, 0, 0, 0, Vector4.UnitX), 4)];
        skinned.BindPoses = [Matrix4x4.Identity, Matrix4x4.Identity];
        var bone = new Node("Bone");
        bone.Transform.LocalPosition = new Vector3(1, 1, 5);
        var figure = new Node("Figure").Add<SkinnedRenderer>();
        (figure.Mesh, figure.Material, figure.Bones, figure.RootBone) = (skinned, WindowWorld.Paint(Red), [null, bone.Transform], bone.Transform);

        var grass = new Material(new Shader(ShaderText.Parse("""
            shader "Test/Grass"
            instance vector _Tint
            pass
              vertex { gl_Position = ToClip(ToWorld(position)); }
              fragment { result = _Tint; }
            """))) { Instancing = true };
        var tints = new ShaderValues();
        tints.SetArray("_Tint", [new Vector4(0, 1, 0, 1), new Vector4(0, 0, 1, 1)]);
        // Tints pair with matrices by index: green goes to (-1, -1), blue to (1, -1).
        Draw.Instanced(square.Mesh, 0, grass, [Matrix4x4.CreateTranslation(-1, -1, 5), Matrix4x4.CreateTranslation(1, -1, 5)], tints);
        world.RunFrames();
        Assert.Equal(new Color32(255, 0, 0), world.At(1, 1));
        Assert.Equal(new Color32(0, 255, 0), world.At(-1, -1));
        Assert.Equal(new Color32(0, 0, 255), world.At(1, -1));
        // Only the bone moves, not the figure's node, so the red square can follow only through
        // the skinning.
        bone.Transform.LocalPosition = new Vector3(-1, 1, 5);
        world.RunFrames();
        Assert.Equal(new Color32(255, 0, 0), world.At(-1, 1));
        Assert.Equal(0, world.At(1, 1).R);
    }

    [Fact]
    public void A_mask_lets_through_what_lies_on_it()
    {
        var drawn = new Masked(WindowWorld.Square("Shape", WindowWorld.Paint(Color.White), 0, 0));
        RenderPipeline.Add(drawn);
        world.RunFrames();
        // The mask reaches 0.5 from the centre and the red square 1, so 0.4 is red and 0.8 is cut
        // away.
        Assert.Equal(new Color32(255, 0, 0), world.At(0.4f, 0.4f));
        Assert.Equal(0, world.At(0.8f, 0.8f).R);
        // The point (-3, 0) is pixel (12, 45), inside the scissor of 30 by 60; (-3, 1.5) is at row
        // 78, above it.
        Assert.Equal(new Color32(0, 0, 255), world.At(-3, 0));
        Assert.Equal(0, world.At(-3, 1.5f).B);
    }

    [Fact]
    public void Several_samples_soften_an_edge()
    {
        WindowWorld.Square("Tilted", WindowWorld.Paint(Color.White), 0, 0).Transform.LocalEuler = new Vector3(0, 0, 20);
        // Draws the tilted square with that many samples and counts the pixels that are neither
        // nearly black nor nearly white.
        int Greys(int samples)
        {
            world.Camera.Target = new RenderTarget(64, 64, 24, TextureFormat.Default, samples);
            world.Camera.Draw();
            var read = new Texture(64, 64);
            RenderTarget.Active = world.Camera.Target;
            read.ReadTarget(new PixelRect(0, 0, 64, 64));
            RenderTarget.Active = null;
            // The index splits into column i % 64 and row i / 64; adding 0.5 hits the middle of
            // the pixel.
            return Enumerable.Range(0, 64 * 64).Count(i => read.Sample((i % 64 + 0.5f) / 64, (i / 64 + 0.5f) / 64).R is > 0.1f and < 0.9f);
        }
        Assert.Equal(0, Greys(1));
        // At 16 pixels a unit the outline is 64 pixels long, so blended pixels number in the tens;
        // the range leaves room for drivers.
        Assert.InRange(Greys(4), 20, 200);
    }

    [Fact]
    public void A_scaled_capture_is_a_picture_file_of_the_same_pixels()
    {
        RenderTarget large = new(1920, 1080, 24), small = new(240, 135);
        (world.Camera.Target, world.Camera.Background) = (large, Blue);
        // It covers x from -3 to 0. In the small picture a unit is 33.75 pixels, so column 60 (x =
        // -1.8) is red and column 200 (x = 2.4) shows the blue background.
        WindowWorld.Square("Left", WindowWorld.Paint(Red), -1.5f, 0).Transform.LocalScale = new Vector3(3, 4, 1);
        world.RunFrames();
        // No target is made active here by hand: ReadTarget relies on the copy leaving the small
        // one active, and the last line lets go of it.
        Draw.Copy(large, small);
        var capture = new Texture(240, 135);
        capture.ReadTarget(new PixelRect(0, 0, 240, 135));
        var image = new Desktop.Graphics.SkiaImageCodec().Decode(capture.EncodePng());
        Assert.Equal((240, 135), (image.Width, image.Height));
        // Row 60, column 60, four bytes a pixel.
        Assert.Equal([255, 0, 0, 255], image.Pixels.AsSpan((60 * 240 + 60) * 4, 4).ToArray());
        Assert.Equal([0, 0, 255, 255], image.Pixels.AsSpan((60 * 240 + 200) * 4, 4).ToArray());
        RenderTarget.Active = null;
    }

    [Fact]
    public void The_picture_follows_the_window_and_fills_it_at_any_drawing_size()
    {
        WindowWorld.Square("All", WindowWorld.Paint(Red), 0, 0).Transform.LocalScale = new Vector3(50, 50, 1);
        // The picture is drawn at half the window's size, yet the window's last pixel (159, 89)
        // must still be red.
        Screen.SetSize(80, 45);
        world.RunFrames(2);
        Assert.Equal((80, 45), (RenderPipeline.Picture.Width, RenderPipeline.Picture.Height));
        Assert.Equal([255, 0, 0], world.Device.ReadWindow(159, 89)[..3]);
        for (var i = 0; i < 6; i++)
        {
            world.Window.SetSize(200 + i * 40, 120);
            world.RunFrames(3);
            Assert.Equal(Screen.Width, RenderPipeline.Picture.Width);
        }
        // The last round set 200 + 5 * 40 = 400.
        Assert.Equal(400, world.Window.Width);
        Assert.Equal([255, 0, 0], world.Device.ReadWindow(399, 119)[..3]);
    }

    /// <summary>A red square cut out by a smaller mask, and a blue one cut by a scissor.</summary>
    private sealed class Masked(MeshRenderer shape) : IDrawable
    {
        private readonly Material mask = new(Shader.Find("UI/Mask")!), red = new(Shader.Find("UI/Default")!), blue = new(Shader.Find("UI/Default")!);
        public int Layer => 0;
        public Bounds Bounds => new(new Vector3(0, 0, 5), Vector3.One * 5);

        public void AddDraws(Camera? camera, DrawList list)
        {
            if (camera == null) return;
            // The shape only lends its mesh; left enabled, it would draw itself as well.
            shape.Enabled = false;
            red.Set("_Color", Red);
            blue.Set("_Color", Blue);
            Matrix4x4 place = Matrix4x4.CreateTranslation(0, 0, 5), large = Matrix4x4.CreateScale(2) * place;
            // Raises the stencil from 0 to 1 where the small square lies. The red one passes only
            // at 1, so its sorting order must be the later one.
            list.Add(shape.Mesh!, 0, mask, place, new DrawOptions { Stencil = new StencilState(true, 0, StencilChange.Increase) });
            list.Add(shape.Mesh!, 0, red, large, new DrawOptions { Stencil = new StencilState(true, 1), SortingOrder = 1 });
            list.Add(shape.Mesh!, 0, blue, Matrix4x4.CreateScale(10) * place, new DrawOptions { Scissor = new PixelRect(0, 0, 30, 60), SortingOrder = 2 });
        }
    }
}
