using System.Runtime.InteropServices;
using Engine.Audio;
using NVorbis;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop.Audio;

/// <summary>The loudspeaker. SDL mixes the voices on its own thread.</summary>
public sealed unsafe class SdlAudioDevice : IAudioDevice
{
    public const int Rate = 48000, Channels = 2;

    private const int HighestRate = 192_000, PieceSamples = 4096, MostInBlock = 4096;
    /// <summary>A good twenty minutes: silence takes next to nothing in a file.</summary>
    private const int MostSamples = 1 << 27;

    /// <summary>More than anybody can tell apart. With tens of thousands neither SDL nor the game gets on.</summary>
    private const int MostVoices = 512;

    private static readonly LimitNote full = new($"More than {MostVoices} sounds play at once, and the latest are silent");

    private readonly SDL_AudioDeviceID device;
    private readonly HashSet<SdlVoice> voices = [];
    private readonly SilentAudioDevice silent = new();

    /// <summary>SDL takes its converters away when it quits, also from a decoder at work.</summary>
    private readonly ReaderWriterLockSlim quitting = new();
    private bool hasQuit;

    public SdlAudioDevice()
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) throw new InvalidOperationException(SDL_GetError());
        var wanted = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_S16LE, channels = Channels, freq = Rate };
        device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &wanted);
        if (device != 0) return;
        var reason = SDL_GetError();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        throw new InvalidOperationException(reason);
    }

    /// <summary>A machine without sound gets the silent device and one warning.</summary>
    public static IAudioDevice OpenOrSilent()
    {
        try
        {
            return new SdlAudioDevice();
        }
        catch (InvalidOperationException error)
        {
            GameConsole.Warning($"The game runs without sound: {error.Message}");
            return new SilentAudioDevice();
        }
    }

    public PcmSound Decode(ReadOnlyMemory<byte> file, Action<long>? hold = null) =>
        file.Span.StartsWith("OggS"u8) ? DecodeOgg(file, hold) : DecodeWav(file, hold);

    public IVoice Open(PcmSound sound)
    {
        if (voices.Count >= MostVoices)
        {
            full.Tell();
            return silent.Open(sound);
        }
        var voice = new SdlVoice(device, sound, voices);
        voices.Add(voice);
        return voice;
    }

    public void Dispose()
    {
        foreach (var voice in voices.ToArray()) voice.Dispose();
        SDL_CloseAudioDevice(device);
        quitting.EnterWriteLock();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        hasQuit = true;
        quitting.ExitWriteLock();
    }

    private static PcmSound DecodeOgg(ReadOnlyMemory<byte> file, Action<long>? hold)
    {
        var packets = new OggPackets(file);
        using var decoder = new StreamDecoder(packets);
        if (decoder.Channels > Channels) throw new InvalidDataException($"{decoder.Channels} channels are too many");
        if (decoder.SampleRate is < 1 or > HighestRate) throw new InvalidDataException($"{decoder.SampleRate} samples a second cannot be played");
        var samples = new List<short>();
        var piece = new float[PieceSamples * decoder.Channels];
        int count;
        while ((count = decoder.Read(piece, 0, piece.Length)) > 0)
        {
            if (samples.Count + count > MostSamples) throw new InvalidDataException("The sound is too long");
            hold?.Invoke((samples.Count + count) * sizeof(short));
            foreach (var sample in piece.AsSpan(0, count)) samples.Add((short)(Math.Clamp(sample, -1, 1) * short.MaxValue));
        }
        // The last block goes on beyond the end of the sound. A claim that would take away more than any block brings is wrong.
        var extra = decoder.SamplePosition - packets.ClaimedSamples;
        if (packets.ClaimedSamples > 0 && extra is > 0 and <= MostInBlock)
            CollectionsMarshal.SetCount(samples, Math.Max(samples.Count - (int)extra * decoder.Channels, 0));
        return new(decoder.SampleRate, decoder.Channels, [.. samples]);
    }

    /// <summary>Silence once the device has gone: nobody hears it any more.</summary>
    private PcmSound DecodeWav(ReadOnlyMemory<byte> file, Action<long>? hold)
    {
        quitting.EnterReadLock();
        try
        {
            return hasQuit ? new(Rate, Channels, []) : DecodeWav(file.Span, hold);
        }
        finally
        {
            quitting.ExitReadLock();
        }
    }

    private static PcmSound DecodeWav(ReadOnlySpan<byte> file, Action<long>? hold)
    {
        SDL_AudioSpec stored;
        byte* raw = null, converted = null;
        uint rawLength;
        fixed (byte* bytes = file)
        {
            var source = SDL_IOFromConstMem((nint)bytes, (nuint)file.Length);
            if (source == null || !SDL_LoadWAV_IO(source, true, &stored, &raw, &rawLength)) throw new InvalidDataException(SDL_GetError());
        }
        try
        {
            var wanted = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_S16LE, channels = Math.Min(stored.channels, Channels), freq = stored.freq };
            hold?.Invoke((long)rawLength * 8 / SDL_AUDIO_BITSIZE(stored.format) * sizeof(short));
            int length;
            if (!SDL_ConvertAudioSamples(&stored, raw, (int)rawLength, &wanted, &converted, &length)) throw new InvalidDataException(SDL_GetError());
            return new(wanted.freq, wanted.channels, MemoryMarshal.Cast<byte, short>(new ReadOnlySpan<byte>(converted, length)).ToArray());
        }
        finally
        {
            SDL_free(raw);
            SDL_free(converted);
        }
    }
}
