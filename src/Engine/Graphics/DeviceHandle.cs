/*
 * Gives textures, buffers and programs handle types of their own, so the compiler refuses one in
 * place of another, while each converts to DeviceHandle for code that treats them alike.
 */
namespace Engine.Graphics;

public enum DeviceObject : byte { None, Texture, Buffer, Program }

/// <summary>A thing in device memory; number 0 means nothing.</summary>
public readonly record struct DeviceHandle(DeviceObject Kind, int Id);

public readonly record struct TextureHandle(int Id)
{
    public bool Exists => Id != 0;
    /// <summary>
    /// An empty handle still gets the kind Texture, so test Id.
    /// </summary>
    public static implicit operator DeviceHandle(TextureHandle handle) => new(DeviceObject.Texture, handle.Id);
}

public readonly record struct BufferHandle(int Id)
{
    public bool Exists => Id != 0;
    public static implicit operator DeviceHandle(BufferHandle handle) => new(DeviceObject.Buffer, handle.Id);
}

public readonly record struct ProgramHandle(int Id)
{
    public bool Exists => Id != 0;
    public static implicit operator DeviceHandle(ProgramHandle handle) => new(DeviceObject.Program, handle.Id);
}
