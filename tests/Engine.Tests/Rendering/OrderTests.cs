/*
 * Checks the order of draws within a camera, of passes within a frame, and of cameras among each
 * other, and that a failing drawable doesn't spoil the rest. The tests read Order or the device's
 * full transcript. Failing, Effect and MirrorNode plug into the pipeline as drawable, image effect
 * and pre-draw hook; the last two also assert the state they are called in, such as the active
 * target and the current camera.
 */
namespace Engine.Tests.Rendering;

public sealed class OrderTests : IDisposable
{
    private readonly DrawnWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void Draws_follow_layer_order_queue_and_distance()
    {
        var paint = DrawnWorld.NewMaterial();
        void Put(string name, int queue, float z, int order = 0, int layer = 0)
        {
            var renderer = DrawnWorld.Show(name, new Material(paint) { Queue = queue }, z);
            (renderer.SortingOrder, renderer.SortingLayer) = (order, layer);
        }
        // Mixed on purpose, so the order of creation can't give the right answer. The layer counts
        // first, so layer1 comes last despite its order of -5; then the sorting order, which puts
        // o303 with queue 3900 before o304 with 2500; then the queue.
        Put("layer1", 3000, 90, -5, 1);
        Put("o401", 3000, 50, 401);
        Put("o304", 2500, 5, 304);
        Put("o301", 3000, 3, 301);
        Put("o303", 3900, 70, 303);
        Put("q3500", 3500, 60);
        Put("q3499near", 3499, 20);
        Put("q3499far", 3499, 40);
        Put("q3498", 3498, 10);
        Put("q2499", 2499, 5);
        Put("far", 2000, 99);
        Put("near", 2000, 2);
        SceneLook.Sky = paint;
        world.Camera.Clear = CameraClear.Sky;
        world.RunFrames();
        // Within one queue, 2000 goes from near to far and 3499 from far to near. The sky comes
        // between 2499 and 3498, behind what is blended over it.
        Assert.Equal("near far q2499 Sky q3498 q3499far q3499near q3500 o301 o303 o304 o401 layer1", world.Order);
    }

    [Theory]
    [InlineData("bounds")]
    [InlineData("draws")]
    public void What_fails_is_told_once_and_the_rest_is_drawn(string where)
    {
        var paint = DrawnWorld.NewMaterial();
        DrawnWorld.Show("first", paint, 1);
        RenderPipeline.Add(new Failing(where));
        DrawnWorld.Show("last", paint, 2);
        for (var frame = 0; frame < 3; frame++)
        {
            world.RunFrames();
            // The mesh "half" was already in the list when AddDraws threw, so its absence shows
            // that draws of a failed call are taken back.
            Assert.Equal("first last", world.Order);
        }
        Assert.Single(world.TakeErrors());
    }

    private sealed class Failing(string where) : IDrawable
    {
        public int Layer => 0;
        public Bounds Bounds => where == "bounds" ? throw new InvalidOperationException() : new(new(0, 0, 5), Vector3.One);

        public void AddDraws(Camera? camera, DrawList list)
        {
            list.Add(DrawnWorld.NewMesh("half"), 0, DrawnWorld.NewMaterial(), Matrix4x4.Identity, default);
            throw new InvalidOperationException();
        }
    }

    [Fact]
    public void One_camera_runs_its_passes_in_order_and_the_next_one_draws_on()
    {
        var paint = DrawnWorld.NewMaterial();
        DrawnWorld.Show("Thing", paint);
        var sun = new Node("Sun").Add<Light>();
        (sun.Kind, sun.Shadows, SceneLook.Sun) = (LightKind.Directional, LightShadows.Hard, sun);
        world.Camera.DepthTexture = true;
        var list = new CommandList("List");
        list.DrawMesh(DrawnWorld.NewMesh("Extra"), Matrix4x4.Identity, paint);
        world.Camera.Attach(list);
        world.Camera.Node.Add<Effect>().Text = "First";
        world.Camera.Node.Add<Effect>().Text = "Second";
        var second = DrawnWorld.NewCamera("Second", 1);
        (second.Clear, second.Orthographic) = (CameraClear.Nothing, true);
        var empty = DrawnWorld.NewCamera("Empty", 2);
        (empty.Clear, empty.CullingMask) = (CameraClear.Depth, 0);
        // The command list's mesh follows the scene in Main, and the effects run in the order they
        // were added. Of the two passes called Second, the first is the effect and the other the
        // camera, which clears nothing and draws onto the same picture. Empty culls everything and
        // leaves no pass.
        world.RunFrames();
        Assert.Equal("""
            SunShadow > SunShadow, clear depth
              Test/Plain Thing
            Depth > Depth, clear depth
              Test/Plain Thing
            Main > Picture, clear color, clear depth
              Test/Plain Thing
              Test/Plain Extra
            First > Picture
              Hidden/Copy FullScreen
            Second > Picture
              Hidden/Copy FullScreen
            Second > Picture
              Test/Plain Thing

            """, world.Device.ToString());
    }

    [Fact]
    public void A_mirror_in_a_mirror_draws_one_nested_camera()
    {
        var inner = DrawnWorld.NewCamera("Mirror", 0);
        // Switched off, the camera draws only when a mirror calls Inner.Draw.
        inner.Enabled = false;
        inner.Target = new RenderTarget(64, 64, 24);
        foreach (var name in (string[])["A", "B"])
        {
            var mirror = DrawnWorld.Show(name, DrawnWorld.NewMaterial()).Node.Add<MirrorNode>();
            mirror.Inner = inner;
        }
        world.RunFrames();
        // One Mirror pass for each of the two mirrors: the inner camera sees them too, but must
        // not open further passes for them.
        Assert.Equal(2, world.Device.Passes.Count(pass => pass.Name == "Mirror"));
        // DepthTexture is set in BeforeDraw and still takes effect in the same frame.
        Assert.Equal(1, world.Device.Passes.Count(pass => pass.Name == "Depth"));
        Assert.False(Draw.InvertCulling);
        Assert.All(world.Device.Passes.Single(pass => pass.Name == "Main").Draws, draw => Assert.False(draw.State.InvertCulling));
        Assert.All(world.Device.Passes.First(pass => pass.Name == "Mirror").Draws, draw => Assert.True(draw.State.InvertCulling));
    }

    private sealed class Effect : Component, IImageEffect
    {
        public string Text = "";

        public void DrawImage(RenderTarget source, RenderTarget destination)
        {
            Assert.Same(destination, RenderTarget.Active);
            Assert.Equal((source.Width, source.Height, source.Format), (destination.Width, destination.Height, destination.Format));
            // The pass in the transcript takes its name from this material.
            Draw.Copy(source, destination, new Material(Shader.Find("Hidden/Copy")!) { Name = Text });
        }
    }

    private sealed class MirrorNode : Component, IBeforeDraw
    {
        public Camera Inner = null!;

        public void BeforeDraw(Camera camera)
        {
            Assert.Same(camera, Camera.Current);
            camera.DepthTexture = true;
            // This is static state: it must be back to false before the outer camera draws, or its
            // own meshes would be culled the wrong way round.
            Draw.InvertCulling = true;
            Inner.Draw();
            Draw.InvertCulling = false;
            Assert.Same(camera, Camera.Current);
            Assert.Null(RenderTarget.Active);
        }
    }
}
