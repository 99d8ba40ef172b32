namespace Engine.Audio;

/// <summary>One running sound. Disposing it ends it.</summary>
public interface IVoice : IDisposable
{
    float Volume { set; }
    float Pitch { set; }
    bool Loop { set; }
    bool Paused { set; }
    bool Ended { get; }
}
