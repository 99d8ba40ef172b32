/*
 * Checks how CPostProcessManager chooses and orders effects and how CPostProcessLayer passes the
 * image through them. Put creates probe effects that draw nothing but note their source and
 * destination in Drawn. The tests then either call the layer directly or run frames and read
 * post_processings_fact, the list of effects in force. The constructor supplies a main camera with
 * the main layer, which the tests on depth, passes and competing layers rely on.
 */
using Game.Effects.PostProcessing;
using static Game.Effects.PostProcessing.APostProcessing;
using static Game.Effects.PostProcessing.CPostProcessManager;

namespace Game.Tests.Effects;

public sealed class PostProcessingTests : IDisposable
{
    /// <summary>
    /// Static because the engine creates the probes and they have no way to the test object. The
    /// constructor empties it, as it would otherwise keep lines from the test before.
    /// </summary>
    private static readonly List<string> Drawn = [];

    private readonly GameWorld game = new();
    private readonly Camera camera = new Node("camera") { Tag = Camera.MainTag }.Add<Camera>();
    private readonly CPostProcessLayer layer;

    public PostProcessingTests()
    {
        Drawn.Clear();
        layer = camera.Node.Add<CPostProcessLayer>();
        layer.is_main_layer = true;
        game.World.RunFrames();
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(1, "a: source > picture")]
    [InlineData(2, "a: source > temporary, b: temporary > picture")]
    [InlineData(3, "a: source > temporary, b: temporary > source, c: source > picture")]
    [InlineData(5, "a: source > temporary, b: temporary > source, c: source > temporary, d: temporary > source, e: source > picture")]
    public void Effects_hand_the_image_on(int count, string expected)
    {
        // Puts the effects in from last to first, so the right order can come only from their
        // priority.
        for (var i = count; i > 0; i--) Put<Probe>("abcde"[i - 1], i);
        RenderTarget source = new(8, 8), picture = new(8, 8);
        // Gathers the effects for this image and has to come before DrawImage; no frame has run
        // since they were added.
        layer.UpdateContext(source, picture);
        ((IImageEffect)layer).DrawImage(source, picture);
        // Target numbers differ from run to run, so the two known ones become words and what
        // remains becomes "temporary". With three effects the image goes to the temporary, back
        // into the source and then to the picture; the source is overwritten on the way.
        Assert.Equal(expected, string.Join(", ", Drawn.Select(line => line.Replace($"#{source.InstanceId}", "source").Replace($"#{picture.InstanceId}", "picture")))
            is var text ? System.Text.RegularExpressions.Regex.Replace(text, @"#\d+", "temporary") : "");
    }

    /// <summary>
    /// Lower priority comes first. Of several OnlyOne effects the first wins and shuts out its
    /// whole kind, even c0. Of the Exclusive ones the first stays, beside Overlap effects such as
    /// d4. Another identity isn't touched: x0 stays next to a2.
    /// </summary>
    [Theory]
    [InlineData("a1 b2 c0", "c0 a1 b2")]
    [InlineData("a5! b1! c0", "b1")]
    [InlineData("a1* b2* c3* d4", "a1 d4")]
    [InlineData("a2! b1* c1 x0", "x0 a2")]
    public void Modes_decide_who_stands_beside_whom(string effects, string expected)
    {
        foreach (var text in effects.Split(' '))
        {
            // A text is read as name, one digit of priority and an optional sign for the mode; x
            // stands for the other identity.
            APostProcessing effect = text[0] == 'x' ? Put<OtherProbe>(text[0], text[1] - '0') : Put<Probe>(text[0], text[1] - '0');
            effect.mode = text[2..] switch { "!" => Mode.OnlyOne, "*" => Mode.Exclusive, _ => Mode.Overlap };
        }
        game.World.RunFrames();
        Assert.Equal(expected, string.Join(' ', instance.post_processings_fact.Select(effect => effect.Name + effect.priority)));
        // A priority changed later has to reorder the list at the next frame.
        instance.post_processings_fact[^1].priority = -1;
        game.World.RunFrames();
        Assert.Equal(-1, instance.post_processings_fact[0].priority);
    }

    [Theory]
    [InlineData(EMode.eAll, 0, "bloom eye")]
    [InlineData(EMode.eOther, 0, "eye")]
    [InlineData(EMode.eBloom, 0, "bloom")]
    [InlineData(EMode.eNone, 0, "")]
    [InlineData(EMode.eAll, 1, "bloom")]
    [InlineData(EMode.eAll, -1, "bloom eye")]
    public void The_depth_is_drawn_only_for_those_who_are_drawn(EMode mode, int onlyBloom, string expected)
    {
        new Node("bloom").Add<CBloom>();
        new Node("eye").Add<CDepthOfField>().priority = 1;
        // Clears every mode first, so that the one set next decides alone.
        instance.SetPostModeEnable(EMode.eAll, false);
        instance.SetPostModeEnable(mode, true);
        instance.SetOnlyBloom(onlyBloom > 0);
        game.World.RunFrames(2);
        Assert.Equal(expected, string.Join(' ', instance.post_processings_fact.Select(effect => effect.Name)));
        // Of the two effects depth of field is the one that needs depth, so the camera's flag has
        // to follow whether it is in the list.
        Assert.Equal(expected.Contains("eye"), camera.DepthTexture);
    }

    [Fact]
    public void The_main_layer_keeps_others_off_until_it_rests()
    {
        var other = new Node("other").Add<Camera>().Node.Add<CPostProcessLayer>();
        // An enabled main layer switches a newcomer off at once; switching the main layer on again
        // does the same to the current one.
        Assert.False(other.Enabled);
        layer.Enabled = false;
        other.Enabled = true;
        Assert.Same(other, instance.CPostProcessLayerCurrent);
        layer.Enabled = true;
        Assert.Equal((false, true), (other.Enabled, layer.Enabled));
    }

    [Fact]
    public void Nothing_is_copied_while_no_effect_is_on()
    {
        var device = (RecordingDevice)RenderPipeline.Device;
        var plain = device.Passes.Count;
        Put<Probe>('a', 0).Enabled = false;
        game.World.RunFrames();
        // Passes adds up over time, so an equal count means that the frame with the disabled
        // effect recorded no pass.
        Assert.Equal(plain, device.Passes.Count);
    }

    private static T Put<T>(char name, int priority) where T : APostProcessing
    {
        var effect = new Node(name.ToString()).Add<T>();
        effect.priority = priority;
        return effect;
    }

    public class Probe : APostProcessing
    {
        /// <summary>
        /// The identity forms the group within which OnlyOne and Exclusive compete, so OtherProbe
        /// needs to change nothing else.
        /// </summary>
        public override string GetIdentify() => "Probe";
        public override void OnRenderLevelHigh(CPostProcessRenderContext context) =>
            Drawn.Add($"{Name}: #{context.source.InstanceId} > #{context.destination.InstanceId}");
    }

    public sealed class OtherProbe : Probe
    {
        public override string GetIdentify() => "OtherProbe";
    }
}
