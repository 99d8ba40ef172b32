/*
 * Plays films through the film manager in a game world that moves only when a test runs frames,
 * and checks which callbacks come, how often, and what is left behind. The constructor lays out a
 * window template and two film bundles, builds the video layer and waits until the manager holds
 * its template, so a test starts with a manager that can show a film at once. Tests then steer the
 * manager with calls such as Preload, Play and CloseVideo. Their callbacks put words into one
 * list, and the comparison with the expected words covers order and repetition together.
 */
using Game.Script;
using Game.Story.Films;
using ResourceLoad;

namespace Game.Tests.Story;

/// <summary>Films here last a second.</summary>
public sealed class FilmTests : IDisposable
{
    /// <summary>
    /// SortingOrder 10 is the base for the order a film gets when it plays: the first test plays
    /// with 1 and expects 11. The skip button starts inactive.
    /// </summary>
    private const string Template = """
        { "name": "VideoCtrl", "parts": [{ "type": "Canvas", "fields": { "OverrideSorting": true, "SortingOrder": 10 } }], "children": [
          { "name": "bg", "rect": {}, "parts": [{ "type": "LumoRawImage" }] },
          { "name": "DisplayImage", "rect": {}, "parts": [{ "type": "LumoRawImage" }, { "type": "FilmPlayer" }] },
          { "name": "skip", "rect": {}, "active": false, "parts": [{ "type": "LumoButton" }] } ] }
        """;

    private readonly GameWorld game = new();
    /// <summary>
    /// Gets one word per callback, so a callback that comes twice shows up as a surplus word.
    /// </summary>
    private readonly List<string> heard = [];
    private readonly VideoManager films;
    private readonly Node layer;
    /// <summary>
    /// Path of the template's bundle, kept because the "template" rows below delete that file.
    /// </summary>
    private readonly string template;

    public FilmTests()
    {
        template = game.Put("ui/common/video/videoctrl.ab", GameWorld.Template("UI/Common/Video/VideoCtrl", Template));
        // Only these two films exist. The "missing" rows ask for "outro" and rely on its having no
        // bundle.
        foreach (var name in new[] { "intro", "second" }) game.Put($"video/{name}.ab", GameWorld.Plain("Video/" + name, "film"));
        game.Finish();
        game.Root.SetUsedAssetBundle(true);
        layer = new Node("VideoLayer", new Node("UIRoot").Transform);
        game.World.RunFrames();
        films = VideoManager.Instance;
        films.CreateTemplate();
        // The template arrives some frames after it is asked for. Without this wait the "copy"
        // rows would find no template to destroy.
        game.World.RunUntil(() => films.VideoCtrlTemplate != null);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_prepared_film_waits_for_its_moment()
    {
        films.Preload("intro", 0.25f, endAction: () => heard.Add("ready"));
        // A name that is already prepared is refused with exactly one error, and the volume of 1
        // given here is not taken over: the film later plays at 0.25.
        films.Preload("intro", 1);
        Assert.Contains("已存在预处理视频", Assert.Single(game.World.TakeErrors()));
        game.World.RunUntil(() => heard.Count > 0);
        var prepared = films.PreloadQueue["intro"];
        // Sixty frames are enough for a whole film, yet the prepared one stands still until Play
        // is called.
        game.World.RunFrames(60);
        Assert.False(prepared.vp!.IsPlaying);

        films.Play("intro", 1, () => heard.Add("begins"), () => heard.Add("ends"));
        // Play takes over the prepared object instead of copying the template again, adds its 1 to
        // the template's order of 10 and keeps the volume from Preload.
        Assert.Equal((prepared, 11, 0.25f), (films.CurCtrl, prepared.Node.Get<Canvas>()!.SortingOrder, prepared.vp.Volume));
        game.World.RunFrames(60);
        Assert.Equal(["ready", "begins", "ends"], heard);
        // The variable still refers to the object, so being equal to null means here that the
        // object has been destroyed, not that the variable was cleared.
        Assert.True(prepared == null && films.CurCtrl == null && films.PreloadQueue.Count == 0);
    }

    [Fact]
    public void Music_makes_room_and_the_film_is_skipped_when_that_is_offered()
    {
        // The film loops, so it cannot end by itself and "ends" can come only from the skip.
        films.Play("intro", endAction: () => heard.Add("ends"), isShowSkip: true, isLoop: true, isDontClose: true, replace_bgm: 1, delay_time: 2);
        game.World.RunUntil(() => films.CurCtrl?.vp is { IsPlaying: true });
        // This press comes before the delay of 2 has passed and does nothing. The second one, 65
        // frames later, closes the film.
        films.EscCloseVideo();
        game.World.RunFrames(30);
        Assert.True(films.CurCtrl!.vp!.IsPlaying);
        game.World.RunFrames(35);
        var shown = films.CurCtrl;
        films.EscCloseVideo();
        // Closing hides the film within the call, but the object is destroyed only in the
        // following frame, which is why its node can still be read here.
        Assert.False(shown.Node.Active);
        game.World.RunFrames();
        Assert.True(shown == null);
        Assert.Equal(["ends"], heard);
    }

    /// <summary>The game's own answer to the key; the screen below the film is the only open one.</summary>
    [Fact]
    public void The_back_key_belongs_to_the_film()
    {
        // Hooks.lua is the one script read from disk. The five modules named here only return an
        // empty set of hooks.
        var scripts = ((string[])["BattleFlow", "Cells", "Figures", "Loader", "Places"]).ToDictionary(name => name, _ => "return { Hooks = function() return {} end }"u8.ToArray());
        // isOpen is a Lua global so that Press can read it from C#. Back closes the screen and
        // reports that it has dealt with the key.
        scripts["UIManager"] = "isOpen = true return { Back = function() isOpen = false return true end }"u8.ToArray();
        scripts["Hooks"] = File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "scripts/Hooks.lua"));
        LuaManager.Instance.SetLuaBytesCache(scripts);
        LuaManager.Instance.SafeDoString("Log = print require('Hooks').Install()");

