/*
 * Checks small effect components in a running GameWorld: sheet animation, delayed start, particle
 * pull, see-through walls and the item drop. A test builds nodes, sets the component's fields,
 * lets frames pass with RunFrames and reads the outcome from the material, node or particle
 * system. The frame counts rest on 30 frames a second. The renderers made by Thing share one
 * material, so the see-through tests can read a wall's state straight from the material field.
 */
using Engine.Particles;
using Engine.Physics;
using EngineCenter;
using Game.Effects.Scripts;
using Game.Effects.Small;

namespace Game.Tests.Effects;

public sealed class EffectScriptTests : IDisposable
{
    private readonly GameWorld game = new();
    private readonly Material material;

    public EffectScriptTests()
    {
        // _srcBlend 1 and _ZWrite 1 are the solid starting state; the fading tests expect both to
        // change while a wall is see-through and to return afterwards.
        material = new Material(new Shader(ShaderText.Parse("""
            shader "Thing"
            float _srcBlend 1
            float _dstBlend 0
            float _ZWrite 1
            color _TintColor 1 1 1 1
            texture _MainTex white
            pass
              vertex { gl_Position = vec4(0.0); }
              fragment { result = _TintColor; }
            """)));
        game.World.RunFrames();
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// With 4 by 2 tiles a picture covers 0.25 by 0.5, and the top row has offset 0.5. Picture 6 is
    /// row 1, column 2, so (0.5, 0). Zero rounds repeat without end, so picture 8 is picture 0
    /// again; after one round the sheet stays at picture 7, which is (0.75, 0).
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0.25f, 0.5f)]
    [InlineData(0, 6, 0.5f, 0)]
    [InlineData(0, 8, 0, 0.5f)]
    [InlineData(1, 8, 0.75f, 0)]
    [InlineData(1, 13, 0.75f, 0)]
    public void Sheets_run_from_the_top_left_and_keep_their_last_picture(int rounds, int last, float x, float y)
    {
        var sheet = Thing().Node.Add<EffectScript_TextureLoop>();
        (sheet.tileX, sheet.tileY, sheet.framerate, sheet.Count) = (4, 2, 1, rounds);
        // Half past each second is the middle of a picture, so rounding at an edge can't change
        // the result.
        for (var picture = 0; picture <= last; picture++) sheet.Process(picture + 0.5f);
        var shown = sheet.Node.Get<MeshRenderer>()!.Material!;
        Assert.Equal((new Vector2(x, y), new Vector2(0.25f, 0.5f)), (shown.GetTextureOffset("_MainTex"), shown.GetTextureScale("_MainTex")));
    }

    [Fact]
    public void Late_parts_wait_slowed_down_and_hide_again()
    {
        // Starts switched off so that delay and speed are set before the component first runs.
        var effect = new Node("effect") { Active = false };
        var part = new Node("part", effect.Transform);
        var late = effect.Add<EffectScript_EffectDelayRun>();
        (late.DelayTime, late.Speed) = (1, 0.5f);
        effect.Active = true;
        // A delay of 1 second at half speed takes 2 seconds, or 60 frames: still hidden after 55,
        // shown after 65.
        game.World.RunFrames(55);
        Assert.False(part.Active);
        game.World.RunFrames(10);
        Assert.True(part.Active);
        (effect.Active, effect.Active) = (false, true);
        // The tuple assigns from left to right, off and then on, and this restart has to hide the
        // part without a frame in between.
        Assert.False(part.Active);
    }

    [Fact]
    public void Pulled_particles_take_room_for_those_that_live_only()
    {
        // With no start speed and a point as shape, particles move because of the pull, so a
        // height above 0 proves it.
        var system = new Node("sparks").Add<ParticleSystem>();
        (system.MaxParticles, system.EmissionRate, system.StartSpeed, system.Shape) = (100_000, 60, 0, ParticleShape.Point);
        var pull = system.Node.Add<EffectScript_ParticleTrace>();
        pull.Target = new Node("goal").Transform;
        pull.Target.Position = new(0, 9, 0);
        var before = GC.GetAllocatedBytesForCurrentThread();
        game.World.RunFrames(12);
        // 12 frames at 60 particles a second bring about 24, and memory has to follow that number
        // rather than MaxParticles. The array for reading is made after the measurement so that it
        // doesn't count.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 4 << 20);
        var particles = new Particle[100];
        Assert.InRange(system.GetParticles(particles), 10, 30);
        Assert.True(particles[0].Position.Y > 0);
    }

    [Fact]
    public void What_stands_in_the_way_fades_and_turns_round_without_a_jump()
    {
        var wall = Thing();
        wall.Node.Layer = Layers.Number("Mirror");
        wall.Node.Add<HitBox>();
        var gate = new Node("gate").Add<EntranceMono>();
        (gate.FadeTime, gate.FinalAlpha) = (1, 0.3f);
        Transform eye = new Node("eye").Transform, hero = new Node("hero").Transform;
        (eye.Position, hero.Position) = (new(0, 0, -5), new(0, 0, 5));
        gate.SetPlayer(eye, hero);
        gate.SetPlayer(eye, hero);

        // 16 frames are just over half of the 1 second fade from 1 to 0.3: 1 - 0.7 * 0.53 is about
        // 0.63, within 0.05 of 0.65.
        game.World.RunFrames(16);
        Assert.Equal(0.65f, Alpha(), 0.05f);
        Assert.Equal((5f, 0f, 3000), (material.GetFloat("_srcBlend"), material.GetFloat("_ZWrite"), material.Queue));
        // The line of sight now runs along z = -5 and misses the wall at the origin.
        hero.Position = new(20, 0, -5);
        var before = Alpha();
        for (var i = 0; i < 20; i++)
        {
            game.World.RunFrames();
            // One frame moves alpha by 0.7 / 30, about 0.023. The first frame may still go down,
            // as the turn may be noticed one frame late; after that alpha may rise or rest.
            Assert.InRange(Alpha() - before, i == 0 ? -0.03f : 0.0f, 0.03f);
            before = Alpha();
        }
        Assert.Equal(1, Alpha(), 0.01f);
        Assert.Equal((1f, 1f, 2501), (material.GetFloat("_srcBlend"), material.GetFloat("_ZWrite"), material.Queue));
        hero.Position = new(0, 0, 5);
        game.World.RunFrames(40);
        Assert.Equal(0.3f, Alpha(), 0.01f);

        float Alpha() => material.GetColor("_TintColor").A;
    }

    [Fact]
    public void The_sight_between_camera_and_player_is_free_and_leaves_nothing_see_through()
    {
        var walls = new[] { 0, 10, 20 }.Select(x =>
        {
            var wall = Thing().Node;
            wall.Transform.Position = new(x, 0, -5);
            wall.Layer = Layers.Number("Mirror");
            wall.Add<HitBox>();
            return wall;
        }).ToArray();
        var sight = new Node("sight").Add<EntranceMono>();
        (sight.FadeTime, sight.FinalAlpha) = (0.2f, 0.3f);
        Look(0);
        game.World.RunFrames(12);
        Assert.Equal((0.3f, 5f), Seen());
        // another one with the same material
        Look(10);
        game.World.RunFrames(12);
        // The first wall is given back while the second fades on the same material, and the
        // see-through state has to win.
        Assert.Equal((0.3f, 5f), Seen());
        sight.SetPlayer(null, null);
        game.World.RunFrames(3);
        // The fade of 0.2 seconds takes 6 frames, so 3 frames end in the middle.
        Assert.InRange(Seen().Alpha, 0.31f, 0.99f);
        game.World.RunFrames(9);
        Assert.Equal((1f, 1f, 2501), (Seen().Alpha, Seen().Blend, material.Queue));
        Look(20);
        game.World.RunFrames(12);
        // No frame runs after this, so the destruction itself has to restore the material.
        foreach (var wall in walls) wall.DestroyNow();
        Assert.Equal((1f, 1f, 2501), (Seen().Alpha, Seen().Blend, material.Queue));

        void Look(float x)
        {
            var (eye, player) = (new Node("eye").Transform, new Node("player").Transform);
            (eye.Position, player.Position) = (new(x, 0, -10), new(x, 0, 0));
            sight.SetPlayer(eye, player);
        }

        (float Alpha, float Blend) Seen() => (MathF.Round(material.GetColor("_TintColor").A, 3), material.GetFloat("_srcBlend"));
    }

    [Fact]
    public void A_thing_drops_in_a_bow()
    {
        var drop = new Node("drop").Add<ItemDropEffect>();
        (drop.MoveTime, drop.Hight, drop.Angle, drop.PathCurve) = (1, 2, 0, Curve.Linear(0, 0, 1, 1));
        var isDown = false;
        drop.Play(0.5f, null, () => isDown = true);
        Near.Equal(new(1.5f, 2, 0), drop.MidPos);
        // After the wait of 0.5 seconds, 31 frames are about half of the 1 second move, where the
        // bow passes through MidPos at height 2. Wait and move end at frame 45, before the 49 run
        // in total.
        game.World.RunFrames(31);
        Assert.Equal(2, drop.Transform.Position.Y, 0.2f);
        game.World.RunFrames(18);
        Assert.True(isDown);
        Near.Equal(new(3, 0, 0), drop.Transform.Position);
    }

    private MeshRenderer Thing()
    {
        var thing = new Node("thing").Add<MeshRenderer>();
        thing.Material = material;
        return thing;
    }
}
