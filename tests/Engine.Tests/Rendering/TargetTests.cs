/*
 * Checks render targets, command lists, instancing, image effects and cameras by what reaches the
 * recording device of a DrawnWorld. xUnit makes a new instance for each test and disposes it
 * afterwards, so no world is shared. A test shows nodes or issues draws, runs frames, then reads
 * passes, handle counts and logged errors. TakeErrors empties the log as it reads, so each count
 * covers only what came since the last look.
 */
namespace Engine.Tests.Rendering;

public sealed class TargetTests : IDisposable
{
    private readonly DrawnWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_released_target_serves_the_next_one_who_wants_the_same()
    {
        // Sizes below one are raised to one, so zero and a negative height still give a 1 x 1
        // target.
        RenderTarget empty = new(0, -3);
        Assert.Equal((1, 1), (empty.Width, empty.Height));
        var first = RenderTarget.Take(64, 32, 24);
        RenderTarget.Release(first);
        // One row more is enough for a different target; the released one only serves a request
        // with equal numbers.
        Assert.NotSame(first, RenderTarget.Take(64, 33, 24));
        Assert.Same(first, RenderTarget.Take(64, 32, 24));
        RenderTarget.Release(first);
        // The second release of the same target is refused with one logged line.
        RenderTarget.Release(first);
        Assert.Single(world.TakeErrors());
        world.RunFrames(17);
        // The variable still holds its reference, so this is only true because a destroyed object
        // compares equal to null.
        Assert.True(first == null, "unused targets go after a while");
    }

    [Fact]
    public void A_list_gives_back_what_it_forgets_and_copies_nothing_onto_itself()
    {
        var list = new CommandList("List");
        list.TakeTemporary("_Half", 32, 32, 0, TextureFilter.Bilinear, TextureFormat.Default);
        list.Copy(default, "_Half");
        // Copying a texture onto itself logs an error and makes no pass. The list runs twice,
        // hence two errors below.
        list.Copy("_Half", "_Half");
        list.Execute();
        var created = world.Device.CreatedCount;
        // Forgets the passes of the first run, so that the single pass found below belongs to the
        // second.
        world.Device.Clear();
        list.Execute();
        // The first run returned its temporary texture, so the second finds it again and creates
        // nothing.
        Assert.Equal(created, world.Device.CreatedCount);
        Assert.Null(Shader.Globals.GetTexture("_Half"));
        Assert.Equal(2, world.TakeErrors().Length);
        Assert.Equal("_Half", Assert.Single(world.Device.Passes).Target);

        RenderTarget target = new(8, 8);
        Draw.Copy(target, target);
        Assert.Single(world.TakeErrors());
    }

    [Fact]
    public void Instances_go_in_batches_that_keep_their_values()
    {
        var grass = DrawnWorld.NewMaterial("instance vector _Tint", "result = _Tint;", "Test/Grass");
        grass.Instancing = true;
        var worlds = new Matrix4x4[2500];
        Array.Fill(worlds, Matrix4x4.CreateTranslation(0, 0, 5));
        var values = new ShaderValues();
        values.Set("_Wind", 1);
        // 2500 matrices go out in slices from 0, 1023 and 2046, the last one with the remaining
        // 454.
        for (var from = 0; from < worlds.Length; from += 1023)
            Draw.Instanced(DrawnWorld.NewMesh("Blade"), 0, grass, worlds.AsSpan(from, Math.Min(1023, worlds.Length - from)), values);
        // Values and matrices are overwritten before the frame is drawn, so the queued batches
        // must not depend on the caller's arrays staying as they were.
        values.Set("_Wind", 9);
        Array.Clear(worlds);
        world.RunFrames();
        Assert.Equal([1023, 1023, 454], world.Device.Passes.SelectMany(pass => pass.Draws).Select(draw => draw.Instances));
        world.RunFrames();
        // Instanced draws last for one frame; without new calls the next one is empty.
        Assert.Equal("", world.Order);
        Assert.Empty(world.TakeErrors());
        // The whole array in one call, instead of slices of at most 1023, is an error, and three
        // such calls together log one line.
        for (var i = 0; i < 3; i++) Draw.Instanced(DrawnWorld.NewMesh("Blade"), 0, grass, worlds);
        Assert.Single(world.TakeErrors());
        grass.Instancing = false;
        Draw.Instanced(DrawnWorld.NewMesh("Blade"), 0, grass, worlds);
        Assert.Single(world.TakeErrors());
    }

    /// <summary>
    /// A first round and 20 frames bring the handle count to its resting level. After 100 more
    /// rounds it must be back there, so neither destroyed objects nor merely forgotten ones may
    /// keep a handle.
    /// </summary>
    [Fact]
    public void Lost_and_destroyed_things_leave_the_device()
    {
        var paint = DrawnWorld.NewMaterial("texture _MainTex white", "result = texture(_MainTex, vec2(0.0));");
        DrawnWorld.Show("Thing", paint);
        MakeAndDrop(paint);
        world.RunFrames(20);
        var before = world.Device.HandleCount;
        for (var i = 0; i < 100; i++) MakeAndDrop(paint);
        // The materials and textures of the rounds are only dropped, not destroyed, so their
        // finalizers have to run before the frames that follow.
        GC.Collect();
        GC.WaitForPendingFinalizers();
        world.RunFrames(20);
        Assert.Equal(before, world.Device.HandleCount);
        Assert.Empty(world.TakeErrors());
    }

