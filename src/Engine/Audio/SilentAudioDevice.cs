using System.Buffers.Binary;

namespace Engine.Audio;

/// <summary>A device without a loudspeaker: its voices end by the clock. Tests read what would be heard.</summary>
public sealed class SilentAudioDevice : IAudioDevice
{
    private readonly List<SilentVoice> voices = [];

    /// <summary>The voices that are open, also ended ones that nobody has let go of.</summary>
    public IReadOnlyList<SilentVoice> Voices => voices;

    /// <summary>Understands the header of plain WAV files only; everything else lasts a second.</summary>
    public PcmSound Decode(ReadOnlyMemory<byte> file, Action<long>? hold = null)
    {
        var bytes = file.Span;
        if (bytes.Length < 4) throw new InvalidDataException("it is no sound");
        if (bytes.Length < 44 || !bytes.StartsWith("RIFF"u8)) return new(100, 1, new short[100]);
        var channels = BinaryPrimitives.ReadUInt16LittleEndian(bytes[22..]);
        var rate = BinaryPrimitives.ReadInt32LittleEndian(bytes[24..]);
        var frameBytes = BinaryPrimitives.ReadUInt16LittleEndian(bytes[32..]);
        if (channels == 0 || rate <= 0 || frameBytes == 0) throw new InvalidDataException("its header is damaged");
        var count = (bytes.Length - 44) / frameBytes * channels;
        hold?.Invoke((long)count * sizeof(short));
        return new(rate, channels, new short[count]);
    }

    public IVoice Open(PcmSound sound)
    {
        var voice = new SilentVoice(sound, voices);
        voices.Add(voice);
        return voice;
    }

    public void Dispose() => voices.Clear();
}
