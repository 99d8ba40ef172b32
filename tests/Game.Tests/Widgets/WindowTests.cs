using Engine.Particles;
using Game.Effects.Scripts;
using Game.Widgets.Windows;

namespace Game.Tests.Widgets;

public sealed class WindowTests : IDisposable
{
    private readonly GameWorld game = new();
    private readonly Node main = new Node("MainLayer", new Node("UIRoot").Add<Canvas>().Transform);

    public void Dispose() => game.Dispose();

    /// <param name="windows">The place among the siblings of each window; "t" stands over the others, "-" closes the window opened n-th.</param>
    [Theory]
    [InlineData("3", "301")]
    [InlineData("3 4 3", "301 401 501")]
    [InlineData("t2 t1", "10200 10100")]
    [InlineData("1 3", "101 301")]
    [InlineData("3 4 -1 4", "301 401 501")]
    [InlineData("3 4 -1 -2 3", "301 401 301")]
    public void Windows_are_drawn_over_those_that_are_open(string windows, string orders)
    {
        for (var i = 0; i < 5; i++) _ = new Node("place", main.Transform);
        var opened = new List<Node>();
        var given = new List<int>();
        foreach (var step in windows.Split(' '))
        {
            if (step[0] == '-')
            {
                opened[step[1] - '1'].DestroyNow();
                continue;
            }
            var window = new Node("window", main.Transform);
            window.Transform.SiblingIndex = step[^1] - '0';
            CanvasUtils.SetWindowCanvas(window, step[0] == 't');
            opened.Add(window);
            given.Add(window.Get<Canvas>()!.SortingOrder);
        }
        Assert.Equal(orders, string.Join(' ', given));
    }

    [Fact]
    public void Effects_are_cut_by_the_latest_mask_that_is_there()
    {
        var camera = new Node("UICamera").Add<Camera>();
        var masks = new List<Node>();
        var cuts = new List<Vector4>();
        foreach (var size in new[] { 1, 2, 3 })
        {
            var mask = new Node("mask", main.Transform);
            mask.Add<UiRect>().SizeDelta = new(size);
            mask.Transform.Position = camera.Transform.Forward * 10;
            mask.Add<MaskPlus>();
            game.World.RunFrames();
            masks.Add(mask);
            cuts.Add(Shader.Globals.GetVector("_MaskClip"));
        }
        Assert.Distinct(cuts);
        masks[1].DestroyNow();
        Assert.Equal(cuts[2], Shader.Globals.GetVector("_MaskClip"));
        masks[2].DestroyNow();
        Assert.Equal(cuts[0], Shader.Globals.GetVector("_MaskClip"));
        masks[0].DestroyNow();
        Assert.Equal(new(0, 0, 1, 1), Shader.Globals.GetVector("_MaskClip"));
    }

    [Fact]
    public void Effects_count_their_orders_from_the_canvas()
    {
        var window = new Node("window", main.Transform).Add<Canvas>();
        (window.OverrideSorting, window.SortingOrder) = (true, 301);
        var effect = new Node("effect", window.Transform);
        effect.Add<ParticleRenderer>().SortingOrder = 2;
        var mesh = new Node("mesh", effect.Transform).Add<MeshRenderer>();
        mesh.SortingOrder = 2;
        effect.Add<UIParticleOrderChange>();
        var raised = new Node("raised", window.Transform).Add<UIOrderOffset>();
        raised.offset = 5;
        game.World.RunFrames(2);
        Assert.Equal((303, 304, 306), (effect.Get<ParticleRenderer>()!.SortingOrder, mesh.SortingOrder, raised.Node.Get<Canvas>()!.SortingOrder));
        window.SortingOrder = 401;
        raised.ModifyPos();
        Assert.Equal(406, raised.Node.Get<Canvas>()!.SortingOrder);
    }

    [Fact]
    public void Running_textures_run_on_while_a_mask_cuts_them()
    {
        var mask = new Node("mask", main.Transform).Add<RectMask>();
        var light = new Node("light", mask.Transform).Add<MeshRenderer>();
        var shared = light.Material = new(Shader.Find("UI/Default")!);
        light.Node.Add<EffectScriptTextureOffset>();
        var clip = light.Node.Add<ParticleClipRect>();
        game.World.RunFrames(10);
        Assert.NotEqual(default, light.Material!.GetTextureOffset("_MainTex"));
        Assert.Equal(1, light.Material.GetFloat("_UseClipRect"));
        clip.DestroyNow();
        game.World.RunFrames(10);
        Assert.NotEqual(default, light.Material!.GetTextureOffset("_MainTex"));
        Assert.Equal(default, shared.GetTextureOffset("_MainTex"));
    }

    [Theory]
    [InlineData(false, "upper")]
    [InlineData(true, "lower upper")]
    public void A_raycaster_can_report_everything_under_the_pointer(bool reportsAll, string expected)
    {
        var canvas = main.Transform.Parent!.Node;
        var raycaster = reportsAll ? canvas.Add<RedevurLumoGraphicRaycaster>() : canvas.Add<Game.Script.Input.LumoGraphicRaycaster>();
        foreach (var name in (string[])["lower", "off", "upper"]) new Node(name, canvas.Transform).Add<Image>().Enabled = name != "off";
        game.World.RunFrames(2);
        var hits = new List<RaycastResult>();
        raycaster.Raycast(new() { Position = new(640, 360) }, hits);
        Assert.Equal(expected, string.Join(' ', hits.Select(hit => hit.Node!.Name)));
    }

    [Theory]
    [InlineData("none", true)]
    [InlineData("camera", false)]
    [InlineData("outer", false)]
    [InlineData("between", false)]
    [InlineData("own", false)]
    public void What_is_not_shown_takes_no_click(string off, bool isHit)
    {
        var camera = new Node("camera").Add<Camera>();
        var outer = main.Transform.Parent!.Node.Get<Canvas>()!;
        (outer.Mode, outer.Camera) = (CanvasMode.Camera, camera);
        var between = new Node("between", main.Transform).Add<Canvas>();
        var own = new Node("own", between.Transform).Add<Canvas>();
        new Node("button", own.Transform).Add<Image>();
        Raycaster[] raycasters = [own.Node.Add<GraphicRaycaster>(), own.Node.Add<Game.Script.Input.LumoGraphicRaycaster>(), own.Node.Add<RedevurLumoGraphicRaycaster>()];
        game.World.RunFrames(2);
        foreach (var part in (Component[])[camera, outer, between, own]) part.Enabled = part.Name != (off == "outer" ? outer.Name : off);
        game.World.RunFrames(2);
        var hits = new List<RaycastResult>();
        foreach (var raycaster in raycasters) raycaster.Raycast(new() { Position = new(640, 360) }, hits);
        Assert.Equal(isHit ? 3 : 0, hits.Count);
    }
}
