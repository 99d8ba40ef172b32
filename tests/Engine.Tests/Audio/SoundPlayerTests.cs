/*
 * Checks when a SoundPlayer plays and how loud it is, against a device that makes no sound but
 * shows its voices. The constructor hands that device to the test world and gives the player a
 * sound of one second. Stories of short steps go through Do, which turns each word into a call on
 * the player, its node or the clock, or into frames to run. The other tests look at the volume of
 * the voice and at sounds that come out of a bundle.
 */
using System.Text;
using Engine.Assets;
using Engine.Audio;

namespace Engine.Tests.Audio;

public sealed class SoundPlayerTests : IDisposable
{
    private readonly SilentAudioDevice device = new();
    private readonly TestWorld world;
    private readonly SoundPlayer player;

    public SoundPlayerTests()
    {
        world = new(new(Audio: device));
        player = new Node("speaker").Add<SoundPlayer>();
        player.Sound = OneSecond();
        // The value is dropped, as the call is made for its effect: the sound is ready, and a
        // voice is there right after Play.
        _ = player.Sound.Length;
    }

    public void Dispose() => world.Dispose();

    /// <summary>Steps, each followed by whether the player plays: digits pass that many tenths of a second.</summary>
    [Theory]
    [InlineData("play+ 5+ 6- play+")]
    [InlineData("play+ pause- 20- resume+ 9+ 2- resume-")]
    [InlineData("play+ stop- resume- pause- play+")]
    [InlineData("play+ 8+ play+ 8+ 3-")]
    [InlineData("loop- play+ 55+ once+ 4+ 2-")]
    [InlineData("fast- play+ 4+ 2-")]
    [InlineData("play+ broken- play-")]
    [InlineData("play+ nodeOff- nodeOn- play+")]
    [InlineData("always- nodeOff- nodeOn+ 11- off- on+")]
    [InlineData("play+ other- play+")]
    [InlineData("play+ slowGame+ 9+ 2-")]
    public void Tells_whether_it_plays(string story)
    {
        foreach (var step in story.Split(' '))
        {
            // The last sign is the expectation and the rest is the step. In "play+ 5+ 6-" the
            // sound still plays after 0.5 seconds and is over after 1.1. In the loop story 5.5
            // seconds end halfway through a round, so 0.4 more still play and another 0.2 do not.
            Do(step[..^1]);
            Assert.True(player.IsPlaying == (step[^1] == '+'), $"{step} in {story}");
        }
        world.RunFrames();
        // One more frame lets the device catch up with the player before voices are counted.
        Assert.Equal(player.IsPlaying ? 1 : 0, device.Voices.Count);
        Assert.Empty(world.TakeErrors());
    }

    [Fact]
    public void Is_heard_while_a_listener_runs()
    {
        player.Volume = 0.5f;
        player.Play();
        // Without a listener the voice exists but is silent. A change of listener is heard after
        // the next frame, while Muted works at once.
        Assert.Equal(0, device.Voices[0].Volume);
        var ear = new Node().Add<SoundListener>();
        world.RunFrames();
        Assert.Equal(0.5f, device.Voices[0].Volume);
        player.Muted = true;
        Assert.Equal(0, device.Voices[0].Volume);
        player.Muted = false;
        ear.Enabled = false;
        world.RunFrames();
        Assert.Equal(0, device.Voices[0].Volume);
    }

    [Fact]
    public void Arrives_decoded_when_loaded_asynchronously()
    {
        var stream = new MemoryStream();
        BundleWriter.Write(stream, "s.ab", [new("hit", "sound", "hit.wav", new byte[99]), new("bad", "sound", "bad.wav", [])]);
        var bundle = Bundle.Open(stream.ToArray())!;

        player.Sound = bundle.Load<Sound>("hit");
        Assert.Equal(SoundState.Unloaded, player.Sound!.State);
        player.Play();
        // The player counts as playing before the sound is decoded. The voice comes some frames
        // later.
        Assert.True(player.IsPlaying);
        world.RunUntil(() => device.Voices.Count == 1);

        var bad = bundle.LoadAsync("bad", typeof(Sound));
        world.RunUntil(() => bad.IsDone);
        // A sound that cannot be decoded still arrives as an object, with its state set to Failed,
        // and not as null.
        Assert.Equal(SoundState.Failed, ((Sound)bad.Result!).State);
        Assert.Contains("bad", Assert.Single(world.TakeErrors()));

        bundle.Close(destroyAssets: true);
        world.RunFrames();
        Assert.Empty(device.Voices);
    }

    private static Sound OneSecond() => new(Encoding.ASCII.GetBytes("one second"));

    private void Do(string step)
    {
        switch (step)
        {
            case "play": player.Play(); break;
            case "stop": player.Stop(); break;
            case "pause": player.Pause(); break;
            case "resume": player.Resume(); break;
            case "loop": player.Loop = true; break;
            case "once": player.Loop = false; break;
            case "fast": player.Pitch = 2; break;
            case "broken": player.Sound!.DestroyNow(); break;
            case "other": player.Sound = OneSecond(); _ = player.Sound.Length; break;
            case "nodeOff": player.Node.Active = false; break;
            case "nodeOn": player.Node.Active = true; break;
            case "off": player.Enabled = false; break;
            case "on": player.Enabled = true; break;
            case "always": player.PlayOnEnable = true; break;
            case "slowGame": Clock.Scale = 0; break;
            // Three frames make a tenth of a second, so "5" runs 15 frames.
            default: world.RunFrames(int.Parse(step) * 3); break;
        }
    }
}
