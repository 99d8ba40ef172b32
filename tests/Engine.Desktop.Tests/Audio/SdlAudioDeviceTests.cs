using System.Buffers.Binary;
using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;
using Engine.Audio;
using Engine.Desktop.Audio;
using Engine.Tests;
using static SDL.SDL3;

namespace Engine.Desktop.Tests.Audio;

/// <summary>SDL writes into a file what a loudspeaker would play; the file is measured.</summary>
public sealed class SdlAudioDeviceTests : IDisposable
{
    private const int Rate = SdlAudioDevice.Rate;
    private string file;
    private SdlAudioDevice device;
    private TestWorld world;
    private SoundPlayer player;

    public SdlAudioDeviceTests() => Begin();

    [MemberNotNull(nameof(file), nameof(device), nameof(world), nameof(player))]
    private void Begin()
    {
        file = Path.GetTempFileName();
        SDL_SetHint("SDL_AUDIO_DRIVER", "disk");
        SDL_SetHint("SDL_AUDIO_DISK_OUTPUT_FILE", file);
        device = new();
        world = new(new(Audio: device));
        var node = new Node("speaker");
        node.Add<SoundListener>();
        player = node.Add<SoundPlayer>();
    }

    public void Dispose()
    {
        world.Dispose();
        device.Dispose();
        File.Delete(file);
    }

    [Theory]
    [InlineData(16, 1, 1f, 1f)]
    [InlineData(8, 2, 0.5f, 1f)]
    [InlineData(24, 1, 1f, 2f)]
    [InlineData(32, 2, 0.25f, 0.5f)]
    public void An_effect_is_as_long_loud_and_high_as_asked(int bits, int channels, float volume, float pitch)
    {
        RealTime.Measure(() =>
        {
            player.Sound = new(Tone(0.4, 500, bits, channels));
            (player.Volume, player.Pitch) = (volume, pitch);
            player.Play();
            world.RunUntil(() => !player.IsPlaying);

            var heard = Heard();
            Assert.Equal(0.4 / pitch, heard.Length / (double)Rate, 0.01);
            Assert.Equal(0.5 * volume, heard.Max(Math.Abs), 0.02);
            Assert.Equal(500 * pitch, Frequency(heard), 500 * pitch * 0.02);
        }, BeginAnew);
    }

    /// <summary>The game ends while the next piece of music still loads. What SDL takes from a decoder at work ruins the process.</summary>
    [Fact]
    public async Task The_device_goes_when_its_decoders_are_done()
    {
        var sound = Tone(20, 500, 8, 1);
        for (var round = 0; round < 12; round++)
        {
            var decoding = Enumerable.Range(0, 3).Select(_ => Task.Run(() => device.Decode(sound))).ToArray();
            Thread.Sleep(round % 6);
            device.Dispose();
            await Task.WhenAll(decoding);
            device = new();
        }
    }

    [Fact]
    public void A_loop_goes_on_without_a_gap_until_it_is_let_go()
    {
        RealTime.Measure(() =>
        {
            player.Sound = new(Tone(0.1, 500, 16, 1));
            player.Loop = true;
            player.Play();
            RunFor(0.55);
            Assert.True(player.IsPlaying);
            player.Loop = false;
            world.RunUntil(() => !player.IsPlaying);

            var heard = Heard();
            Assert.True(heard.Length > 0.5 * Rate);
            Assert.Equal(0, heard.Length / (double)Rate / 0.1 % 1, 0.05);
            Assert.True(LongestSilence(heard) < Rate / 500);
        }, BeginAnew);
    }

    [Fact]
    public void Music_fades_and_pauses_beside_an_effect()
    {
        RealTime.Measure(() =>
        {
            player.Sound = new(Tone(5, 500, 16, 2));
            player.Play();
            Tweens.To(player, () => player.Volume, v => player.Volume = v, 0, 0.5f).Eased(Ease.Linear).InRealTime();
            RunFor(0.5);
            player.Pause();
            Assert.False(player.IsPlaying);
            RunFor(0.2);
            player.Volume = 1;
            player.Resume();
            Assert.True(player.IsPlaying);
            RunFor(0.2);
            player.Stop();

            var heard = Heard();
            var parts = Enumerable.Range(0, 3).Select(i => heard.Skip(i * Rate / 8).Take(Rate / 8).Max(Math.Abs)).ToArray();
            Assert.True(parts[0] > parts[1] && parts[1] > parts[2], string.Join(' ', parts));
            Assert.Equal(0.5, heard.TakeLast(Rate / 20).Max(Math.Abs), 0.02);
            Assert.True(LongestSilence(heard) > 0.15 * Rate);
        }, BeginAnew);
    }

    [Fact]
    public void Of_many_voices_the_last_ones_are_silent()
    {
        var sound = device.Decode(Tone(1, 500, 8, 1));
        IVoice[] Open() => [.. Enumerable.Range(0, 600).Select(_ => device.Open(sound))];
        var voices = Open();
        Assert.Equal(88, voices.Count(voice => voice is SilentVoice));
        foreach (var voice in voices) voice.Dispose();
        Assert.Equal(88, Open().Count(voice => voice is SilentVoice));
        Assert.Single(world.TakeErrors());
    }

    [Fact]
    public void What_is_no_sound_fails_with_a_line()
    {
        player.Sound = new("no sound"u8.ToArray()) { Name = "scribble" };
        player.Play();
        world.RunUntil(() => !player.IsPlaying);
        Assert.Equal(SoundState.Failed, player.Sound.State);
        Assert.Contains("scribble", Assert.Single(world.TakeErrors()));
    }

