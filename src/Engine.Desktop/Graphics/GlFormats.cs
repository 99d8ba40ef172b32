/*
 * Translates engine texture formats and blend numbers into their OpenGL names. Both methods are
 * plain lookups with a fallback and never fail, so a value without a case of its own is silently
 * treated as the default.
 */
using Silk.NET.OpenGL;

namespace Engine.Desktop.Graphics;

/// <summary>How OpenGL names the engine's formats and state numbers.</summary>
internal static class GlFormats
{
    /// <summary>
    /// Returns how the texture is stored and how its pixels are laid out on upload. Depth of 16
    /// bits has no stencil; 32 and all other depths do, so 0 bits gives 24 plus 8. Rgb565 is
    /// uploaded packed but stored as Rgb8, and Alpha8 lives in the red channel.
    /// </summary>
    public static (InternalFormat Internal, PixelFormat Format, PixelType Type) Of(in TextureInfo info) => info.Format.Plain() switch
    {
        TextureFormat.Depth => info.DepthBits switch
        {
            16 => (InternalFormat.DepthComponent16, PixelFormat.DepthComponent, PixelType.UnsignedShort),
            32 => (InternalFormat.Depth32fStencil8, PixelFormat.DepthStencil, PixelType.Float32UnsignedInt248Rev),
            _ => (InternalFormat.Depth24Stencil8, PixelFormat.DepthStencil, PixelType.UnsignedInt248),
        },
        TextureFormat.RgbaHalf => (InternalFormat.Rgba16f, PixelFormat.Rgba, PixelType.HalfFloat),
        TextureFormat.RgbaFloat => (InternalFormat.Rgba32f, PixelFormat.Rgba, PixelType.Float),
        TextureFormat.Rgb11Float => (InternalFormat.R11fG11fB10f, PixelFormat.Rgb, PixelType.UnsignedInt10f11f11fRev),
        TextureFormat.Rgb565 => (InternalFormat.Rgb8, PixelFormat.Rgb, PixelType.UnsignedShort565),
        TextureFormat.Rgb8 => (InternalFormat.Rgb8, PixelFormat.Rgb, PixelType.UnsignedByte),
        TextureFormat.Alpha8 => (InternalFormat.R8, PixelFormat.Red, PixelType.UnsignedByte),
        _ => (InternalFormat.Rgba8, PixelFormat.Rgba, PixelType.UnsignedByte),
    };

    /// <summary>
    /// Numbers without a case become One, so a new factor in RenderState needs a line here too.
    /// </summary>
    public static BlendingFactor Factor(byte number) => number switch
    {
        RenderState.Zero => BlendingFactor.Zero,
        RenderState.SourceAlpha => BlendingFactor.SrcAlpha,
        RenderState.OneMinusSourceAlpha => BlendingFactor.OneMinusSrcAlpha,
        RenderState.DestinationColor => BlendingFactor.DstColor,
        _ => BlendingFactor.One,
    };
}
