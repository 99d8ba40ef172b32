/*
 * Checks what the lights hand to the shaders, both as global values and as values on the renderers
 * of one figure. CustomLightInfo registers scene lights with CustomLightManager, which exists only
 * while there are lights, and CustomRoleLight lights a single target. The tests place each light
 * at a telling x, run frames so that the values are written, and read them back through
 * Shader.Globals or GetValues.
 */
using Engine.Physics;
using EngineCenter;
using Game.Effects;
using Game.Effects.Scripts;
using Game.Scenery.Lights;
using Game.Scenery.Views;
using Game.Story.World;

namespace Game.Tests.Scenery;

public sealed class LightTests : IDisposable
{
    private readonly GameWorld game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Shaders_learn_of_the_first_four_lights_that_shine()
    {
        var lights = Enumerable.Range(1, 6).Select(i => Add(LightKind.Point, i)).ToArray();
        // Each light's x is its number, so the vector lists who was chosen. Light 2 has no
        // strength and is passed over, which lets 5 in.
        lights[1].intensity = 0;
        game.World.RunFrames();
        Assert.Equal(new Vector4(1, 3, 4, 5), Shader.Globals.GetVector("_CustomLightPosX"));
        (lights[2].isAutoCurve, lights[2].animationCurve) = (true, new(new CurveKey(0, 1), new CurveKey(0.5f, 0), new CurveKey(1, 0)));
        // By now the curve has fallen to zero, so light 3 drops out and 6 takes the free place.
        game.World.RunFrames(20);
        Assert.Equal(new Vector4(1, 4, 5, 6), Shader.Globals.GetVector("_CustomLightPosX"));

        foreach (var light in lights) light.Node.DestroyNow();
        // Once the last light is gone the manager, its node and its shader values have to go too,
        // and a later light must be able to bring them back.
        game.World.RunFrames(2);
        Assert.False(CustomLightManager.isExist);
        Assert.True(Scene.Find(CustomLightManager.DefineSupportName) == null);
        Assert.Equal(Vector4.Zero, Shader.Globals.GetVector("_CustomLightPosX"));
        Add(LightKind.Point, 7);
        game.World.RunFrames();
        Assert.Equal(7, Shader.Globals.GetVector("_CustomLightPosX").X);
    }

    [Fact]
    public void Figures_are_lit_by_their_own_light_while_the_scene_has_no_sun()
    {
        var figure = new Node("figure").Add<MeshRenderer>();
        var node = new Node("role light") { Active = false };
        var own = node.Add<CustomRoleLight>();
        (own.target, own.isOverrideScenceColorSetting, own.lightColor) = (figure.Transform, true, new(0.5f, 0, 0));
        node.Active = true;
        // There is no directional light yet, so the figure carries the colour of its own light.
        Assert.Equal(0.5f, Seen().GetVector("_DirectionalLightColor").X);

        var (first, second) = (Add(LightKind.Directional, 1), Add(LightKind.Directional, 2));
        second.lightColor = new(0, 1, 0);
        game.World.RunFrames();
        // A sun clears the colour on the figure, as a value left on the renderer would hide the
        // global one. Of two suns the newer counts, and the older takes over when that one is
        // switched off.
        Assert.Equal(Vector4.Zero, Seen().GetVector("_DirectionalLightColor"));
        Assert.Equal(new Vector4(0, 1, 0, 1), Shader.Globals.GetVector("_DirectionalLightColor"));
        second.Enabled = false;
        Assert.Same(first, CustomLightManager.Instance.CustomDirectionLight);
        first.Enabled = false;
        game.World.RunFrames();
        Assert.Equal(0.5f, Seen().GetVector("_DirectionalLightColor").X);
        own.Enabled = false;
        Assert.Equal(0, Seen().GetFloat("_FakeLightAttenEnd"));

        ShaderValues Seen()
        {
            var values = new ShaderValues();
            figure.GetValues(values);
            return values;
        }
    }

    /// <summary>Each writes its own values on the parts of a figure.</summary>
    [Fact]
    public void A_figure_with_its_own_light_dissolves_stays_bright_and_darkens_in_the_shade()
    {
        var figure = new Node("figure");
        figure.Add<WorldItemControl>();
        var body = new Node("body", figure.Transform).Add<SkinnedRenderer>();
        body.Material = new(Shader.Find("UI/Default")!);
        var light = new Node("role light") { Active = false }.Add<CustomRoleLight>();
        (light.target, light.isOverrideScenceColorSetting) = (figure.Transform, true);
        light.Node.Active = true;
        var tint = figure.Add<Discolouring>();
        tint.Enabled = false;
        tint.Enabled = true;
        CommonEffect.Instance.ReInit();
        CommonEffect.Instance.SetRoleBright(figure, true);
        // Contact is reported by hand here, so no physics step is needed.
        new Node("shade").Add<SceneShadowColliderTriger>().Inside(figure.Add<HitBox>());
        var burn = figure.Add<EffectScript_DissolveDirection>();
        burn.Init(new RoleDissolveEffectSO());
        burn.DoDissolve(false, null, null);
        game.World.RunFrames(75);

        string[] names = ["_DissoveThreshold", "_ExcludeControlLight", "_ShadowArea", "_DiscolouringIntensity", "_FakeLightAttenEnd", "_DirectionalLightColor"];
        // Several components write to the same renderer, and none may wipe out the values of
        // another.
        Assert.All(names, name => Assert.True(Seen(name) > 0, name));
        var sun = Add(LightKind.Directional, 1);
        game.World.RunFrames();
        // The sun takes away only the directional colour, and the reach of the figure's own light
        // stays at 10.
        Assert.Equal((0f, 10f), (Seen("_DirectionalLightColor"), Seen("_FakeLightAttenEnd")));
        light.Enabled = false;
        // Only the values of the role light fall to zero. _ExcludeControlLight has "Light" in its
        // name too but belongs to the brightening, so it stays.
        Assert.All(names, name => Assert.Equal(!name.Contains("Light") || name == "_ExcludeControlLight", Seen(name) > 0));

        float Seen(string name)
        {
            var values = new ShaderValues();
            body.GetValues(values);
            return values.GetFloat(name);
        }
    }

    /// <param name="view">The camera's turn about the vertical.</param>
    [Theory]
    [InlineData("0 90 180 270", 225f, 0)]
    [InlineData("0 90 180 270", 280f, 3)]
    [InlineData("30 150 270", 260f, 2)]
    public void The_light_stands_as_the_sector_of_the_camera_says(string starts, float view, int sector)
    {
        // The expected sectors agree with 270 minus the view, taken around the circle: 225 gives
        // 45 in sector 0, and 280 gives 350 in sector 3. With starts at 30, 150 and 270, a view of
        // 260 gives 10, which lies before the first start and so belongs to the last sector.
        var light = new Node("role light").Add<CustomRoleLight>();
        light.startAngles = [.. starts.Split(' ').Select(float.Parse)];
        light.OverrideCamDir = new Node("seen").Transform;
        light.OverrideCamDir.Euler = new(0, view, 0);
        Assert.Equal(sector, light.GetCurRotIndex());
    }

    private static CustomLightInfo Add(LightKind kind, float x)
    {
        // Kind and place are set while the node sleeps, so the light is complete when it
        // registers.
        var node = new Node("light") { Active = false };
        node.Transform.Position = new(x, 0, 0);
        var light = node.Add<CustomLightInfo>();
        light.lightType = kind;
        node.Active = true;
        return light;
    }
}
