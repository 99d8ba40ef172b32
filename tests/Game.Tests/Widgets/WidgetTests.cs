using Game.Assets.Facades;
using Game.Widgets.Buttons;
using Game.Widgets.Images;
using Game.Widgets.Texts;

namespace Game.Tests.Widgets;

public sealed class WidgetTests : IDisposable
{
    private readonly GameWorld game = new();
    private readonly Canvas canvas = new Node("Canvas").Add<Canvas>();

    public void Dispose()
    {
        (LumoRawImage.LoadLumoRawImage, LumoRawImage.LoadLumoRawImageMat, LumoImage.LoadSingleLumoImage) = (null, null, null);
        (ShaderBridge.CustomFind, ShaderBridge.CustomIsContained, LumoMaterialCreater.CustomGetShaderFunc) = (null, null, null);
        LumoImage.LoadAtlasLumoImage = null;
        LumoText.OnAwake = null;
        LumoButton.OnSoundPlay = null;
        game.Dispose();
    }

    /// <param name="clicks">"button@seconds:pixels moved", with "!" for a button that ignores the pause.</param>
    [Theory]
    [InlineData("a@0:39.9 b@0.5:40", "a")]
    [InlineData("a@0:0 b@0.2:0 a@0.4:0", "a a")]
    [InlineData("a@0:0 !@0.2:0", "a !")]
    public void Buttons_take_one_calm_click_at_a_time(string clicks, string accepted)
    {
        var heard = new List<string>();
        var sounds = 0;
        LumoButton.OnSoundPlay = _ => sounds++;
        var buttons = "ab!".ToDictionary(name => name.ToString(), name =>
        {
            var button = New<LumoButton>(name.ToString());
            button.IgnoreClickInterval = name == '!';
            button.Clicked.Add(() => heard.Add(name.ToString()));
            return button;
        });
        game.World.RunFrames(30);
        var start = Clock.RealNow;
        foreach (var click in clicks.Split(' '))
        {
            var (name, at, moved) = (click[..1], double.Parse(click[2..click.IndexOf(':')]), float.Parse(click[(click.IndexOf(':') + 1)..]));
            while (Clock.RealNow - start < at - 0.01) game.World.RunFrames();
            buttons[name].OnPointerClick(new() { PressPosition = new(100, 100), Position = new(100 + moved, 100) });
        }
        Assert.Equal(accepted.Split(' '), heard);
        Assert.Equal(heard.Count, sounds);
    }

    /// <param name="hides">Its own click hides it for a while; then it never hears that it was let go.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_pressed_button_sinks_and_comes_back(bool hides)
    {
        var button = New<LumoButton>("button");
        button.OnPointerDown(new());
        game.World.RunFrames(2);
        Assert.Equal(0.96f, button.Transform.LocalScale.X, 1e-4f);
        var rect = (UiRect)button.Transform;
        Assert.True(rect.Contains(new Vector2(rect.Position.X, rect.Position.Y) + new Vector2(49.5f), null)); // let go at its edge
        if (hides) button.Node.Active = false;
        else button.OnPointerUp(new());
        button.Node.Active = true;
        game.World.RunFrames(2);
        Assert.Equal(1, button.Transform.LocalScale.X, 1e-4f);
        foreach (var size in (float[])[0, 1])
        {
            button.Transform.LocalScale = new(size);
            game.World.RunFrames();
        }
        Assert.False(rect.Contains(new Vector2(rect.Position.X, rect.Position.Y) + new Vector2(900), null)); // a script has hidden it for a while
    }

    [Fact]
    public void The_newest_texture_wins()
    {
        var waiting = new List<(string Path, Action<LumoRawImage> Done)>();
        LumoRawImage.LoadLumoRawImage = (path, _, done) => waiting.Add((path, done));
        var picture = New<LumoRawImage>("picture");
        var told = new List<string>();
        picture.LoadImage("a", _ => told.Add("a"));
        picture.LoadImage("b", _ => told.Add("b"));
        picture.LoadImage("b", targetAlpha: 0.5f);
        Assert.Equal(("b", 0f), (picture.CurrentPath, picture.Alpha));
        waiting[1].Done(picture);
        Assert.Equal((0.5f, "b"), (picture.Alpha, string.Join(' ', told)));
        picture.LoadImage("", null);
        Assert.Equal(0, picture.Alpha);
    }

