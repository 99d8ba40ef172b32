using System.Collections.Concurrent;

namespace Engine.Graphics;

/// <summary>
/// The device that textures, meshes and shaders live on. Handles of destroyed and of merely collected objects
/// wait here until the frame no longer needs them.
/// </summary>
internal static class DeviceMemory
{
    private static readonly ConcurrentQueue<(int Generation, DeviceHandle Handle)> Ended = new();

    public static IGraphicsDevice Device { get; private set; } = new RecordingDevice();
    public static IImageCodec? Codec { get; private set; }

    /// <summary>Differs after each start: handles of an earlier device are worthless.</summary>
    public static int Generation { get; private set; } = 1;

    public static void Use(IGraphicsDevice device, IImageCodec? codec)
    {
        Device = device;
        Codec = codec;
        Generation++;
        Ended.Clear();
    }

    /// <summary>From any thread, finalizers included.</summary>
    public static void Release(int generation, DeviceHandle handle)
    {
        if (handle.Id != 0) Ended.Enqueue((generation, handle));
    }

    public static void FreeEnded()
    {
        while (Ended.TryDequeue(out var ended))
            if (ended.Generation == Generation) Device.Destroy(ended.Handle);
    }
}
