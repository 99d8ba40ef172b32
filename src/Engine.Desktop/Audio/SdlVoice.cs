using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine.Audio;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop.Audio;

/// <summary>One running sound: a stream that SDL's thread fills from the samples as it needs them.</summary>
internal sealed unsafe class SdlVoice : IVoice
{
    private readonly SDL_AudioDeviceID device;
    private readonly short[] samples;
    private readonly HashSet<SdlVoice> all;
    private readonly GCHandle self;
    private SDL_AudioStream* stream;
    private bool isPaused;

    // Shared with the thread of the device.
    private volatile bool isLooping, isGiven;
    private int next;

    public SdlVoice(SDL_AudioDeviceID device, PcmSound sound, HashSet<SdlVoice> all)
    {
        (this.device, this.all, samples) = (device, all, sound.Samples);
        var form = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_S16LE, channels = sound.Channels, freq = sound.Rate };
        stream = SDL_CreateAudioStream(&form, null);
        if (stream == null) throw new InvalidOperationException($"No voice for a sound: {SDL_GetError()}");
        self = GCHandle.Alloc(this);
        SDL_SetAudioStreamGetCallback(stream, &Fill, GCHandle.ToIntPtr(self));
        SDL_BindAudioStream(device, stream);
    }

    public float Volume
    {
        set => SDL_SetAudioStreamGain(stream, value);
    }

    public float Pitch
    {
        set => SDL_SetAudioStreamFrequencyRatio(stream, value);
    }

    public bool Loop
    {
        set => isLooping = value;
    }

    public bool Paused
    {
        set
        {
            if (isPaused == value) return;
            isPaused = value;
            if (value) SDL_UnbindAudioStream(stream);
            else SDL_BindAudioStream(device, stream);
        }
    }

    public bool Ended => stream == null || isGiven && SDL_GetAudioStreamAvailable(stream) <= 0;

    public void Dispose()
    {
        if (stream == null) return;
        all.Remove(this);
        SDL_DestroyAudioStream(stream);
        stream = null;
        self.Free();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(nint voice, SDL_AudioStream* stream, int additional, int total) =>
        ((SdlVoice)GCHandle.FromIntPtr(voice).Target!).Fill(stream, additional);

    private void Fill(SDL_AudioStream* target, int bytes)
    {
        while (bytes > 0 && !isGiven)
        {
            if (next == samples.Length)
            {
                if (isLooping && samples.Length > 0)
                {
                    next = 0;
                    continue;
                }
                SDL_FlushAudioStream(target);
                isGiven = true;
                return;
            }
            var count = Math.Min((bytes + 1) / 2, samples.Length - next);
            fixed (short* from = &samples[next]) SDL_PutAudioStreamData(target, (nint)from, count * 2);
            next += count;
            bytes -= count * 2;
        }
    }
}