        films.Play("intro", isShowSkip: true, isLoop: true, delay_time: 2);
        game.World.RunUntil(() => films.CurCtrl?.vp is { IsPlaying: true });
        // Three presses: the first is too early to skip and changes nothing, the second closes the
        // film but leaves the screen open, and the third reaches the screen.
        Assert.Equal((true, true), Press());
        game.World.RunFrames(65);
        Assert.Equal((false, true), Press());
        Assert.Equal((false, false), Press());
        LuaManager.Instance.SafeDoString("require('Hooks').Remove()");

        (bool IsFilmThere, bool IsScreenThere) Press()
        {
            Main.AndroidBackInput!("");
            // A closed film is destroyed in the next frame, so CurCtrl is read only after one has
            // run.
            game.World.RunFrames();
            return (films.CurCtrl != null, LuaManager.Instance.GetLuaEnv()!.Globals.Get<bool>("isOpen"));
        }
    }

    [Fact]
    public void A_film_that_stands_still_for_too_long_closes()
    {
        // With isDontClose the film calls its end action but stays on show, which leaves a film
        // that is open and no longer playing.
        films.Play("intro", endAction: () => heard.Add("ends"), isDontClose: true);
        game.World.RunUntil(() => heard.Count > 0);
        // its last picture stays for a while
        game.World.RunFrames(60);
        Assert.NotNull(films.CurCtrl);
        // After 60 frames the film is still there, after 150 it is gone, so the limit for standing
        // still lies between the two.
        game.World.RunFrames(90);
        Assert.True(films.CurCtrl == null);
        Assert.Contains(game.World.TakeErrors(), static line => line.Contains("视频加载异常一直没有播放"));
    }

    /// <summary>
    /// The numbers of frames put Play at different stages of the preparation, from right after
    /// Preload (0) to long after the film is ready (90).
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(4)]
    [InlineData(90)]
    public void A_prepared_film_begins_whenever_it_is_asked_for(int frames)
    {
        films.Preload("intro", 0.25f, endAction: () => heard.Add("ready"));
        game.World.RunFrames(frames);
        films.Play("intro", 1, () => heard.Add("begins"), () => heard.Add("ends"));
        // Taken before the film ends, because CurCtrl no longer leads to the player afterwards. It
        // also shows that Play sets CurCtrl at once, even with no frame since Preload.
        var player = films.CurCtrl!.vp!;
        game.World.RunUntil(() => heard.Contains("ends"));
        game.World.RunFrames(5);
        // Whether "ready" comes before or after "begins" depends on the frames waited, so the
        // words are sorted and only their number counts.
        Assert.Equal(["begins", "ends", "ready"], heard.Order());
        Assert.Equal(0.25f, player.Volume);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_paused_film_waits(bool hasBegun)
    {
        films.Play("intro", startAction: () => heard.Add("begins"), endAction: () => heard.Add("ends"));
        var shown = films.CurCtrl!;
        if (hasBegun) game.World.RunUntil(() => heard.Count > 0);
        films.PauseVideo();
        // A paused film still finishes its preparation; it just does not start.
        game.World.RunUntil(() => shown.vp!.IsPrepared);
        // Twice the 150 frames after which a film that stands still is closed with an error. The
        // empty error list at the end shows that a pause does not count towards that limit.
        game.World.RunFrames(300);
        Assert.Equal(hasBegun ? ["begins"] : [], heard);
        films.ContinuePlay();
        game.World.RunFrames(60);
        Assert.Equal(["begins", "ends"], heard);
        Assert.Empty(game.World.TakeErrors());
    }

    [Fact]
    public void Films_go_one_by_one_or_all_with_the_manager()
    {
        films.Preload("intro");
        films.Play("second", endAction: () => heard.Add("second"));
        var playing = films.CurCtrl;
        // Closing a prepared film by itself must not touch the one that is playing, and it frees
        // the name for the next Preload.
        films.PreloadQueue["intro"].CloseVideo();
        Assert.Same(playing, films.CurCtrl);
        films.Preload("intro", endAction: () => heard.Add("intro"));
        // Disposing of the manager ends the playing and the prepared film alike, and both end
        // actions still come. Their order is left open by sorting.
        films.Dispose();
        game.World.RunFrames();
        Assert.Equal(["intro", "second"], heard.Order());
        Assert.Empty(layer.GetAll<VideoCtrl>(Reach.AllBelow));
    }

    /// <summary>
    /// Each row holds a fault, the words expected in order, and a part of the expected error, where
    /// an empty text means no error at all. The test takes the fault apart by its beginning, its
    /// end and the words inside it, so a new row must keep to those words.
    /// </summary>
    public static TheoryData<string, string, string> Ends { get; } = new()
    {
        { "missing", "ends", "videoclip 为空 outro" },
        { "missing prepared", "ready", "videoclip 为空 outro" },
        { "missing prepared play", "ready ends", "videoclip 为空 outro" },
        { "template", "ends", "初始化失败 intro" },
        { "template prepared", "ready", "初始化失败 intro" },
        { "copy", "ends", "不是预制体 intro" },
        { "copy prepared", "ready", "不是预制体 intro" },
        { "close", "ends", "" },
        { "close template", "ends", "" },
        { "dispose prepared", "ready", "" },
    };

    /// <summary>A film that cannot be shown, or is not wanted any more, ends once and leaves nothing.</summary>
    [Theory]
    [MemberData(nameof(Ends))]
    public void Every_film_ends_once(string fault, string calls, string error)
    {
        var isPrepared = fault.Contains("prepared");
        var film = fault.StartsWith("missing") ? "outro" : "intro";
        if (fault.StartsWith("copy")) films.VideoCtrlTemplate!.Get<TemplateAutoDestroy>()!.DestroyNow();
        // Disposing makes the manager ask for its template again. "close template" contains the
        // word but does not begin with it, so its file stays and the film is closed while the
        // template is on its way.
        if (fault.Contains("template")) films.Dispose();
        if (fault.StartsWith("template"))
        {
            ResourceManager.Instance.ReleaseAll();
            File.Delete(template);
        }
        if (isPrepared) films.Preload(film, endAction: () => heard.Add("ready"));
        // No row expects "begins", so a film that starts in spite of its fault fails the
        // comparison.
        if (!isPrepared || fault.EndsWith("play")) films.Play(film, startAction: () => heard.Add("begins"), endAction: () => heard.Add("ends"));
        if (fault.StartsWith("close")) films.CloseVideo();
        if (fault.StartsWith("dispose")) films.Dispose();
        game.World.RunUntil(() => heard.Count >= calls.Split(' ').Length);
        // The wait above stops at the expected number of words. These further frames give a second
        // call or a late copy the time to show itself.
        game.World.RunFrames(100);
        Assert.Equal(calls, string.Join(' ', heard));
        Assert.Empty(films.PreloadQueue);
        Assert.Empty(layer.GetAll<VideoCtrl>(Reach.Below));
        // a file that is found missing at once is looked for again when the prepared film shall play
        if (error.Length > 0) Assert.InRange(game.World.TakeErrors().Count(line => line.Contains(error)), 1, isPrepared ? 2 : 1);
        else Assert.Empty(game.World.TakeErrors());
    }
}
