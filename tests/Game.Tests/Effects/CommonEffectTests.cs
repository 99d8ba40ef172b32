/*
 * Checks that the effects on figures change what a renderer shows without spoiling materials that
 * others share, and that the former material comes back afterwards. The constructor makes the
 * shaders and one shared skin, then initialises the CommonEffect singleton. Figure makes a node
 * whose body wears that skin, and Settings puts effect data straight into the singleton. The tests
 * start and stop effects, run frames where components need a turn, and compare materials by
 * identity or read shader values.
 */
using EngineCenter;
using Game.Effects;
using Game.Effects.Scripts;
using Game.Effects.Small;

namespace Game.Tests.Effects;

public sealed class CommonEffectTests : IDisposable
{
    private readonly GameWorld game = new(ResourceLoad.ResourceLoadMode.eAssetDatabase);
    private readonly Material skin;

    public CommonEffectTests()
    {
        // Creating a Shader is enough for Shader.Find to know it by name. The two endings give the
        // variants that hiding and choosing switch to.
        foreach (var ending in new[] { "", "_Invisible", "_Highlight" }) _ = new Shader(ShaderText.Parse($$"""
            shader "Role{{ending}}"
            keywords Dissove SECONDOUTLINE
            color _Color 1 1 1 1
            pass
              vertex { gl_Position = vec4(0.0); }
              fragment { result = _Color; }
            """));
        // Shared by the figures of a test, so a change written to it instead of to a copy shows up
        // on skin itself.
        skin = new Material(Shader.Find("Role")!) { Name = "skin" };
        game.World.RunFrames();
        Effect.ReInit();
    }

    private static CommonEffect Effect => CommonEffect.Instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Hidden_figures_get_a_copy_and_their_own_material_back()
    {
        Settings(new CommonEffectSO { VisibleIndensity = 0.5f });
        var (node, body) = Figure();
        // this one has had a material of its own before, which others still know
        var (flashed, second) = Figure();
        // Reading OwnMaterial gives this renderer a material apart from skin, so stopping must
        // bring back this one and not skin.
        var own = second.OwnMaterial!;

        foreach (var figure in new[] { node, flashed }) Effect.StartRoleInvisibleEffect(figure);
        // A second start must not take the copy for the original, or the stop below would bring
        // back the copy.
        Effect.StartRoleInvisibleEffect(node);
        Assert.Equal(("Role_Invisible", "skin", 0.5f), (body.Material!.Shader.Name, body.Material.Name, body.Material.GetColor("_Color").A));
        Assert.Equal(("Role", "Role"), (skin.Shader.Name, own.Shader.Name));
        // The strength comes first and ends up as alpha: 0.2, 1, 0, 0 becomes the colour (1, 0, 0,
        // 0.2).
        Effect.UpdateRoleVisibleIndensity(node, 0.2f, 1, 0, 0);
        Assert.Equal(new Color(1, 0, 0, 0.2f), body.Material.GetColor("_Color"));

        foreach (var figure in new[] { node, flashed }) Effect.StopRoleInvisibleEffect(figure);
        game.World.RunFrames(2);
        Assert.True(body.Material == skin && second.Material == own);
        // too late: the material is everybody's again
        Effect.UpdateRoleVisibleIndensity(node, 0.2f, 1, 0, 0);
        Assert.Equal(Color.White, skin.GetColor("_Color"));
    }

    [Fact]
    public void Frozen_figures_share_the_ice()
    {
        var ice = new Material(Shader.Find("Role")!);
        Settings(new CommonEffectSO { FrozenMat = ice });
        var (node, body) = Figure();
        Effect.StartRoleFrozenEffect(node);
        Effect.StartRoleFrozenEffect(node);
        // Freezing puts on the configured material itself, not a copy. Stopping may therefore take
        // it off the body but not destroy it, which ice != null checks after two frames.
        Assert.Same(ice, body.Material);
        Effect.StopRoleFrozenEffect(node);
        game.World.RunFrames(2);
        Assert.True(body.Material == skin && ice != null);
    }

