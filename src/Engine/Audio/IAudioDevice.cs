namespace Engine.Audio;

/// <summary>Decodes sound files and plays what they hold.</summary>
public interface IAudioDevice : IDisposable
{
    /// <summary>
    /// Any thread. Throws <see cref="InvalidDataException"/> for what is no sound. <paramref name="hold"/> is told what the samples
    /// take in memory while they grow, and throws when that is too much.
    /// </summary>
    PcmSound Decode(ReadOnlyMemory<byte> file, Action<long>? hold = null);

    /// <summary>Begins to play at once.</summary>
    IVoice Open(PcmSound sound);
}
