using Game.Cameras;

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

    /// <param name="steps">"i" and "o" fade in and out within a second, "c" clears, a number waits for so many frames.</param>
    [Theory]
    [InlineData("o 40 i 40", "o i", 0f, false)]
    [InlineData("o 10 i 5", "o", 0.9f, true)]
    [InlineData("o 40", "o", 1f, true)]
    [InlineData("i 10 c 40", "i", 0.9f, false)]
    [InlineData("o 40 c", "o", 1f, false)]
    public void Fades_tell_their_end_also_when_another_one_interrupts_them(string steps, string told, float alpha, bool isShown)
    {
        world.Rig.UIEffRoot = new Node("root").Add<UiRect>();
        var heard = new List<string>();
        foreach (var step in steps.Split(' '))
        {
            if (step == "i") world.Rig.Effect.FadeIn(Color.Black, 1, true, () => heard.Add("i"));
            else if (step == "o") world.Rig.Effect.FadeOut(Color.Black, 1, true, () => heard.Add("o"));
            else if (step == "c") world.Rig.Effect.ClearFade();
            else world.RunFrames(int.Parse(step));
        }
        var image = world.Rig.UIEffRoot.Child(0).Node;
        Assert.Equal((told, isShown), (string.Join(' ', heard), image.Active));
        if (isShown) Assert.InRange(image.Get<Image>()!.Color.A, alpha - 0.3f, alpha);
    }

    [Fact]
    public void The_blurred_picture_is_there_for_all_shaders_until_it_is_given_back()
    {
        var called = 0;
        world.Rig.CaptureFrameAndBlur(() => called++);
        world.RunFrames(3);
        Assert.Equal(1, called);
        var picture = Shader.Globals.GetTexture("_ScreenTex");
        Assert.Equal((1280, 720), (picture!.Width, picture.Height));
        world.Rig.CaptureFrameAndBlur(null);
        world.RunFrames();
        Assert.Same(picture, Shader.Globals.GetTexture("_ScreenTex"));
        world.Rig.ReleaseRenderTexture();
        Assert.Same(picture, RenderTarget.Take(1280, 720, 0, picture.Format));
    }
}