    [Fact]
    public void Chosen_things_get_an_outline_and_lose_it()
    {
        var (node, body) = Figure();
        // Nothing has been cached for this node yet, so choosing it changes nothing.
        Effect.SetSelectState(node, true, 255, 0, 0, 255);
        Assert.Same(skin, body.Material);
        Effect.CacheSelectObjSharedMaterials(node);
        // Twice, because the cached materials must outlast the first time the choice is taken
        // back.
        for (var i = 0; i < 2; i++)
        {
            Effect.SetSelectState(node, true, 255, 0, 0, 255);
            Assert.Equal(("Role_Highlight", true), (body.Material!.Shader.Name, body.Material.IsKeywordOn("SECONDOUTLINE")));
            Effect.SetSelectState(node, false, 0, 0, 0, 0);
            Assert.Same(skin, body.Material);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void No_change_outlives_the_battle(bool isRenewed)
    {
        var ice = new Material(Shader.Find("Role")!);
        Settings(new CommonEffectSO { FrozenMat = ice });
        var (hidden, pane) = Figure();
        var (frozen, statue) = Figure();
        Effect.StartRoleInvisibleEffect(hidden);
        Effect.StartRoleFrozenEffect(frozen);
        var (node, body) = Figure();
        Effect.CacheSelectObjSharedMaterials(node);
        Effect.SetSelectState(node, true, 255, 0, 0, 255);
        // Cloned while the outline is on, never cached itself and then switched off; the cleanup
        // has to reach it all the same.
        var sleeping = node.Clone();
        sleeping.Active = false;
        // Either call has to undo hiding, freezing and choosing, without any of them being stopped
        // first.
        if (isRenewed) Effect.ReInit();
        else Effect.Clear();
        game.World.RunFrames(2);
        Assert.All([body, pane, statue], part => Assert.Same(skin, part.Material));
        Assert.Same(skin, sleeping.Get<SkinnedRenderer>(Reach.AllBelow)!.Material);
    }

    [Fact]
    public void A_figure_that_dissolves_gets_its_own_material_back_and_flashes_as_before()
    {
        game.Root.SetUsedAssetBundle(false);
        var (node, body) = Figure();
        // A copy of skin on a second figure, cached as well: restoring the first figure must find
        // skin and not its lookalike.
        var namesake = new Material(skin);
        var (second, other) = Figure();
        other.Material = namesake;
        Effect.CacheRoleSharedMaterials(node);
        Effect.CacheRoleSharedMaterials(second);
        var hit = node.Add<BeHitInfo>();
        hit.mBeHitStrength = 0.5f;
        game.World.RunFrames();
        // The method isn't public, so it is fetched by name and bound to the singleton. The
        // compiler doesn't notice when it is renamed; the test then fails at run time.
        var restore = typeof(CommonEffect).GetMethod("StopDissolveEffect", System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic)!
            .CreateDelegate<Action<SkinnedRenderer>>(Effect);
        var burn = node.Add<EffectScript_DissolveDirection>();
        // The short total time lets a dissolve end within the ten frames below.
        burn.Init(new RoleDissolveEffectSO { _totalTime = 0.1f });
        foreach (var appears in new[] { false, true })
        {
            burn.DoDissolve(appears, restore, null);
            game.World.RunFrames(10);
            Assert.Same(skin, body.Material);
            (hit.mIsTrigger, hit.mBeHitType) = (true, BeHitInfo.HitType.eAdd);
            game.World.RunFrames();
            // The flash must go to a copy: the body shows 0.5 while skin stays at 0, after
            // vanishing as well as after appearing.
            Assert.Equal((0.5f, 0f), (body.Material!.GetFloat("_BeHitStrength"), skin.GetFloat("_BeHitStrength")));
            hit.ResetHit();
        }
    }

    /// <summary>Whatever becomes of the figure meanwhile; nothing of it is left on what others wear, too.</summary>
    [Fact]
    public void The_second_gear_is_seen_until_it_ends()
    {
        var ice = new Material(Shader.Find("Role")!);
        Settings(new CommonEffectSO { FrozenMat = ice });
        var (node, body) = Figure();
        // Asks for the material worn at the moment of the call, since the changes below swap it.
        bool IsSeen() => body.Material!.IsKeywordOn("SECONDORDER");
        var gear = body.Node.Add<SecondGearInfo>();
        foreach (var change in (Action[])[() => Effect.StartRoleFrozenEffect(node), () => Effect.StopRoleFrozenEffect(node), () => body.Material = skin, () => Effect.StartRoleFrozenEffect(node)])
        {
            change();
            // The component gets a frame to mark the material that the figure now wears.
            game.World.RunFrames();
            Assert.True(IsSeen());
        }
        gear.Enabled = false;
        // No frame has run in between: switching the component off takes the keyword away at once.
        Assert.False(IsSeen());
        Effect.StopRoleFrozenEffect(node);
        Assert.False(IsSeen() || ice.IsKeywordOn("SECONDORDER") || skin.IsKeywordOn("SECONDORDER"));
    }

    [Fact]
    public void Light_goes_down_for_all_but_the_bright_ones()
    {
        var (node, body) = Figure();
        Effect.SetGhostFadeState(true);
        // No settings were put in, so these are the values used when the data is missing; the
        // error taken below belongs to that.
        Assert.Equal((0.1f, 0.3f), (Shader.Globals.GetFloat("_ControlLightIntensity"), Shader.Globals.GetFloat("_ControlEffLightIntensity")));
        Assert.Equal(["ScriptableConfig/CommonEffectData异常"], game.World.TakeErrors());

        var values = new ShaderValues();
        // Lies on the renderer beforehand, and must still be there after the brightness has been
        // set.
        values.Set("_Lighting", 0.5f);
        body.SetValues(values);
        body.Materials = [skin, skin];
        foreach (var isBright in new[] { true, false })
        {
            Effect.SetEffectBright(node, isBright);
            body.GetValues(values);
            Assert.Equal((0.5f, isBright ? 1f : 0), (values.GetFloat("_Lighting"), values.GetFloat("_ExcludeControlLight")));
            // The second material has values of its own, which must change along with the first.
            body.GetValues(values, 1);
            Assert.Equal(isBright ? 1f : 0, values.GetFloat("_ExcludeControlLight"));
        }
        Effect.Clear();
        Effect.SetRoleBright(node, true);
        body.GetValues(values);
        // Clear has put the light back to 1, and in that state SetRoleBright leaves the exclusion
        // at 0.
        Assert.Equal((0f, 1f), (values.GetFloat("_ExcludeControlLight"), Shader.Globals.GetFloat("_ControlLightIntensity")));
    }

    [Fact]
    public void A_figure_burns_away_and_comes_back()
    {
        var (node, body) = Figure();
        var burn = node.Add<EffectScript_DissolveDirection>();
        burn.Init(new RoleDissolveEffectSO());
        var values = new ShaderValues();
        foreach (var appears in new[] { false, true })
        {
            var restored = 0;
            var isOver = false;
            burn.DoDissolve(appears, _ => restored++, () => isOver = true);
            // No frame has run yet: vanishing begins at 0 and appearing at 1, the keyword is on,
            // and the callback has come once, for the one renderer.
            Assert.Equal((appears ? 1f : 0, true, 1), (Threshold(), body.Material!.IsKeywordOn("Dissove"), restored));
            game.World.RunFrames(45);
            // it burns in the third second, and grows in the first
            Assert.Equal(0, Threshold());
            game.World.RunFrames(30);
            // 75 frames have run, 2.5 seconds at 30 a second: the third second is half over, so
            // the burning stands at 0.5, while the growing ended long ago.
            Assert.Equal(appears ? 0 : 0.5f, Threshold(), 0.05f);
            game.World.RunFrames(20);
            // The renderer stays on only for a figure that appeared, and the script switches
            // itself off.
            Assert.Equal((true, appears, false, false), (isOver, body.Enabled, burn.Enabled, body.Material.IsKeywordOn("Dissove")));
        }

        // Fetches the values anew at each call, as the object holds only what the last GetValues
        // filled in.
        float Threshold()
        {
            body.GetValues(values);
            return values.GetFloat("_DissoveThreshold");
        }
    }

    /// <summary>
    /// The effects are given the outer node, while the renderer sits on its child. The body wears
    /// skin itself, so Assert.Same can tell it from a copy.
    /// </summary>
    private (Node, SkinnedRenderer) Figure()
    {
        var node = new Node("prf_Hero");
        var body = new Node("body", node.Transform).Add<SkinnedRenderer>();
        body.Material = skin;
        return (node, body);
    }

    /// <summary>
    /// Call it before starting the effect that needs the data. The field isn't public, so it is set
    /// by name through reflection, and renaming it breaks the tests only at run time.
    /// </summary>
    private void Settings(CommonEffectSO data)
    {
        game.Root.SetUsedAssetBundle(false);
        typeof(CommonEffect).GetField("EffData", System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic)!.SetValue(Effect, data);
    }
}
