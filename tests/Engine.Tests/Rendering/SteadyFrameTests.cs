/*
 * Checks that frames stop allocating and creating device objects once everything has been seen,
 * and that draws are grouped by shader. The scene has 1000 renderers sharing a mesh and ten
 * shaders, an instanced draw, and an image effect that copies the picture.
 */
namespace Engine.Tests.Rendering;

public sealed class SteadyFrameTests : IDisposable
{
    private readonly DrawnWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_steady_frame_allocates_nothing_and_changes_little_between_draws()
    {
        Material[] paints = [.. Enumerable.Range(0, 10).Select(i => DrawnWorld.NewMaterial("float _Tone 1", "result = vec4(_Tone);", "Test/Paint" + i))];
        var mesh = DrawnWorld.NewMesh("Thing");
        for (var i = 0; i < 1000; i++)
        {
            // Neighbouring renderers differ in shader and depth, so few shader changes can only
            // come from sorting.
            var renderer = DrawnWorld.Show("Thing", paints[i % 10], 4 + i % 97);
            renderer.Mesh = mesh;
            if (i % 100 == 0) renderer.SetValues(new ShaderValues());
        }
        world.Camera.Node.Add<Copying>();
        var grass = new Material(paints[0]) { Instancing = true };
        var blades = new Matrix4x4[1000];
        Array.Fill(blades, Matrix4x4.CreateTranslation(0, 0, 5));
        void Run()
        {
            for (var i = 0; i < 10; i++)
            {
                Draw.Instanced(mesh, 0, grass, blades);
                world.RunFrames();
            }
        }
        // Warms up first, so that variants, buffers and lists made on first use don't count.
        Run();
        var created = world.Device.CreatedCount;
        Assert.Equal(0, Allocations.Least(Run));
        Assert.Equal(created, world.Device.CreatedCount);
        var draws = world.Device.Passes.Single(pass => pass.Name == "Main").Draws;
        // The 1000 blades add a single draw to the 1000 renderers.
        Assert.Equal(1001, draws.Count);
        // Ten shaders need at least nine changes; the upper limit leaves some room for other
        // sorting.
        Assert.InRange(draws.Zip(draws.Skip(1)).Count(pair => pair.First.Shader != pair.Second.Shader), 9, 40);
    }

    private sealed class Copying : Component, IImageEffect
    {
        public void DrawImage(RenderTarget source, RenderTarget destination) => Draw.Copy(source, destination);
    }
}
