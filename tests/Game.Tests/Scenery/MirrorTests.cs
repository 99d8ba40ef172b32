/*
 * Checks the mirror's extra picture and the water's depth picture by counting the passes that the
 * recording device has seen, told apart by the name of their target. The constructor sets up an
 * eye looking down at a mirror on layer 13 and two things on layer 8, and the tests then change
 * layers, switches or cameras and run frames. Two static switches are touched and have to be set
 * back.
 */
using Game.Cameras;
using Game.Effects.PostProcessing;
using Game.Scenery.Water;

namespace Game.Tests.Scenery;

public sealed class MirrorTests : IDisposable
{
    private readonly GameWorld game = new();
    private readonly RecordingDevice device = (RecordingDevice)RenderPipeline.Device;
    private readonly CMirrorReflection mirror;
    private readonly Camera camera;

    public MirrorTests()
    {
        camera = new Node("eye").Add<Camera>();
        camera.Transform.Position = new(0, 3, -10);
        camera.Transform.LookAt(Vector3.Zero);
        mirror = Show("mirror", 13, Vector3.Zero).Node.Add<CMirrorReflection>();
        mirror.m_ReflectLayers = 1 << 8;
        Show("figure", 8, new(0, 1, 0));
        Show("sunken", 8, new(0, -3, 0));
    }

    public void Dispose()
    {
        // The switch is static and would otherwise stay off for the tests that follow.
        CMirrorReflection.SetEnable(true);
        game.Dispose();
    }

    [Theory]
    [InlineData(1 << 8, true, 1)]
    [InlineData(1 << 8, false, 0)]
    [InlineData(1 << 8 | 1, true, 0)]
    [InlineData(1 << 8 | 1 << 13, true, 0)]
    [InlineData(-1, true, 0)]
    public void A_mirror_shows_its_layers_and_never_itself(int layers, bool isOn, int pictures)
    {
        mirror.m_ReflectLayers = layers;
        CMirrorReflection.SetEnable(isOn);
        game.World.RunFrames(2);
        // A mask of layer 8 alone gives a picture. Masks that also hold layer 0 or the mirror's
        // own layer 13 give none, and -1 holds all layers.
        Assert.Equal(pictures, Reflections().Count());
        Assert.Equal(!isOn, Shader.Globals.IsKeywordOn("_GLOBAL_MIRRORREFLECT_OFF"));
    }

    [Fact]
    public void Everything_is_as_it_was_after_the_reflection_and_nothing_stays_of_it()
    {
        game.World.RunFrames(2);
        // Detail and culling are global state, so whatever the reflection changes has to be back
        // when the frame ends.
        Assert.Equal((230, false), (RenderQuality.ShaderDetail, Draw.InvertCulling));
        var second = new Node("other eye").Add<Camera>();
        second.Transform.Position = new(0, 3, -10);
        second.Transform.LookAt(Vector3.Zero);
        game.World.RunFrames();
        // Each camera that sees the mirror has a reflection node of its own, and all of them go
        // when the mirror is switched off.
        Assert.Equal(2, Scene.Roots.Count(node => node.Name.StartsWith("Mirror Refl")));
        mirror.Enabled = false;
        game.World.RunFrames();
        Assert.DoesNotContain(Scene.Roots, node => node.Name.StartsWith("Mirror Refl"));
        Assert.Empty(Reflections());
    }

    /// <summary>Where it does not need to know, an effect on the picture may.</summary>
    [Theory]
    [InlineData(true, false, 1)]
    [InlineData(true, true, 1)]
    [InlineData(false, true, 1)]
    [InlineData(false, false, 0)]
    public void Water_knows_how_deep_it_is_with_and_without_an_effect(bool needsDepth, bool hasEffect, int pictures)
    {
        camera.Node.Tag = Camera.MainTag;
        GraphicsManager.CreateInstance(null);
        Show("pond", 13, Vector3.Zero).Node.Add<CSimpleWater>();
        CSimpleWater.IsCameraDepthEnable = needsDepth;
        new Node("blur").Add<CDepthOfField>().Enabled = hasEffect;
        game.World.RunFrames(3);
        // The first frames are for settling, and clearing the record here makes the count cover
        // exactly one frame.
        device.Clear();
        game.World.RunFrames();
        // This is reset before the assertion, so a failure cannot carry the static value into
        // other tests.
        CSimpleWater.IsCameraDepthEnable = true;
        // If both the water and the effect want depth, they share one pass.
        Assert.Equal(pictures, device.Passes.Count(static pass => pass.Target == "Depth"));
    }

    private IEnumerable<RecordedPass> Reflections() => device.Passes.Where(pass => pass.Target.StartsWith("__MirrorReflection"));

    private static MeshRenderer Show(string name, int layer, Vector3 at)
    {
        var renderer = new Node(name) { Layer = layer }.Add<MeshRenderer>();
        renderer.Transform.Position = at;
        renderer.Mesh = new(name) { Positions = [new(-1, 0, -1), new(-1, 0, 1), new(1, 0, 1)] };
        renderer.Mesh.SetIndices([0, 1, 2]);
        renderer.Material = new(Shader.Find("UI/Default")!);
        return renderer;
    }
}
