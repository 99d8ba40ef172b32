namespace Engine.Graphics;

/// <summary>
/// What the pipeline needs from a graphics card. Everything above (culling, sorting, variants, effects) is
/// managed code and also runs on a <see cref="RecordingDevice"/>.
/// </summary>
public interface IGraphicsDevice : IDisposable
{
    DeviceInfo Info { get; }

    /// <summary>Whether textures of this format can be drawn into.</summary>
    bool Supports(TextureFormat format);

    TextureHandle CreateTexture(in TextureInfo info);
    void Write(TextureHandle texture, int mip, int face, PixelRect area, ReadOnlySpan<byte> pixels);

    /// <summary>Waits for the device. 8 bits a channel, bottom row first.</summary>
    void Read(TextureHandle texture, PixelRect area, Span<byte> rgba);

    /// <summary>Resolves samples, scales bilinearly.</summary>
    void Copy(TextureHandle source, TextureHandle destination);

    BufferHandle CreateBuffer(BufferUse use, int bytes);

    /// <summary>Replaces the content from its start; the buffer grows when needed.</summary>
    void Write(BufferHandle buffer, ReadOnlySpan<byte> data);

    /// <exception cref="ShaderException">The compiler's message.</exception>
    ProgramHandle CreateProgram(ProgramText text);

    void Destroy(DeviceHandle handle);

    void BeginPass(in PassInfo pass);
    void EndPass();
    void Draw(in DrawCall call);

    /// <summary>Opens a named group for a frame debugger.</summary>
    void BeginSample(string name);
    void EndSample();

    /// <summary>Shows the picture in the window, scaled to its size.</summary>
    void Present(TextureHandle picture);
}
