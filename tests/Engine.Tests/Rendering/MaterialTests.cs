/*
 * Checks where a shader value comes from, which keywords make variants, how renderers copy
 * materials, and which passes of a shader are drawn. Each test shows a few meshes in a DrawnWorld,
 * runs frames and reads the recorded draws. Shader.Globals is static state that two of the tests
 * set, so leftovers there could reach other tests.
 */
namespace Engine.Tests.Rendering;

public sealed class MaterialTests : IDisposable
{
    private static readonly ShaderProperty Tone = "_Tone";
    private readonly DrawnWorld world = new();

    public void Dispose() => world.Dispose();

    /// <summary>Each nearer layer hides the farther ones; taken away one after the other they come to light.</summary>
    [Theory]
    [InlineData("float _Tone 7", "5 4 3 2 7 7")]
    [InlineData("global float _Tone 7", "5 4 3 2 1 7")]
    public void A_value_comes_from_the_nearest_layer_that_has_it(string declaration, string expected)
    {
        var material = DrawnWorld.NewMaterial(declaration, "result = vec4(_Tone);");
        var renderer = DrawnWorld.Show("Thing", material);
        ShaderValues Bag(float tone)
        {
            var bag = new ShaderValues();
            bag.Set(Tone, tone);
            return bag;
        }
        var drawn = new Handmade { Material = material, Values = Bag(5) };
        var seen = new List<float>();
        void Look(string mesh)
        {
            // First takes the earliest match, so this counts on Device.Passes holding just the
            // frame that was run here.
            world.RunFrames();
            seen.Add(world.Device.Passes.SelectMany(pass => pass.Draws).First(draw => draw.Mesh == mesh).Value("_Tone")!.Value.X);
        }

        // The tones give the rank, from far to near: global 1, material 2, renderer 3, renderer
        // for one part 4, draw options 5. The default in the declaration is 7.
        Shader.Globals.Set(Tone, 1);
        material.Set(Tone, 2);
        renderer.SetValues(Bag(3));
        renderer.SetValues(Bag(4), 0);
        RenderPipeline.Add(drawn);
        Look("Handmade");
        Look("Thing");
        renderer.SetValues(null, 0);
        Look("Thing");
        renderer.SetValues(null);
        Look("Thing");
        // The new material has no tone of its own. A plain property now takes its default 7 and
        // passes over the global 1; one declared as global takes the 1, and 7 only once the
        // globals are cleared.
        renderer.Material = new Material(material.Shader);
        Look("Thing");
        Shader.Globals.Clear();
        Look("Thing");
        Assert.Equal(expected, string.Join(' ', seen));
    }

    [Fact]
    public void Only_listed_keywords_make_variants()
    {
        var material = DrawnWorld.NewMaterial("keywords SNOW RAIN FOG", name: "Test/Weather");
        DrawnWorld.Show("Thing", material);
        string Keywords()
        {
            world.RunFrames();
            return world.Device.Passes.Last(pass => pass.Draws.Count > 0).Draws[0].Keywords;
        }
        Assert.Equal("", Keywords());
        var created = world.Device.CreatedCount;
        material.SetKeyword("UNHEARD_OF", true);
        Assert.Equal("", Keywords());
        // A keyword the shader doesn't list must not create anything on the device.
        Assert.Equal(created, world.Device.CreatedCount);
        Shader.Globals.SetKeyword("RAIN", true);
        Assert.Equal("RAIN", Keywords());
        material.SetKeyword("SNOW", true);
        // The names follow the order of the declaration, not the order in which they were set.
        Assert.Equal("SNOW RAIN", Keywords());
        material.SetKeyword("SNOW", false);
        Assert.Equal("RAIN", Keywords());
        // Two variants were added, "RAIN" and "SNOW RAIN"; going back to "RAIN" used the one
        // already there.
        Assert.Equal(created + 2, world.Device.CreatedCount);
    }

    [Fact]
    public void An_own_material_is_a_copy_that_the_renderer_shows()
    {
        var shared = DrawnWorld.NewMaterial("float _Tone 1");
        (shared.Name, var first, var second) = ("Wood", DrawnWorld.Show("A", shared), DrawnWorld.Show("B", shared));
        // The first read makes the copy and puts it on the renderer; later reads return that same
        // copy until another material is assigned.
        var own = first.OwnMaterial!;
        own.Set(Tone, 5);
        Assert.Equal("Wood (Instance)", own.Name);
        Assert.Same(own, first.Material);
        Assert.Same(own, first.OwnMaterial);
        Assert.Same(shared, second.Material);
        Assert.Equal(1, shared.GetFloat(Tone));

        first.Material = shared;
        Assert.Same(shared, first.Material);
        // With the shared material back in place, a read makes a new copy, while the old one keeps
        // its tone of 5.
        Assert.NotSame(own, first.OwnMaterial);
        Assert.Equal(5, own.GetFloat(Tone));

        own.Shader = DrawnWorld.NewMaterial("float _Other 3", name: "Test/Other").Shader;
        // A stored value outlives the change of shader, though HasProperty follows the new
        // shader's declarations; _Other was not set and gives its default 3.
        Assert.Equal(5, own.GetFloat(Tone));
        Assert.Equal(3, own.GetFloat("_Other"));
        Assert.False(own.HasProperty(Tone));
    }

    [Fact]
    public void A_broken_shader_is_reported_once_and_drawn_in_magenta()
    {
        DrawnWorld.Show("Broken", DrawnWorld.NewMaterial("keywords BAD", "\n#ifdef BAD\n#error\n#endif\nresult = vec4(1.0);", "Test/Broken"));
        DrawnWorld.Show("Good", DrawnWorld.NewMaterial(), 11);
        world.RunFrames(3);
        // Three frames draw the broken shader, yet just one error may be reported. Its mesh still
        // appears in Order, ahead of the good one because it is nearer.
        var error = Assert.Single(world.TakeErrors());
        Assert.Contains("Test/Broken", error);
        Assert.Equal("Broken Good", world.Order);
    }

    [Fact]
    public void Detail_levels_pick_one_block_of_passes()
    {
        var shader = new Shader(ShaderText.Parse("""
            shader "Test/Water"
            detail 300
            pass "fine"
              fragment { result = vec4(1.0); }
            pass "foam"
              fragment { result = vec4(1.0); }
            detail 200
            pass "plain"
              fragment { result = vec4(1.0); }
            """));
        DrawnWorld.Show("Water", new Material(shader));
        string Passes(int limit)
        {
            shader.DetailLimit = limit;
            world.RunFrames();
            return string.Join(' ', world.Device.Passes.SelectMany(pass => pass.Draws).Select(draw => draw.Pass));
        }
        // A block is picked as a whole, so 300 gives both of its passes. The limit 100 is below
        // both blocks and still gets the lowest one, so something is drawn.
        Assert.Equal("plain", Passes(0));
        Assert.Equal("fine foam", Passes(300));
        Assert.Equal("plain", Passes(100));
    }

    private sealed class Handmade : IDrawable
    {
        private readonly Mesh mesh = DrawnWorld.NewMesh("Handmade");
        public required Material Material { get; init; }
        public required ShaderValues Values { get; init; }
        public int Layer => 0;
        public Bounds Bounds => new(new Vector3(0, 0, 5), Vector3.One);

        public void AddDraws(Camera? camera, DrawList list)
        {
            // Without a camera nothing is added. The values travel with the draw itself, which
            // makes them the nearest layer.
            if (camera != null) list.Add(mesh, 0, Material, Matrix4x4.CreateTranslation(0, 0, 5), new DrawOptions { Values = Values });
        }
    }
}
