/*
 * Checks how AudioManager shares its sources among effects, music and loops, and when it gives
 * sounds back to the cache. The constructor lays down silent wave files of known lengths, one
 * bundle per sound. Tests start sounds through the manager, run frames, and count with Playing
 * which sources are active. Counts in the cache's ResMap show whether a sound that is no longer
 * needed was let go.
 */
using Engine.Audio;
using Game.Audio;
using TamselCore;

namespace Game.Tests.Audio;

public sealed class AudioManagerTests : IDisposable
{
    private readonly GameWorld game = new();

    public AudioManagerTests()
    {
        // The seconds matter: tests rely on "hit" being over soon, on "speech" lasting 30 seconds
        // and on the music outlasting the fades.
        foreach (var (name, seconds) in new[] { ("hit", 1), ("speech", 30), ("rain", 5), ("wind", 5), ("town", 60), ("battle", 60) })
            game.Put($"audio/{name}.ab", new Engine.Assets.BundleEntry($"audio/{name}", "sound", name, Wave(seconds)));
        game.Finish();
        game.World.RunFrames();
        _ = Audio;
    }

    private static AudioManager Audio => AudioManager.Instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_twenty_first_effect_takes_the_first_source()
    {
        Play("hit");
        var first = Audio.Node.GetAll<SoundPlayer>().Single(source => source.IsPlaying);
        // The sound is loaded by now, so these 19 start inside the call, and as no frame runs in
        // between, none can end.
        for (var i = 0; i < 19; i++) Audio.PlaySound("audio/hit");
        Assert.Equal(20, Playing("hit"));
        Audio.PlaySound("audio/hit", pitch: 2);
        // The number stays at 20, and the first source has taken over the new pitch.
        Assert.Equal((20, 2f), (Playing("hit"), first.Pitch));
    }

    [Fact]
    public void A_long_effect_is_heard_to_its_end()
    {
        Play("speech");
        Pass(25);
        // After 25 seconds the sound has left the manager's cache but still plays. After 65
        // seconds in all it has ended, and its bundle is gone too.
        Assert.False(Audio.IsInCacheSound("audio/speech"));
        Assert.Equal(1, Playing("speech"));
        Pass(40);
        Assert.False(game.Cache.ResMap.ContainsKey("audio/speech.ab"));
    }

    [Fact]
    public void Of_two_pieces_of_music_the_later_plays()
    {
        Audio.PlayMusic("audio/town");
        Audio.PlayMusic("audio/battle");
        game.World.RunUntil(() => game.Cache.LoadingCount == 0);
        game.World.RunFrames();
        Assert.Equal((0, 1), (Playing("town"), Playing("battle")));
        Assert.True(Audio.IsSame("audio/battle"));
        // The piece that was overtaken has given up its reference; its bundle may still wait in
        // the map with a count of 0.
        Assert.Equal(0, game.Cache.ResMap["audio/town.ab"].RefCount);
    }

    [Fact]
    public void Music_stopped_while_it_loads_stays_silent_until_it_is_wanted_again()
    {
        Audio.PlayMusic("audio/town");
        Audio.StopMusic();
        // IsSame turns true when the piece has arrived, which is the moment at which a forgotten
        // stop would let it play.
        game.World.RunUntil(() => Audio.IsSame("audio/town"));
        Assert.False(Audio.IsPlaying());
        Audio.PlayMusic("audio/town");
        Assert.True(Audio.IsPlaying());
    }

    /// <param name="speed">That of the fight; 0 is a pause.</param>
    [Theory]
    [InlineData(3, 1, 2)]
    [InlineData(3, 1, 2, 0)]
    [InlineData(3, 1, 2, 4)]
    [InlineData(1, 1, 0)]
    [InlineData(0.5f, 1, 0)]
    [InlineData(1, 0, 0)]
    public void Music_fades_out_a_second_early_and_says_so_once(float time, float volume, float silentAfter, float speed = 1)
    {
        Audio.MusicVolume = volume;
        Audio.PlayMusic("audio/town");
        game.World.RunUntil(Audio.IsPlaying);
        // The music's source is the single looping one here, as no loop sound is playing.
        var source = Audio.Node.GetAll<SoundPlayer>().Single(player => player.Loop);
        var answers = new List<bool>();
        Clock.Scale = speed;
        game.World.RunFrames();
        Audio.FadeOutlMusic(time, answers.Add);
        var loudest = 0f;
        // At 30 frames a second, 2 seconds give 58 rounds in which no answer may come yet; the
        // three frames after the loop reach 61. With 0 the loop is skipped.
        for (var frames = 0; frames < silentAfter * 30 - 2; frames++)
        {
            Assert.Empty(answers);
            loudest = Math.Max(loudest, source.Volume);
            game.World.RunFrames();
        }
        game.World.RunFrames(3);
        Assert.True(loudest <= volume);
        Assert.Equal(0, source.Volume);
        Assert.Equal([true], answers);
        // The fade lowers the source and leaves the volume setting alone.
        Assert.Equal(volume, Audio.MusicVolume);
    }

