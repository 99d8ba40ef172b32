/*
 * Runs the Sound script of the sample game against the real AudioManager and checks what a player
 * would hear. The constructor lays down sounds, loads the scripts with a small GameMain that
 * passes time to their clock, starts the host and waits until the town music plays at full volume.
 * Tests then call functions of Sound through Run and follow the volume frame by frame. Dispose
 * makes a test fail if a script has left an error.
 */
using Engine.Assets;
using Engine.Audio;
using Game.Audio;
using Game.Tests.Script;
using TamselCore;

namespace Game.Tests.Audio;

/// <summary>How the scripts of the sample game let music and sounds come and go.</summary>
public sealed class SampleSoundTests : IDisposable
{
    private readonly ScriptWorld world = new();

    public SampleSoundTests()
    {
        // The entry is named by what follows the last slash, "town" for audio/music/town, and
        // Playing looks for that name. A minute each is long enough that no sound ends by itself.
        foreach (var path in (string[])["audio/hit", "audio/step", "audio/around/rain", "audio/music/town", "audio/music/battle", "audio/music/boss"])
            world.Game.Put(path + ".ab", new BundleEntry(path, "sound", path[(path.LastIndexOf('/') + 1)..], AudioManagerTests.Wave(60)));
        world.Game.Finish();
        foreach (var name in (string[])["Clock", "Sound", "Tables"]) world.Add(name, File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "scripts", name + ".lua")));
        // LogError raises an error here, so what the scripts would merely log reaches the check in
        // Dispose.
        world.Add("GameMain", """
            GameMain = { Start = function() end, Stop = function() end }
            function Log() end
            function LogError(text) error(text) end
            function Update(delta, real) require("Clock").Advance(delta, real) end
            function LateUpdate() end
            function FixedUpdate() end
            """);
        world.RunFrames();
        _ = AudioManager.Instance;
        world.Host.Startup();
        Run("Music('town')");
        world.Game.World.RunUntil(() => AudioManager.Instance.IsPlaying());
        // Gives the music time to rise to full volume, from which the music test starts its
        // comparison.
        world.RunFrames(60);
    }

    public void Dispose()
    {
        Assert.Empty(world.TakeErrors());
        world.Dispose();
    }

    /// <param name="asked">One piece after the other, ten frames apart; the first plays for long.</param>
    /// <param name="heard">What follows, without breaking off.</param>
    [Theory]
    [InlineData("town", "")]
    [InlineData("battle", "battle")]
    [InlineData("battle boss", "boss")]
    [InlineData("battle town", "town")]
    public void No_piece_of_music_breaks_off(string asked, string heard)
    {
        var source = AudioManager.Instance.Node.GetAll<SoundPlayer>().Single(player => player.Loop);
        // The last volume heard, whether it was rising, and the pieces that began to rise.
        var (volume, rises, pieces) = (1f, false, new List<string>());
        foreach (var piece in asked.Split(' '))
        {
            Run($"Music('{piece}')");
            for (var i = 0; i < 10; i++)
            {
                world.RunFrames();
                Listen();
            }
        }
        // Goes on listening until the volume is full again; if the running piece was asked for,
        // that is so at once.
        world.Game.World.RunUntil(() =>
        {
            Listen();
            return volume == 1;
        });
        Assert.Equal(heard, string.Join(' ', pieces));

        void Listen()
        {
            // A step of more than 0.2 between two looks would be a break in the music.
            Assert.InRange(source.Volume, volume - 0.2f, volume + 0.2f);
            // Notes a piece where the volume turns upwards: 1, 0.8, 0.9, 1 adds one name, at 0.9.
            // A level stretch leaves the direction as it was. In "battle boss", the battle is
            // replaced before it rises and is not noted.
            if (source.Volume > volume && !rises) pieces.Add(source.Sound!.Name);
            if (source.Volume != volume) rises = source.Volume > volume;
            volume = source.Volume;
        }
    }

    [Fact]
    public void The_first_blow_is_heard_when_it_is_seen()
    {
        // Three heading rows, then the data: id 2007 leads to the path of the sound.
        ConfigManager.Instance.ImportStrInfo(typeof(AudioConfig), "long\tstring\r\nid\tpath\r\nid\tpath\r\n2007\tAudio/hit");
        // Loads the sounds of the table ahead, so that the blow can be heard one frame after it is
        // asked for.
        Run("Prepare()");
        world.Game.World.RunUntil(() => world.Game.Cache.LoadingCount == 0);
        Run("Blow(2007)");
        world.RunFrames();
        Assert.Equal(1, Playing("hit"));
    }

    [Fact]
    public void Equal_sounds_of_one_moment_are_one()
    {
        Run("Play('hit')", "Play('hit')");
        world.Game.World.RunUntil(() => Playing("hit") > 0);
        Run("Play('hit')", "Play('hit')");
        // Two pairs give 2 and not 4. The first sound lasts a minute and is still playing when the
        // second pair comes.
        Assert.Equal(2, Playing("hit"));
    }

    [Fact]
    public void What_is_heard_around_comes_and_goes_softly()
    {
        Run("Around { rain = 0.5 }");
        var source = Scene.Find("rain")!.Get<SoundPlayer>()!;
        world.Game.World.RunUntil(() => source.IsPlaying);
        // Carried over from one request to the next, so a jump at the moment of change is noticed
        // as well.
        var last = 0f;
        foreach (var (ask, end) in (ReadOnlySpan<(string, float)>)[("Around { rain = 0.5 }", 0.5f), ("Around { rain = 1 }", 1), ("Around {}", 0)])
        {
            Run(ask);
            // The source equals null once its node is destroyed, which ends the loop; the last
            // volume before that must lie within 0.1 of 0.
            for (var i = 0; i < 30 && source != null; i++)
            {
                Assert.InRange(source.Volume, last - 0.2f, last + 0.2f);
                last = source.Volume;
                world.RunFrames();
            }
            Assert.Equal(end, last, 0.1f);
        }
        Assert.Null(Scene.Find("rain"));
    }

    /// <summary>
    /// Joins the calls into one script, so they happen at the same moment: two arguments are two
    /// lines, each with its own require.
    /// </summary>
    private void Run(params string[] calls) => world.Run(string.Join('\n', calls.Select(call => "require('Sound')." + call)));

    private static int Playing(string name) => AudioManager.Instance.Node.GetAll<SoundPlayer>().Count(source => source.IsPlaying && source.Sound!.Name == name);
}
