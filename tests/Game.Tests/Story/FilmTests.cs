using Engine.Video;
using Game.App;
using Game.Audio;
using Game.Story.Films;

namespace Game.Tests.Story;

/// <summary>Films here last a second.</summary>
public sealed class FilmTests : IDisposable
{
    private const string Template = """
        { "name": "VideoCtrl", "parts": [{ "type": "Canvas", "fields": { "OverrideSorting": true, "SortingOrder": 10 } }], "children": [
          { "name": "bg", "rect": {}, "parts": [{ "type": "LumoRawImage" }] },
          { "name": "DisplayImage", "rect": {}, "parts": [{ "type": "LumoRawImage" }, { "type": "FilmPlayer" }] },
          { "name": "skip", "rect": {}, "active": false, "parts": [{ "type": "LumoButton" }] } ] }
        """;

    private readonly GameWorld game = new();
    private readonly List<string> heard = [];
    private readonly VideoManager films;

    public FilmTests()
    {
        game.Put("ui/common/video/videoctrl.ab", GameWorld.Template("UI/Common/Video/VideoCtrl", Template));
        game.Put("video/intro.ab", GameWorld.Plain("Video/intro", "film"));
        game.Finish();
        game.Root.SetUsedAssetBundle(true);
        new Node("VideoLayer", new Node("UIRoot").Transform);
        game.World.RunFrames();
        films = VideoManager.Instance;
        films.CreateTemplate();
        game.World.RunUntil(() => films.VideoCtrlTemplate != null);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_prepared_film_waits_for_its_moment()
    {
        films.Preload("intro", 0.25f, endAction: () => heard.Add("ready"));
        films.Preload("intro", 1);
        Assert.Contains("已存在预处理视频", Assert.Single(game.World.TakeErrors()));
        game.World.RunUntil(() => heard.Count > 0);
        var prepared = films.PreloadQueue["intro"];
        game.World.RunFrames(60);
        Assert.False(prepared.vp!.IsPlaying);

        films.Play("intro", 1, () => heard.Add("begins"), () => heard.Add("ends"));
        Assert.Equal((prepared, 11, 0.25f), (films.CurCtrl, prepared.Node.Get<Canvas>()!.SortingOrder, prepared.vp.Volume));
        game.World.RunFrames(60);
        Assert.Equal(["ready", "begins", "ends"], heard);
        Assert.True(prepared == null && films.CurCtrl == null && films.PreloadQueue.Count == 0);
    }

    [Fact]
    public void Music_makes_room_and_the_film_is_skipped_when_that_is_offered()
    {
        films.Play("intro", endAction: () => heard.Add("ends"), isShowSkip: true, isLoop: true, isDontClose: true, replace_bgm: 1, delay_time: 2);
        game.World.RunUntil(() => films.CurCtrl?.vp is { IsPlaying: true });
        films.EscCloseVideo();
        game.World.RunFrames(30);
        Assert.True(films.CurCtrl!.vp!.IsPlaying);
        game.World.RunFrames(35);
        var shown = films.CurCtrl;
        films.EscCloseVideo();
        Assert.False(shown.Node.Active);
        game.World.RunFrames();
        Assert.True(shown == null);
        Assert.Equal(["ends"], heard);
    }

    [Fact]
    public void A_film_that_stands_still_for_too_long_closes()
    {
        films.Play("intro", endAction: () => heard.Add("ends"), isDontClose: true);
        game.World.RunUntil(() => heard.Count > 0);
        // its last picture stays for a while
        game.World.RunFrames(60);
        Assert.NotNull(films.CurCtrl);
        game.World.RunFrames(90);
        Assert.True(films.CurCtrl == null);
        Assert.Contains(game.World.TakeErrors(), static line => line.Contains("视频加载异常一直没有播放"));
        // a film that is missing only ends
        films.Play("outro", endAction: () => heard.Add("missing"));
        game.World.RunUntil(() => heard.Count > 1);
    }
}
