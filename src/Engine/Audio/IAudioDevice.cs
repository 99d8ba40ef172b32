namespace Engine.Audio;

/// <summary>Decodes sound files and plays what they hold.</summary>
public interface IAudioDevice : IDisposable
{
    /// <summary>Any thread. Throws <see cref="InvalidDataException"/> for what is no sound.</summary>
    PcmSound Decode(ReadOnlyMemory<byte> file);

    /// <summary>Begins to play at once.</summary>
    IVoice Open(PcmSound sound);
}
