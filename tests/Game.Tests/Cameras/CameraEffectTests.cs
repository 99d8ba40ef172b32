namespace Game.Tests.Cameras;

public sealed class CameraEffectTests : IDisposable
{
    private readonly CameraWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_shake_moves_the_picture_sideways_and_leaves_it_where_it_was()
    {
        world.Add(20);
        var farthest = Vector3.Zero;
        new Node("blow").Add<ImpulseSource>().Generate();
        for (var i = 0; i < 20; i++)
        {
            world.RunFrames();
            var offset = world.Main.Transform.Position - new Vector3(20, 0, 0);
            Assert.Equal(0, offset.Z);
            farthest = Vector3.Max(farthest, Vector3.Abs(offset));
            if (i == 4) world.Rig.Effect.CameraShake(0.3f, 1, 20);
        }
        Assert.True(farthest.X > 0.1f && farthest.Y > 0.1f);
        Assert.Equal(new(20, 0, 0), world.Main.Transform.Position);
    }

    /// <param name="steps">"i" and "o" fade in and out within a second, "c" clears, a number waits for so many frames. "oi" goes on with "i" at its end.</param>
    [Theory]
    [InlineData("o 40 i 40", "o i", 0f, false)]
    [InlineData("o 10 i 5", "o", 0.9f, true)]
    [InlineData("o 40", "o", 1f, true)]
    [InlineData("i 10 c 40", "i", 0.9f, false)]
    [InlineData("o 40 c", "o", 1f, false)]
    [InlineData("ii 33", "i", 0.95f, true)]
    [InlineData("ii 70", "i i", 0f, false)]
    [InlineData("oo 40 c", "o o", 1f, false)]
    [InlineData("oo 70", "o o", 1f, true)]
    [InlineData("oi 10 c 5", "o", 0.9f, true)]
    [InlineData("oo 10 i 5", "o", 0.9f, true)]
    [InlineData("oo 10 i 40", "o o i", 0f, false)]
    public void Fades_tell_their_end_also_when_another_one_interrupts_them(string steps, string told, float alpha, bool isShown)
    {
        world.Rig.UIEffRoot = new Node("root").Add<UiRect>();
        var heard = new List<string>();
        foreach (var step in steps.Split(' '))
        {
            if (step == "c") world.Rig.Effect.ClearFade();
            else if (char.IsDigit(step[0])) world.RunFrames(int.Parse(step));
            else Fade(step);
        }
        var image = world.Rig.UIEffRoot.Child(0).Node;
        Assert.Equal((told, isShown), (string.Join(' ', heard), image.Active));
        if (isShown) Assert.InRange(image.Get<Image>()!.Color.A, alpha - 0.3f, alpha);

        void Fade(string chain)
        {
            if (chain.Length == 0) return;
            Action<Color, float, bool, Action?> fade = chain[0] == 'i' ? world.Rig.Effect.FadeIn : world.Rig.Effect.FadeOut;
            fade(Color.Black, 1, true, () =>
            {
                heard.Add(chain[..1]);
                Fade(chain[1..]);
            });
        }
    }

    [Fact]
    public void The_blurred_picture_is_there_for_all_shaders_until_it_is_given_back()
    {
        var called = 0;
        world.Rig.CaptureFrameAndBlur(() => called++);
        world.Rig.CaptureFrameAndBlur(() => called++);
        world.RunFrames(3);
        Assert.Equal(2, called);
        var picture = Shader.Globals.GetTexture("_ScreenTex");
        Assert.Equal((1280, 720), (picture!.Width, picture.Height));
        world.Rig.CaptureFrameAndBlur(null);
        world.RunFrames();
        Assert.Same(picture, Shader.Globals.GetTexture("_ScreenTex"));
        world.Rig.ReleaseRenderTexture();
        Assert.Same(picture, RenderTarget.Take(1280, 720, 0, picture.Format));
    }
}