    /// <summary>
    /// A path asks for a picture, "-" for none, "figure" draws one, "end" takes it away, "arrives" puts the missing file there.
    /// "+" does not wait, "*" wants a material too. Told is whose call came back, and what is seen.
    /// </summary>
    [Theory]
    [InlineData("late late", "", "nothing")]
    [InlineData("a late late", "a", "a")]
    [InlineData("a late a", "a a", "a")]
    [InlineData("late arrives late", "late", "late")]
    [InlineData("a+ -", "", "nothing")]
    [InlineData("a b+ - a", "a a", "a")]
    [InlineData("a+ figure", "", "figure")]
    [InlineData("a figure a", "a a", "a")]
    [InlineData("a figure end a", "a a", "a")]
    [InlineData("a figure a end", "a a", "a")]
    [InlineData("figure b+ end", "b", "b")]
    [InlineData("a figure end", "a", "nothing")]
    [InlineData("a*+ figure", "", "figure")]
    [InlineData("a*+ figure a", "a", "a")]
    public void A_picture_shows_what_was_asked_for_last(string steps, string told, string seen)
    {
        foreach (var name in new[] { "a", "b" }) game.Put(name + ".ab", GameWorld.Plain(name, "plain-texture"));
        game.Put("cloth.ab", GameWorld.Plain("cloth", "plain-material"));
        game.Finish();
        new Node("main") { Active = false }.Add<Game.StartUp.Main>().AddFunc();
        var picture = New<LumoRawImage>("picture");
        var own = picture.Material = new(Shader.Find("UI/Default")!);
        var heard = new List<string>();
        Texture? figure = null;
        foreach (var step in steps.Split(' '))
        {
            if (step == "figure")
            {
                picture.Node.GetOrAdd<RenderToTexture>().RenderToRT(new Node("hero"), 10, 10, 1);
                figure = picture.Texture;
            }
            else if (step == "end") picture.Node.Get<RenderToTexture>()!.DisposeRT();
            else if (step == "arrives") game.Write(Path.Combine(game.Packaged, "late.ab"), "late.ab", GameWorld.Plain("late", "plain-texture"));
            else if (step == "-") picture.LoadImage("");
            else picture.LoadImage(step.TrimEnd('+', '*'), shown => heard.Add(picture.CurrentPath), step.Contains('*') ? "cloth" : "");
            if (step[^1] != '+') game.World.RunUntil(() => game.Cache.LoadingCount == 0);
        }
        Assert.Equal(told, string.Join(' ', heard));
        Assert.Equal(seen, picture.Alpha == 0 || picture.Texture == null ? "nothing" : picture.Texture == figure ? "figure" : picture.CurrentPath.Length > 0 ? picture.CurrentPath : heard.Last());
        if (steps.Contains('*')) Assert.Equal(seen != "figure", picture.Material!.Name == "cloth");
        else if (seen != "figure") Assert.Same(own, picture.Material);
    }

