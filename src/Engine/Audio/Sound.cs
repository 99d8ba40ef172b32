/*
 * Decodes a sound file on a pool thread and keeps the one task for all who ask. State and Pcm look
 * at that task without waiting, while Length starts it if need be and blocks. When the device
 * throws, the task ends with null, which State reads as Failed.
 */
using Engine.Assets;

namespace Engine.Audio;

/// <summary>A sound file. It is decoded when it is first needed, on a pool thread.</summary>
public sealed class Sound(ReadOnlyMemory<byte> file) : EngineObject, IContentAsset
{
    private Task<PcmSound?>? decoding;
    private Action<long>? hold;

    /// <summary>Seconds; waits for the decoder.</summary>
    public float Length => Decode().Result?.Length ?? 0;

    public SoundState State => decoding switch
    {
        null => SoundState.Unloaded,
        { IsCompleted: false } => SoundState.Loading,
        { Result: null } => SoundState.Failed,
        _ => SoundState.Loaded,
    };

    internal PcmSound? Pcm => decoding is { IsCompleted: true } done ? done.Result : null;

    Action<long>? IContentAsset.Hold
    {
        set => hold = value;
    }

    Task IContentAsset.LoadContent() => Decode();

    internal Task<PcmSound?> Decode()
    {
        if (decoding is not null) return decoding;
        // The field lets go of the bytes once decoding is under way. Later calls get the stored
        // task, a failed one too, so there is no second attempt.
        var content = file;
        file = default;
        return decoding = Task.Run(() => Decode(EngineServices.Audio, content, Name, hold));
    }

    private static PcmSound? Decode(IAudioDevice device, ReadOnlyMemory<byte> content, string name, Action<long>? hold)
    {
        try
        {
            return device.Decode(content, hold);
        }
        catch (Exception error)
        {
            GameConsole.Error($"Sound {name} cannot be decoded: {error.Message}");
            hold?.Invoke(0);
            return null;
        }
    }
}
