/*
 * Covers how the interface adapts to its surroundings: the root's size and notch margin on
 * different screens, the clearing of its layers, and the clipping of particles at the mask of a
 * list. The screen test imports a device table into the shared configuration and then compares the
 * root's figures after Init and after each return from another size. The other two build small
 * node trees, destroy a part of them and check that the rest is cleaned up or restored.
 */
using Engine.Particles;
using Game.Widgets.Adaption;
using Game.Widgets.Windows;
using TamselCore;

namespace Game.Tests.Widgets;

public sealed class AdaptionTests : IDisposable
{
    private readonly GameWorld game = new();

    public void Dispose()
    {
        // The imported table sits in a shared instance and would otherwise reach the next test.
        ConfigManager.Instance.Destroy();
        game.Dispose();
    }

    /// <summary>Designed for 1920 x 1080, on a device whose notch is 100 units wide.</summary>
    [Theory]
    [InlineData(2400, 1080, 2400, 1080, 1.25, 1, true)]
    [InlineData(1600, 1200, 1920, 1440, 1, 1.3333, false)]
    [InlineData(1280, 720, 1920, 1080, 1, 1, false)]
    public void The_interface_fits_the_screen(int width, int height, float canvasWidth, float canvasHeight, float wider, float higher, bool hasNotch)
    {
        // The notch entry names the present device twice, after one for another model. The first
        // match counts: the expected margin is 100, neither 88 nor 120.
        ConfigManager.Instance.ImportStrInfo<GlobalConfig>($"long\tstring\r\n\t\r\nid\tvalue\r\n2\tanother&88|{Device.Current.Model}&100|{Device.Current.Model}&120");
        Screen.SetSize(width, height);
        var root = new Node("UIRoot").Add<UIModel>();
        root.UIScaler = root.Node.Add<CanvasScaler>();
        root.UIScaler.ReferenceResolution = new(1920, 1080);
        root.NeedAdapterRects = [new Node("area", root.Transform).Add<UiRect>()];
        root.Init();
        Assert.Same(root, UIModel.Inst);
        AssertFits();
        // Going to another size and back must give the first result again. A margin added up on
        // each refresh would show as -200 instead of -100.
        foreach (var (otherWidth, otherHeight) in new[] { (2400, 1080), (1600, 1200), (1280, 720) })
        {
            Screen.SetSize(otherWidth, otherHeight);
            root.RefreshUIRealSize();
            Screen.SetSize(width, height);
            root.RefreshUIRealSize();
            AssertFits();
        }

        void AssertFits()
        {
            Assert.Equal((canvasWidth, canvasHeight), (MathF.Round(root.ScreenSize.X), MathF.Round(root.ScreenSize.Y)));
            // The canvas grows on one side only. 2400 x 1080 is wider than the design, giving 2400
            // / 1920 = 1.25; 1600 x 1200 becomes 1920 x 1440, giving 1440 / 1080 = 1.3333.
            Assert.Equal((wider, higher), (root.CameraFovScale, MathF.Round(root.CameraFovHeightScale, 4)));
            // The device is the same in each row, but only the wide screen gets the notch margin.
            Assert.Equal((hasNotch, hasNotch, hasNotch ? -100 : 0), (root.IsNeedAdapter, root.IsNotchScreen, root.NeedAdapterRects[0].SizeDelta.X));
        }
    }

    [Fact]
    public void Layers_are_emptied_although_one_is_gone()
    {
        var root = new Node("UIRoot").Add<UIModel>();
        (root.BlurBg, root.TopLayer) = (new Node("blur", root.Transform), new Node("top", root.Transform));
        var window = new Node("window", root.TopLayer.Transform);
        // One layer is destroyed before Init. Dispose has to get past it and still empty the top
        // layer.
        root.BlurBg.DestroyNow();
        root.Init();
        root.Dispose();
        game.World.RunFrames();
        Assert.True(window == null);
    }

    [Fact]
    public void Particles_in_a_list_end_at_its_mask_and_are_whole_again_afterwards()
    {
        var list = new Node("list", new Node("Canvas").Add<Canvas>().Transform).Add<Image>();
        list.UiRect.SizeDelta = new(400, 200);
        // Centred on (200, 100) and 400 x 200 in size, the list reaches from (0, 0) to (400, 200).
        // The offset of (50, 25) is taken off each side, which gives (50, 25, 350, 175).
        list.UiRect.Position = new(200, 100, 0);
        list.Node.Add<Mask>();
        var material = new Material(Shader.Find("UI/Default")!);
        var effects = new Node("effects", list.Transform);
        var particles = Enumerable.Range(0, 2).Select(_ => new Node("effect", effects.Transform).Add<ParticleRenderer>()).ToArray();
        foreach (var renderer in particles) renderer.Material = material;
        var mask = effects.Add<ParticleMask>();
        mask.ClipOffset = new(50, 25);
        game.World.RunFrames();
        Assert.Equal(new Vector4(50, 25, 350, 175), particles[0].Material!.GetVector("_ClipRect"));
        // Each renderer gets a material of its own, so the clip area is not written into the
        // shared one, and destroying the mask puts the shared one back.
        Assert.NotSame(particles[0].Material, particles[1].Material);
        mask.DestroyNow();
        Assert.All(particles, renderer => Assert.Same(material, renderer.Material));
    }
}