    /// <summary>A book that goes on behind the end of its packet, and one of 67 million values.</summary>
    [Theory]
    [InlineData(160, "T2dnUwACAAAAAAAAAAAHAAAAAAAAAIx3U8EBHgF2b3JiaXMAAAAAAUSsAAAAAAAAAAAAAAAAAAC4AU9nZ1MAAAAAAAAAAAAABwAAAAEAAAD4TTytAhARA3ZvcmJpcwAAAAAAAAAAAQV2b3JiaXMAQkNWAQDoAwAD")]
    [InlineData(324, "T2dnUwACAAAAAAAAAAAHAAAAAAAAAIx3U8EBHgF2b3JiaXMAAAAAAUSsAAAAAAAAAAAAAAAAAAC4AU9nZ1MAAAAAAAAAAAAABwAAAAEAAADY7kI8AhCAA3ZvcmJpcwAAAAAAAAAAAQV2b3JiaXMAQkNW//8ABAATAAM")]
    public async Task Endless_books_in_an_ogg_file_are_no_work(int length, string start)
    {
        var file = Convert.FromBase64String(start.PadRight(length, 'A'));
        var before = GC.GetTotalAllocatedBytes();
        await Assert.ThrowsAsync<InvalidDataException>(() => Task.Run(() => device.Decode(file)).WaitAsync(TimeSpan.FromSeconds(10)));
        Assert.InRange(GC.GetTotalAllocatedBytes() - before, 0, 50 << 20);
    }

    /// <summary>The pages' positions cut off what the last block has too much. Where they begin is up to the file, and wrong ones count for nothing.</summary>
    [Theory]
    [InlineData(6200, 6200L)]
    [InlineData(12_600, 6272L, 12_600L)]
    [InlineData(12_600, 86_272L, 92_600L)]
    [InlineData(12_600, 6072L, 12_400L)]
    [InlineData(12_800, 6272L, 1L << 40)]
    [InlineData(12_800, 6272L, 1L)]
    [InlineData(10_000, 6272L, 10_000L)]
    [InlineData(12_800, -1L, -1L)]
    public void An_ogg_file_is_played_to_its_end(int samples, params long[] pages)
    {
        var sound = new Sound(SilentOgg.Make(50, pages)) { Name = "hush" };
        Assert.Equal(samples / 8000f, sound.Length);
        Assert.Empty(world.TakeErrors());
    }

    private void BeginAnew()
    {
        Dispose();
        Begin();
    }

    /// <summary>The world's clock keeps up with the device's.</summary>
    private void RunFor(double seconds)
    {
        var end = DateTime.UtcNow.AddSeconds(seconds);
        do
        {
            world.RunFrames();
            Thread.Sleep(32);
        }
        while (DateTime.UtcNow < end);
    }

    /// <summary>The left side, from the first to the last sound.</summary>
    private float[] Heard()
    {
        Thread.Sleep(50);
        var samples = MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(file)).ToArray().Where((_, i) => i % 2 == 0).Select(s => s / 32768f).ToArray();
        var first = Array.FindIndex(samples, s => Math.Abs(s) > 0.01f);
        return samples[first..(Array.FindLastIndex(samples, s => Math.Abs(s) > 0.01f) + 1)];
    }

    private static double Frequency(float[] samples) =>
        samples.Zip(samples.Skip(1)).Count(p => p.First < 0 && p.Second >= 0) * (double)Rate / samples.Length;

    private static int LongestSilence(float[] samples)
    {
        int longest = 0, now = 0;
        foreach (var sample in samples) longest = Math.Max(longest, now = Math.Abs(sample) < 0.001f ? now + 1 : 0);
        return longest;
    }

    /// <summary>A WAV file of half the full loudness.</summary>
    private static byte[] Tone(double seconds, double frequency, int bits, int channels)
    {
        const int rate = 22050;
        int frame = bits / 8 * channels, length = (int)(seconds * rate) * frame;
        var wav = new byte[44 + length];
        "RIFF"u8.CopyTo(wav);
        BinaryPrimitives.WriteInt32LittleEndian(wav.AsSpan(4), 36 + length);
        "WAVEfmt "u8.CopyTo(wav.AsSpan(8));
        BinaryPrimitives.WriteInt32LittleEndian(wav.AsSpan(16), 16);
        BinaryPrimitives.WriteInt16LittleEndian(wav.AsSpan(20), (short)(bits == 32 ? 3 : 1));
        BinaryPrimitives.WriteInt16LittleEndian(wav.AsSpan(22), (short)channels);
        BinaryPrimitives.WriteInt32LittleEndian(wav.AsSpan(24), rate);
        BinaryPrimitives.WriteInt32LittleEndian(wav.AsSpan(28), rate * frame);
        BinaryPrimitives.WriteInt16LittleEndian(wav.AsSpan(32), (short)frame);
        BinaryPrimitives.WriteInt16LittleEndian(wav.AsSpan(34), (short)bits);
        "data"u8.CopyTo(wav.AsSpan(36));
        BinaryPrimitives.WriteInt32LittleEndian(wav.AsSpan(40), length);
        for (var at = 44; at < wav.Length; at += bits / 8)
        {
            var value = 0.5 * Math.Sin((at - 44) / frame * frequency * 2 * Math.PI / rate);
            var sample = wav.AsSpan(at);
            switch (bits)
            {
                case 8: sample[0] = (byte)(128 + value * 127); break;
                case 16: BinaryPrimitives.WriteInt16LittleEndian(sample, (short)(value * 32767)); break;
                case 24: BitConverter.GetBytes((int)(value * 8388607)).AsSpan(0, 3).CopyTo(sample); break;
                default: BinaryPrimitives.WriteSingleLittleEndian(sample, (float)value); break;
            }
        }
        return wav;
    }
}
