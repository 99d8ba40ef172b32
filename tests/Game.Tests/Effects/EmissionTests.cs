/*
 * Checks the glow that EffectManager puts on a figure and the hit animation of BeHitInfo, both fed
 * from bundles through the resource cache. The constructor packs two controllers and two clips,
 * closes the manifest, switches to bundles and builds a figure with an arm and a body. Tests ask
 * for an effect, let frames pass until it shows, and compare what the body displays with the
 * material's starting value of 0.25. Two of them preload one asset so that answers come back in
 * another order than the requests.
 */
using Engine.Animation;
using Game.Effects;

namespace Game.Tests.Effects;

public sealed class EmissionTests : IDisposable
{
    private const string Keyword = "EMISSIONEFFECT_ON", Factor = "_EmissionBloomFactor";

    private readonly GameWorld game = new();
    private readonly Material skin = new(Shader.Find("UI/Default")!);
    private readonly Node figure = new("figure");
    private readonly SkinnedRenderer body;

    public EmissionTests()
    {
        // The bundles have to be put before Finish writes the manifest, and the manifest has to
        // exist before bundle use is switched on.
        foreach (var name in new[] { "first", "second" }) game.Put($"glows/{name}.ab", GameWorld.Data("Glows/" + name, new AnimationController { Name = name }));
        game.Put("hits/soft.ab", GameWorld.Data("Hits/soft", Hit(1)));
        game.Put("hits/hard.ab", GameWorld.Data("Hits/hard", Hit(2)));
        game.Finish();
        game.Root.SetUsedAssetBundle(true);
        game.World.RunFrames();
        skin.Set(Factor, 0.25f);
        body = new Node("body", new Node("arm", figure.Transform).Transform).Add<SkinnedRenderer>();
        body.Material = skin;
    }

    /// <summary>What the body shows, whatever it is made of.</summary>
    private float Seen
    {
        get
        {
            // The renderer's own value counts if it is above 0; otherwise the material's is taken.
            // An own value of 0 thus looks the same as none.
            var values = new ShaderValues();
            body.GetValues(values);
            return values.GetFloat(Factor) is > 0 and var own ? own : body.Material!.GetFloat(Factor);
        }
    }

    private Emission? Glow => figure.Get<Emission>(Reach.Below);

    public void Dispose() => game.Dispose();

    /// <summary>
    /// With 0 frames between, closing and renewing fall into the same frame, so a removal still
    /// under way must not take the new glow with it.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_glow_that_is_renewed_goes_on(int framesBetween)
    {
        Play("Glows/first");
        game.World.RunUntil(() => Seen == 1);
        EffectManager.Instance.OnOrCloseEffect(figure, "arm", EffectType.ET_EMISSION);
        game.World.RunFrames(framesBetween);
        Play("Glows/first");
        game.World.RunUntil(() => Seen == 1);
        game.World.RunFrames(2);
        Assert.True(Glow != null && Shader.Globals.IsKeywordOn(Keyword));
        EffectManager.Instance.OnOrCloseEffect(figure, "arm", EffectType.ET_EMISSION);
        game.World.RunFrames();
        // Closing has to undo three things within a frame: the body's value, the global keyword
        // and the animator added below the figure.
        Assert.Equal((0.25f, false, 0), (Seen, Shader.Globals.IsKeywordOn(Keyword), figure.GetAll<Animator>(Reach.AllBelow).Length));
    }

    [Fact]
    public void A_glow_stays_with_its_figure_and_leaves_the_stone_alone()
    {
        var stone = new Material(skin);
        body.Material = stone;
        Play("Glows/first");
        game.World.RunUntil(() => Seen == 1);
        body.Material = skin;
        game.World.RunFrames();
        // Seen falls back to a material that holds 0.25, so a 1 here can come only from the
        // renderer's own values; neither material was written to.
        Assert.Equal((1, 0.25f, 0.25f), (Seen, skin.GetFloat(Factor), stone.GetFloat(Factor)));
    }

    [Fact]
    public void Of_two_requests_the_later_one_holds()
    {
        // what is there already arrives first
        game.Load<AnimationController>(done => game.Cache.LoadAnimationControll("Glows/second", done));
        Play("Glows/first");
        Play("Glows/second");
        // Waits until the first controller has arrived too. Its late answer belongs to an outdated
        // request and must not replace the second one.
        game.Load<AnimationController>(done => game.Cache.LoadAnimationControll("Glows/first", done));
        game.World.RunFrames(3);
        Assert.Equal("second", Glow!.m_Animator!.Controller!.Name);
    }

    [Fact]
    public void Of_two_hits_the_later_one_is_seen()
    {
        var hit = figure.Add<BeHitInfo>();
        figure.Add<Animator>();
        game.World.RunFrames();
        // With the hard clip in the cache, the later request is answered first and the soft clip
        // comes in after it.
        game.Load<AnimationClip>(done => game.Cache.LoadAnimationClip("Hits/hard", done));
        hit.ShowHit("Hits/soft");
        hit.ShowHit("Hits/hard");
        game.Load<AnimationClip>(done => game.Cache.LoadAnimationClip("Hits/soft", done));
        game.World.RunFrames(3);
        Assert.Equal(2, hit.mBeHitStrength);
    }

    /// <summary>
    /// The curve has the same strength at both ends and the clip loops, so the value read doesn't
    /// depend on the moment: 1 is the soft hit, 2 the hard one.
    /// </summary>
    private static AnimationClip Hit(float strength) => new()
    {
        Length = 1, Loop = true, Members = [new() { Class = nameof(BeHitInfo), Member = nameof(BeHitInfo.mBeHitStrength), Curve = Curve.Linear(0, strength, 1, strength) }],
    };

    private void Play(string controller) => EffectManager.Instance.PlayEffect(EffectType.ET_EMISSION, figure, "arm", controller);
}