    /// <summary>
    /// "folder/name" asks for a sprite of its own, "sky:name" for one in an atlas, "-" for none; "arrives" puts the missing file
    /// there. "+" does not wait, and the moon comes at once, before whatever is still on its way.
    /// </summary>
    [Theory]
    [InlineData("day/sun+ night/moon", "night/moon day/sun", "moon")]
    [InlineData("sky:star+ night/moon", "night/moon sky:star", "moon")]
    [InlineData("sky:star+ sky:cloud", "sky:cloud sky:star", "cloud")]
    [InlineData("sky:star day/sun+ sky:cloud", "sky:star sky:cloud day/sun", "cloud")]
    [InlineData("night/moon day/sun+ night/moon day/sun", "night/moon night/moon day/sun day/sun", "sun")]
    [InlineData("day/sun+ day/sun", "day/sun", "sun")]
    [InlineData("day/sun+ -", "day/sun", "")]
    [InlineData("day/sun+ - day/sun", "day/sun", "sun")]
    [InlineData("day/sun clear day/sun", "day/sun day/sun", "sun")]
    [InlineData("sky:star clear sky:cloud", "sky:star sky:cloud", "cloud")]
    [InlineData("day/sun+ clear", "day/sun", "")]
    [InlineData("day/sun late/fog", "day/sun", "")]
    [InlineData("late/fog arrives late/fog", "late/fog", "fog")]
    public void A_sprite_is_the_one_that_was_asked_for_last(string steps, string told, string seen)
    {
        game.Put("day.ab", GameWorld.Plain("day/sun", "plain-sprite"));
        game.Put("night.ab", GameWorld.Plain("night/moon", "plain-sprite"));
        const string atlas = """{ "parts": [{ "type": "AtlasData", "fields": { "AtlasPath": "sky", "Sprites": ["asset:sky/star", "asset:sky/cloud"] } }] }""";
        game.Put("sky.ab", GameWorld.Template("sky", atlas), GameWorld.Plain("sky/star", "plain-sprite"), GameWorld.Plain("sky/cloud", "plain-sprite"));
        game.Finish();
        new Node("main") { Active = false }.Add<Game.StartUp.Main>().AddFunc();
        var (_, moon) = game.Load<Sprite>(done => game.Cache.LoadSprite("night/moon", done));
        var picture = New<LumoImage>("picture");
        var heard = new List<string>();
        foreach (var step in steps.Split(' '))
        {
            var place = step.TrimEnd('+');
            if (step == "clear") picture.Clear(true);
            else if (step == "arrives") game.Write(Path.Combine(game.Packaged, "late.ab"), "late.ab", GameWorld.Plain("late/fog", "plain-sprite"));
            else if (step == "-") picture.LoadSingleSprite("");
            else if (place.Split(':') is [var path, var name]) picture.LoadAtlasSprite(path, name, 0.5f, _ => heard.Add(place));
            else picture.LoadSingleSprite(place, 0.5f, _ => heard.Add(place));
            if (place == step) game.World.RunUntil(() => game.Cache.LoadingCount == 0);
        }
        Assert.Equal(told, string.Join(' ', heard));
        Assert.Equal(seen, picture.Alpha > 0 && picture.Sprite is { } shown ? shown.Name : "");
        if (seen.Length > 0) Assert.Equal(0.5f, picture.Alpha);

        picture.Node.Destroy();
        moon!.Release();
        game.World.RunFrames();
        game.World.RunFrames(2, 30);
        Assert.Empty(game.Cache.ResMap);
    }

