/*
 * Holds what is known of the machine in an immutable record, so adding to Current means replacing
 * it with a changed copy. Application.Start puts the device of the start settings there.
 */
using System.Runtime.InteropServices;

namespace Engine.Host;

/// <summary>The machine as the game sees it. Unknown texts are "n/a", unknown numbers 0.</summary>
public sealed record Device
{
    private const string Unknown = "n/a";

    /// <summary>Drawing adds what it learns of the graphics card.</summary>
    public static Device Current { get; set; } = new();

    public string Model { get; init; } = Unknown;
    public string Name { get; init; } = Unknown;
    public string Kind { get; init; } = Unknown;
    public string System { get; init; } = Unknown;
    public string Processor { get; init; } = Unknown;
    public int ProcessorCount { get; init; }
    public int MemoryMegabytes { get; init; }
    public string GraphicsName { get; init; } = Unknown;
    public string GraphicsVendor { get; init; } = Unknown;
    public string GraphicsVersion { get; init; } = Unknown;
    public int GraphicsMemoryMegabytes { get; init; }
    public int ShaderLevel { get; init; }
    public int LargestTexture { get; init; }
    public bool ThreadedDrawing { get; init; }

    /// <summary>
    /// Fills in what the runtime can tell; the model and the graphics values keep their defaults.
    /// The memory is what the garbage collector may use, so a container's limit lowers it, and the
    /// shift turns bytes into megabytes: 8,589,934,592 gives 8192.
    /// </summary>
    public static Device OfThisMachine() => new()
    {
        Name = Environment.MachineName,
        Kind = "Desktop",
        System = RuntimeInformation.OSDescription,
        Processor = RuntimeInformation.ProcessArchitecture.ToString(),
        ProcessorCount = Environment.ProcessorCount,
        MemoryMegabytes = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20),
    };
}
