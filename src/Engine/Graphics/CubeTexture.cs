/*
 * Keeps the six pictures in memory and uploads them when the handle is first asked for, and again
 * when DeviceMemory has moved on to another device. Free passes the handle to DeviceMemory, which
 * destroys it later.
 */
namespace Engine.Graphics;

/// <summary>Six square faces around a point: right, left, up, down, forward, back. It can only be read.</summary>
public sealed class CubeTexture : Texture
{
    private static CubeTexture? empty;

    private readonly ImageData[] faces;
    private TextureHandle handle;
    private int generation;

    /// <summary>
    /// The base call runs before the check, so a wrong count passes 0 instead of reading a first
    /// face that may not exist.
    /// </summary>
    public CubeTexture(IReadOnlyList<ImageData> faces) : base(faces.Count == 6 ? faces[0].Width : 0, faces.Count == 6 ? faces[0].Width : 0, TextureFormat.Rgba8)
    {
        if (faces.Count != 6 || faces.Any(face => face.Width != Width || face.Height != Width))
            throw new ArgumentException("A cube texture has six square faces of one size");
        this.faces = [.. faces];
        Wrap = TextureWrap.Clamp;
    }

    /// <summary>Black all around, where a shader expects one and nobody set it.</summary>
    internal static CubeTexture Empty => empty == null ? empty = new CubeTexture([.. Enumerable.Repeat(new ImageData(1, 1, [0, 0, 0, 255]), 6)]) : empty;

    internal override TextureHandle Handle
    {
        get
        {
            if (generation == DeviceMemory.Generation) return handle;
            handle = DeviceMemory.Device.CreateTexture(new TextureInfo(Name, Width, Height, TextureFormat.Rgba8) { Faces = 6 });
            generation = DeviceMemory.Generation;
            for (var i = 0; i < 6; i++) DeviceMemory.Device.Write(handle, 0, i, new PixelRect(0, 0, Width, Height), faces[i].Pixels);
            return handle;
        }
    }

    private protected override void Free()
    {
        // Generations start at 1, so 0 matches none and the next read of Handle uploads again.
        DeviceMemory.Release(generation, handle);
        (handle, generation) = (default, 0);
    }
}
