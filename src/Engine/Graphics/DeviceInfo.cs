/*
 * Describes a device; one that gives only the three strings counts as hardware with instancing, 4
 * samples and textures up to 8192.
 */
namespace Engine.Graphics;

public sealed record DeviceInfo(string Name, string Vendor, string Version)
{
    public int MemoryMegabytes { get; init; }
    public int ShaderLevel { get; init; } = 45;
    public int MaxTextureSize { get; init; } = 8192;
    public int MaxSamples { get; init; } = 4;
    public bool Instancing { get; init; } = true;

    /// <summary>Draws on the processor: every pixel counts.</summary>
    public bool IsSoftware { get; init; }
}