    [Fact]
    public void A_loop_discarded_while_it_loads_leaves_its_source_to_the_next()
    {
        Audio.PlayLoopSound("audio/rain");
        Audio.DiscardLoopSound("audio/rain");
        Audio.PlayLoopSound("audio/wind");
        game.World.RunUntil(() => game.Cache.LoadingCount == 0);
        game.World.RunFrames();
        Assert.Equal((0, 1), (Playing("rain"), Playing("wind")));
        // Twenty sources for effects, one for music and one for loops: the wind took over the
        // source meant for the rain and needed no second one.
        Assert.Equal(22, Audio.Node.GetAll<SoundPlayer>().Length);
        Assert.Equal(0, game.Cache.ResMap["audio/rain.ab"].RefCount);
    }

    [Fact]
    public void Effects_are_let_go_also_after_all_timers_have_gone()
    {
        Play("hit");
        // Removes the timers while the sound is still cached, so letting it go must not depend on
        // a timer started before.
        TimerManager.Dispose();
        Pass(40);
        Assert.False(Audio.IsInCacheSound("audio/hit"));
        Assert.False(game.Cache.ResMap.ContainsKey("audio/hit.ab"));
    }

    [Fact]
    public void Music_that_was_faded_out_is_heard_again_when_it_is_wanted()
    {
        Audio.PlayMusic("audio/town");
        game.World.RunUntil(Audio.IsPlaying);
        var source = Audio.Node.GetAll<SoundPlayer>().Single(player => player.Loop);
        // After 5 frames the fade is still under way and is cut short; after 90 it is complete.
        // The callback's check fails if the interrupted fade reports its end.
        foreach (var frames in (int[])[5, 90])
        {
            Audio.FadeOutlMusic(2, _ => Assert.Equal(90, frames));
            game.World.RunFrames(frames);
            Assert.True(source.Volume < 1);
            Audio.PlayMusic("audio/town");
            game.World.RunFrames(60);
            Assert.Equal((1f, true), (source.Volume, source.IsPlaying));
        }
    }

    [Fact]
    public void A_loop_that_plays_is_not_started_on_a_free_source()
    {
        foreach (var name in (string[])["rain", "wind"])
        {
            Audio.PlayLoopSound("audio/" + name);
            game.World.RunUntil(() => Playing(name) == 1);
        }
        Audio.DiscardLoopSound("audio/rain");
        // The wind plays already, while the rain's source is free. A second start there would
        // count 2, and one discard would not silence both.
        Audio.PlayLoopSound("audio/wind");
        game.World.RunFrames(5);
        Assert.Equal(1, Playing("wind"));
        Audio.DiscardLoopSound("audio/wind");
        Assert.Equal(0, Playing("wind"));
    }

    [Fact]
    public void A_discarded_loop_is_never_heard_again()
    {
        Audio.PlayLoopSound("audio/rain");
        game.World.RunUntil(() => Playing("rain") == 1);
        Audio.DiscardLoopSound("audio/rain");
        // Resuming everything must not wake the discarded rain, whose source is free for the next
        // loop.
        Audio.PlayAllSound();
        // Asked for twice while loading, the wind must still play on one source.
        for (var i = 0; i < 2; i++) Audio.PlayLoopSound("audio/wind");
        Assert.Equal((0, 0), (Playing("rain"), Playing("wind")));
        game.World.RunUntil(() => Playing("wind") == 1);
        Assert.Equal(0, Playing("rain"));
    }

    private void Play(string name)
    {
        Audio.PlaySound("audio/" + name);
        // Waits until the sound is heard; from then on further calls of PlaySound start it without
        // loading.
        game.World.RunUntil(() => Playing(name) > 0);
    }

    /// <summary>
    /// Sound is read for playing sources alone, as an idle one may have none.
    /// </summary>
    private static int Playing(string name) => Audio.Node.GetAll<SoundPlayer>().Count(source => source.IsPlaying && source.Sound!.Name == name);

    /// <summary>
    /// Four frames of a quarter second make one second, so Pass(25) runs 100 frames.
    /// </summary>
    private void Pass(int seconds) => game.World.RunFrames(seconds * 4, 0.25);

    /// <summary>
    /// Builds a silent wave file: uncompressed, mono, 16 bits. At 100 samples a second and 2 bytes
    /// each, one second takes 200 bytes after a header of 44, so a minute stays at about 12 KB.
    /// </summary>
    internal static byte[] Wave(int seconds)
    {
        const int rate = 100;
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        // The u8 literals are written as bare bytes; a string would get its length in front and
        // spoil the header.
        writer.Write("RIFF"u8);
        // The size of what follows this field: 36 further header bytes and the samples, 236 for
        // one second.
        writer.Write(36 + seconds * rate * 2);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)1);
        writer.Write(rate);
        writer.Write(rate * 2);
        writer.Write((short)2);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(seconds * rate * 2);
        writer.Write(new byte[seconds * rate * 2]);
        return file.ToArray();
    }
}