    [Fact]
    public void The_picture_follows_the_window_without_leaving_old_ones_behind()
    {
        DrawnWorld.Show("Thing", DrawnWorld.NewMaterial());
        world.Camera.Node.Add<Inverted>();
        world.RunFrames(20);
        var before = world.Device.HandleCount;
        for (var i = 0; i < 30; i++)
        {
            // Each size is new, from 300 x 200 to 503 x 229, so no earlier picture fits again and
            // the old ones must go by themselves.
            world.Resize(300 + i * 7, 200 + i);
            world.RunFrames();
            Assert.Equal((300 + i * 7, 200 + i), (RenderPipeline.Picture.Width, RenderPipeline.Picture.Height));
        }
        world.RunFrames(20);
        Assert.Equal(before, world.Device.HandleCount);
    }

    /// <summary>
    /// Three renderers each lose something else: Sign its texture, Gone its mesh, Bare its
    /// material. Only Sign is still drawn, with the grey texture its shader names as default.
    /// </summary>
    [Fact]
    public void What_uses_a_destroyed_asset_is_drawn_without_it()
    {
        Material textured = DrawnWorld.NewMaterial("texture _MainTex grey", "result = texture(_MainTex, vec2(0.0));"), lost = DrawnWorld.NewMaterial(name: "Test/Lost");
        textured.MainTexture = new Texture(8, 8) { Name = "Board" };
        MeshRenderer sign = DrawnWorld.Show("Sign", textured), gone = DrawnWorld.Show("Gone", textured), bare = DrawnWorld.Show("Bare", lost);
        world.RunFrames();
        Assert.Equal("Board", world.Device.Passes[^1].Draws[0].Texture("_MainTex"));
        textured.MainTexture.DestroyNow();
        gone.Mesh!.DestroyNow();
        lost.DestroyNow();
        world.RunFrames();
        Assert.Equal("Sign", world.Order);
        Assert.Equal("Grey", world.Device.Passes[^1].Draws[0].Texture("_MainTex"));
        Assert.Empty(world.TakeErrors());
    }

    /// <summary>
    /// The device's record as text must be the same with and without the failing effect, while its
    /// exception is logged once in each of the two frames.
    /// </summary>
    [Fact]
    public void An_effect_that_fails_costs_only_itself()
    {
        DrawnWorld.Show("Thing", DrawnWorld.NewMaterial());
        world.Camera.Node.Add<Inverted>();
        world.RunFrames(2);
        var whole = world.Device.ToString();
        world.Camera.Node.Add<Broken>();
        world.RunFrames(2);
        Assert.Equal(whole, world.Device.ToString());
        Assert.Equal(2, world.TakeErrors().Length);
    }

    [Fact]
    public void Each_camera_draws_whoever_is_switched_off_meanwhile()
    {
        var second = DrawnWorld.NewCamera("Second", 1);
        DrawnWorld.NewCamera("Third", 2);
        // Runs once Main has drawn. Main's pass therefore stays, Second is skipped because it is
        // off when its turn comes, and Third still draws.
        world.Camera.Node.Add<AfterDraw>().Call = () => second.Enabled = world.Camera.Enabled = false;
        DrawnWorld.Show("Thing", DrawnWorld.NewMaterial());
        world.RunFrames();
        Assert.Equal(["Main", "Third"], world.Device.Passes.Select(pass => pass.Name));
    }

    [Fact]
    public void A_camera_that_sees_no_layer_paints_no_sky()
    {
        world.Camera.Clear = CameraClear.Sky;
        SceneLook.Sky = DrawnWorld.NewMaterial();
        world.RunFrames();
        Assert.Equal("Sky", world.Order);
        world.Camera.CullingMask = 0;
        world.RunFrames();
        Assert.Equal("", world.Order);
    }

    private sealed class AfterDraw : Component, IAfterDraw
    {
        /// <summary>
        /// Kept out of storage, as a delegate is no storable value; while it is null nothing
        /// happens after the draw.
        /// </summary>
        [NotStored] public Action? Call;
        void IAfterDraw.AfterDraw(Camera camera) => Call?.Invoke();
    }

    private sealed class Broken : Component, IImageEffect
    {
        public void DrawImage(RenderTarget source, RenderTarget destination) => throw new InvalidOperationException("on purpose");
    }

    /// <summary>
    /// Despite its name it copies the picture unchanged, which is enough to send the camera's image
    /// through an effect.
    /// </summary>
    private sealed class Inverted : Component, IImageEffect
    {
        public void DrawImage(RenderTarget source, RenderTarget destination) => Draw.Copy(source, destination);
    }

    /// <summary>
    /// A method of its own, so that no local variable of the test keeps the new material and
    /// texture reachable when the collector runs.
    /// </summary>
    private void MakeAndDrop(Material paint)
    {
        var renderer = DrawnWorld.Show("Passing", new Material(paint) { MainTexture = new Texture(4, 4) });
        var target = new RenderTarget(16, 16, 24);
        Draw.Copy(Texture.White, target);
        world.RunFrames();
        renderer.Node.DestroyNow();
        // A static reference to the target would outlive this method.
        RenderTarget.Active = null;
        target.Destroy();
    }
}