    [Theory]
    [InlineData(LumoImage.EType.Circle, 1, 21, 20)]
    [InlineData(LumoImage.EType.Circle, 0.5, 11, 9)]
    [InlineData(LumoImage.EType.Circle, 0, 1, 0)]
    [InlineData(LumoImage.EType.Annulus, 1, 40, 40)]
    [InlineData(LumoImage.EType.Annulus, 0.5, 20, 18)]
    public void Circles_and_rings_are_drawn_in_part(LumoImage.EType shape, double part, int corners, int triangles)
    {
        var image = New<Looked>("image");
        (image.EffectType, image.FillPercent) = (shape, (float)part);
        var mesh = image.Build();
        var all = new List<Vertex>();
        mesh.GetTriangles(all);
        Assert.Equal((corners, triangles), (mesh.VertexCount, all.Count / 3));
        Assert.All(Enumerable.Range(0, mesh.VertexCount), i => Assert.InRange(mesh[i].Position.Length(), 0, 50.001f));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_cropped_picture_is_cut_and_not_squeezed(bool stretches)
    {
        var image = New<Looked>("image");
        if (stretches)
        {
            var frame = new Node("frame", canvas.Transform).Add<UiRect>();
            frame.SizeDelta = new(100, 100);
            image.Transform.SetParent(frame, false);
            (image.UiRect.AnchorMin, image.UiRect.AnchorMax, image.UiRect.SizeDelta) = (Vector2.Zero, Vector2.One, Vector2.Zero);
        }
        image.Sprite = new(new Texture(200, 200), new(0, 0, 100, 100), default);
        image.RectOffset = new(10, 0, 0, 0);
        var mesh = image.Build();
        Assert.Equal((-40f, 0.05), (mesh[0].Position.X, Math.Round(mesh[0].Uv0.X, 4)));
        Assert.Equal((50f, 0.5), (mesh[2].Position.X, Math.Round(mesh[2].Uv0.X, 4)));
    }

    [Fact]
    public void A_text_key_is_asked_for_once_and_never_against_the_code()
    {
        LumoText.OnAwake = (key, text) => text.Text = "text " + key;
        LumoText New(string? byCode)
        {
            var node = new Node("text", canvas.Transform) { Active = false };
            var text = node.Add<LumoText>();
            text.languageKey = 7;
            if (byCode is not null) text.Text = byCode;
            node.Active = true;
            return text;
        }
        Assert.Equal(("text 7", "mine"), (New(null).Text, New("mine").Text));
        var short_ = New("[FF0000]Hit[-][n]x");
        short_.ChangeFormat();
        Assert.Equal("<color=#FF0000>Hit</color>\nx", short_.Text);
    }

    /// <param name="hit">Each line in steps of a letter's width: where a click follows the link.</param>
    [Theory]
    [InlineData("ab<a href=x>cd</a>ef", 0, TextAnchor.UpperLeft, "..xx........", "............")]
    [InlineData("ab<a href=x>cd</a>ef", 50, TextAnchor.UpperLeft, "....xxx.....", "............")]
    [InlineData("ab<a href=x>cd</a>ef", 50, TextAnchor.UpperRight, ".....xxx....", "............")]
    [InlineData("a<a href=x><b>b</b> <i>c</i></a>d", 0, TextAnchor.UpperLeft, ".xxx........", "............")]
    [InlineData("<a href=x>abcd<br>e</a>f", 0, TextAnchor.UpperLeft, "xxxx........", "x...........")]
    [InlineData("<a href=x>abcdef<br>gh</a>", 0, TextAnchor.UpperCenter, "...xxxxxx...", ".....xx.....")]
    [InlineData("abcdef <a href=x>ghijk lm</a>n", 0, TextAnchor.UpperLeft, ".......xxxxx", "xx..........")]
    [InlineData("a<a href=x>b<quad size=20 />c</a>d", 0, TextAnchor.UpperLeft, ".xxxx.......", "............")]
    public void A_link_answers_on_its_own_letters_only(string text, float spacing, TextAnchor anchor, params string[] hit)
    {
        var label = New<LumoText2>("text");
        (label.UiRect.AnchorMin, label.UiRect.AnchorMax, label.UiRect.Pivot) = (Vector2.Zero, Vector2.Zero, Vector2.Zero);
        (label.UiRect.AnchoredPosition, label.UiRect.SizeDelta) = (new(100, 100), new(120, 40));
        (label.Font, label.FontSize, label.Anchor, label.spacing, label.Text) = (new("Blocks", [new byte[1]]), 20, anchor, spacing, text);
        game.World.RunFrames();
        var isHit = false;
        label.onHrefClick.Add(_ => isHit = true);
        char At(int line, int column)
        {
            isHit = false;
            label.OnPointerClick(new() { Position = new(105 + 10 * column, 130 - 20 * line) });
            return isHit ? 'x' : '.';
        }
        Assert.Equal(hit, Enumerable.Range(0, 2).Select(line => string.Concat(Enumerable.Range(0, 12).Select(column => At(line, column)))));
    }

    [Theory]
    [InlineData("<a ")]
    [InlineData("</a x")]
    [InlineData("<quad name=")]
    public void Tags_without_an_end_are_text_at_once(string beginning)
    {
        var text = New<LumoTextIncSprites>("text");
        var before = Environment.CpuUsage.TotalTime;
        text.Text = string.Concat(Enumerable.Repeat(beginning, 16_000_000 / beginning.Length));
        text.Node.DestroyNow();
        Assert.InRange((Environment.CpuUsage.TotalTime - before).TotalSeconds, 0, 5);
    }

    private T New<T>(string name) where T : Component
    {
        var node = new Node(name, canvas.Transform);
        node.Add<UiRect>().SizeDelta = new(100, 100);
        return node.Add<T>();
    }

    /// <summary>Shows its mesh.</summary>
    private sealed class Looked : LumoImage
    {
        public UiMesh Build()
        {
            var mesh = new UiMesh();
            BuildMesh(mesh);
            return mesh;
        }
    }
}
