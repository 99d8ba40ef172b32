/*
 * Carries out the engine's graphics calls with OpenGL: it makes textures, buffers and
 * framebuffers, moves data in and out of them, and brings the finished picture to the window. A
 * handle holds an integer id, which leads through a dictionary to the GL object and what is known
 * about it. Framebuffers are made on first use for a pair of color and depth textures and kept
 * until one of the two is destroyed. Because draws are held back, calls that write, read or copy a
 * resource begin with Flush, so that GL sees everything in the order in which it was asked for.
 * The constructor makes the window's context current, and all later calls depend on that context.
 */
using System.Text.Unicode;
using Engine.Desktop.Window;
using Silk.NET.OpenGL;

namespace Engine.Desktop.Graphics;

/// <summary>OpenGL 3.3 core. The draws of a pass are collected and sent together, with all their constants in one buffer.</summary>
public sealed unsafe partial class OpenGlDevice : IGraphicsDevice
{
    private readonly GL gl;
    private readonly SdlWindow window;
    private readonly Dictionary<int, GlTexture> textures = [];
    private readonly Dictionary<int, GlBuffer> buffers = [];
    private readonly Dictionary<int, GlProgram> programs = [];
    /// <summary>
    /// The keys are texture ids, with 0 for "no such attachment".
    /// </summary>
    private readonly Dictionary<(int Color, int Depth), uint> framebuffers = [];
    private readonly bool hasGroups;
    /// <summary>
    /// Raised before each use, so the first id is 1 and 0 stays free to mean "none" in
    /// GetFramebuffer. Textures and buffers draw from the same count, and an id is not given out
    /// twice.
    /// </summary>
    private int lastId;
    private GLEnum lastError = GLEnum.NoError;

    public OpenGlDevice(SdlWindow window)
    {
        this.window = window;
        // The context has to be current before the first GL call, and the queries below already
        // are such calls.
        window.MakeCurrent();
        gl = GL.GetApi(SdlWindow.GetFunction);
        var name = gl.GetStringS(StringName.Renderer) ?? "n/a";
        hasGroups = gl.IsExtensionPresent("GL_KHR_debug");
        // GL wants the offset of a uniform range to be a multiple of this number. A driver that
        // reports 256 gets 256, one that reports 4 gets 16.
        uniformAlignment = Math.Max(gl.GetInteger(GetPName.UniformBufferOffsetAlignment), 16);
        Info = new DeviceInfo(name, gl.GetStringS(StringName.Vendor) ?? "n/a", gl.GetStringS(StringName.Version) ?? "n/a")
        {
            MaxTextureSize = gl.GetInteger(GetPName.MaxTextureSize),
            MaxSamples = Math.Max(gl.GetInteger((GetPName)GLEnum.MaxSamples), 1),
            IsSoftware = name.Contains("llvmpipe") || name.Contains("softpipe") || name.Contains("SwiftShader"),
        };
        constantBuffer = gl.GenBuffer();
        CreateSamplers();
        // Rows of pixels lie close together in the engine's arrays. With GL's default of 4, a
        // one-byte texture 3 pixels wide would be read in steps of 4 bytes and come out slanted.
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
        gl.Enable(EnableCap.Multisample);
    }

    public DeviceInfo Info { get; }

    public bool Supports(TextureFormat format) =>
        format.Plain() is TextureFormat.Rgba8 or TextureFormat.RgbaHalf or TextureFormat.RgbaFloat or TextureFormat.Rgb11Float or TextureFormat.Depth or TextureFormat.Alpha8;

    public TextureHandle CreateTexture(in TextureInfo info)
    {
        (var format, var layout, var type) = GlFormats.Of(info);
        var id = ++lastId;
        // A multisampled target becomes a renderbuffer, which has neither mips nor faces and
        // cannot be sampled by a shader. Its picture gets out through a blit, as in Copy.
        if (info.Samples > 1)
        {
            var renderbuffer = gl.GenRenderbuffer();
            gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, renderbuffer);
            gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)info.Samples, format, (uint)info.Width, (uint)info.Height);
            textures[id] = new GlTexture(renderbuffer, TextureTarget.Texture2D, true, info);
            return new TextureHandle(id);
        }
        var target = info.Faces == 6 ? TextureTarget.TextureCubeMap : TextureTarget.Texture2D;
        var texture = new GlTexture(gl.GenTexture(), target, false, info);
        textures[id] = texture;
        BindForChange(texture);
        // Passing null reserves each level without filling it, so the contents are undefined until
        // something is written or drawn. Halving stops at 1: a 5 x 3 texture gets levels of 5 x 3,
        // 2 x 1 and 1 x 1.
        for (var face = 0; face < info.Faces; face++)
            for (var mip = 0; mip < info.Mips; mip++)
                gl.TexImage2D(FaceOf(texture, face), mip, format, (uint)Math.Max(info.Width >> mip, 1), (uint)Math.Max(info.Height >> mip, 1), 0, layout, type, null);
        // GL otherwise expects the chain of mips to go down to 1 x 1 and treats a texture with
        // fewer levels as incomplete when a mipmap filter is used.
        gl.TexParameter(target, TextureParameterName.TextureMaxLevel, info.Mips - 1);
        if (info.Format == TextureFormat.Alpha8)
        {
            // The one channel is stored as red. Shaders read white with that value as alpha, so
            // they need no special case for this format.
            ReadOnlySpan<int> swizzle = [(int)GLEnum.One, (int)GLEnum.One, (int)GLEnum.One, (int)GLEnum.Red];
            gl.TexParameter(target, TextureParameterName.TextureSwizzleRgba, swizzle);
        }
        return new TextureHandle(id);
    }

    public void Write(TextureHandle texture, int mip, int face, PixelRect area, ReadOnlySpan<byte> pixels)
    {
        // Draws collected so far were meant to see the old pixels, so they go out before the
        // upload.
        Flush();
        var to = textures[texture.Id];
        (_, var layout, var type) = GlFormats.Of(to.Info);
        BindForChange(to);
        // GL takes as many bytes as the area and format need and does not know the length of the
        // span, so the caller must supply the full area.
        fixed (byte* start = pixels)
            gl.TexSubImage2D(FaceOf(to, face), mip, area.X, area.Y, (uint)area.Width, (uint)area.Height, layout, type, start);
    }

    /// <summary>
    /// Needs 4 bytes for each pixel of the area. Rows arrive from the bottom up, whatever the
    /// texture's own format.
    /// </summary>
    public void Read(TextureHandle texture, PixelRect area, Span<byte> rgba)
    {
        Flush();
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, GetFramebuffer(texture.Id, 0));
        fixed (byte* start = rgba)
            gl.ReadPixels(area.X, area.Y, (uint)area.Width, (uint)area.Height, PixelFormat.Rgba, PixelType.UnsignedByte, start);
    }

    public void Copy(TextureHandle source, TextureHandle destination)
    {
        Flush();
        TextureInfo from = textures[source.Id].Info, to = textures[destination.Id].Info;
        // Both are fetched before either is bound, because GetFramebuffer binds one that it has
        // just made to the read and the draw target alike.
        uint read = GetFramebuffer(source.Id, 0), draw = GetFramebuffer(destination.Id, 0);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, read);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, draw);
        Blit(from.Width, from.Height, to.Width, to.Height);
    }

    public BufferHandle CreateBuffer(BufferUse use, int bytes)
    {
        var buffer = new GlBuffer(gl.GenBuffer(), use, bytes);
        buffers[++lastId] = buffer;
        // The index buffer binding belongs to the bound vertex array. Without this line, binding
        // an index buffer here would replace the one of whichever array is bound.
        gl.BindVertexArray(0);
        gl.BindBuffer(buffer.Target, buffer.Name);
        gl.BufferData(buffer.Target, (nuint)bytes, null, BufferUsageARB.DynamicDraw);
        return new BufferHandle(lastId);
    }

    public void Write(BufferHandle handle, ReadOnlySpan<byte> data)
    {
        Flush();
        var buffer = buffers[handle.Id];
        // The size only grows: a buffer of 1000 bytes stays at 1000 when given 200 and becomes
        // 1500 when given 1500. What lies behind the new data is undefined, as the store is new.
        buffer.Bytes = Math.Max(buffer.Bytes, data.Length);
        gl.BindVertexArray(0);
        gl.BindBuffer(buffer.Target, buffer.Name);
        // a fresh store: what is still being drawn keeps the old one
        gl.BufferData(buffer.Target, (nuint)buffer.Bytes, null, BufferUsageARB.DynamicDraw);
        gl.BufferSubData(buffer.Target, 0, data);
    }

    public void Destroy(DeviceHandle handle)
    {
        // Remove is part of each condition, so an id that is unknown or already destroyed matches
        // no case and nothing happens.
        switch (handle.Kind)
        {
            case DeviceObject.Texture when textures.Remove(handle.Id, out var texture):
                // A framebuffer is listed with its color and its depth texture. Whichever goes
                // first deletes it, and for the other the key is no longer found.
                foreach (var key in texture.Framebuffers)
                    if (framebuffers.Remove(key, out var framebuffer)) gl.DeleteFramebuffer(framebuffer);
                if (texture.IsRenderbuffer) gl.DeleteRenderbuffer(texture.Name);
                else gl.DeleteTexture(texture.Name);
                // GL may give a deleted name to the next new object, so a binding remembered by
                // name could be mistaken for that object.
                ForgetBindings();
                break;
            case DeviceObject.Buffer when buffers.Remove(handle.Id, out var buffer):
                foreach (var inputs in buffer.Inputs)
                    if (vertexArrays.Remove(inputs, out var array)) gl.DeleteVertexArray(array);
                gl.DeleteBuffer(buffer.Name);
                ForgetBindings();
                break;
            case DeviceObject.Program when programs.Remove(handle.Id, out var program):
                gl.DeleteProgram(program.Name);
                ForgetBindings();
                break;
        }
    }

    public void BeginSample(string name)
    {
        if (!hasGroups) return;
        // Sends the draws collected before the group, which would otherwise be counted as part of
        // it. EndSample flushes for the same reason, to get the group's own draws in.
        Flush();
        // the binding's own way to hand over a string would leave garbage in every frame
        Span<byte> text = stackalloc byte[64];
        // A name longer than 64 bytes is cut after the last character that fits whole, and length
        // tells how many bytes were written.
        Utf8.FromUtf16(name, text, out _, out var length);
        gl.PushDebugGroup(DebugSource.DebugSourceApplication, 1, (uint)length, text);
    }

    public void EndSample()
    {
        if (!hasGroups) return;
        Flush();
        gl.PopDebugGroup();
    }

    public void Present(TextureHandle picture)
    {
        if (window.IsMinimised) return;
        var from = textures[picture.Id].Info;
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, GetFramebuffer(picture.Id, 0));
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        Blit(from.Width, from.Height, window.Width, window.Height);
        window.Swap();
        var error = gl.GetError();
        // An error that returns frame after frame is logged once. A frame without one resets this,
        // so a later return is logged again.
        if (error != GLEnum.NoError && error != lastError) GameConsole.Error($"OpenGL: {error}");
        lastError = error;
    }

    /// <summary>Red, green, blue and alpha as the window shows them now, counted from its lower left corner.</summary>
    public byte[] ReadWindow(int x, int y)
    {
        var pixel = new byte[4];
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, 0);
        gl.ReadBuffer(ReadBufferMode.Back);
        fixed (byte* start = pixel) gl.ReadPixels(x, y, 1, 1, PixelFormat.Rgba, PixelType.UnsignedByte, start);
        return pixel;
    }

    public void Dispose()
    {
        // The ids are copied first, because Destroy removes entries from the same dictionary.
        // Framebuffers go with their textures and vertex arrays with their buffers, all before the
        // API itself is released.
        foreach (var id in textures.Keys.ToArray()) Destroy(new TextureHandle(id));
        foreach (var id in buffers.Keys.ToArray()) Destroy(new BufferHandle(id));
        foreach (var id in programs.Keys.ToArray()) Destroy(new ProgramHandle(id));
        gl.DeleteBuffer(constantBuffer);
        gl.Dispose();
    }

    private void Blit(int width, int height, int toWidth, int toHeight)
    {
        // The scissor rectangle would cut the blit as well. As this changes GL behind the
        // remembered state, that state is marked as unknown.
        gl.Disable(EnableCap.ScissorTest);
        stateIsKnown = false;
        var filter = width == toWidth && height == toHeight ? BlitFramebufferFilter.Nearest : BlitFramebufferFilter.Linear;
        gl.BlitFramebuffer(0, 0, width, height, 0, 0, toWidth, toHeight, ClearBufferMask.ColorBufferBit, filter);
    }

    /// <summary>
    /// On a hit nothing is bound, while a new framebuffer stays bound, so callers bind the result
    /// themselves.
    /// </summary>
    private uint GetFramebuffer(int color, int depth)
    {
        if (framebuffers.TryGetValue((color, depth), out var framebuffer)) return framebuffer;
        framebuffers[(color, depth)] = framebuffer = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        if (color != 0) AttachTo(textures[color], FramebufferAttachment.ColorAttachment0, (color, depth));
        else
        {
            // GL 3.3 calls a framebuffer incomplete when its draw or read buffer names a color
            // attachment that is absent. The setting belongs to the framebuffer and is needed
            // once.
            gl.DrawBuffer(DrawBufferMode.None);
            gl.ReadBuffer(ReadBufferMode.None);
        }
        if (depth != 0)
        {
            var texture = textures[depth];
            // A 16-bit depth format has no stencil part; the others are attached as both.
            AttachTo(texture, texture.Info.DepthBits == 16 ? FramebufferAttachment.DepthAttachment : FramebufferAttachment.DepthStencilAttachment, (color, depth));
        }
        var status = gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer);
        // The framebuffer is kept even when incomplete, so the message comes once for each pair
        // and not with each use.
        if (status != GLEnum.FramebufferComplete) GameConsole.Error($"OpenGL: a target cannot be drawn into: {status}");
        return framebuffer;
    }

    private void AttachTo(GlTexture texture, FramebufferAttachment place, (int, int) key)
    {
        // Lets Destroy find the framebuffers that use this texture.
        texture.Framebuffers.Add(key);
        if (texture.IsDepth && place == FramebufferAttachment.ColorAttachment0) place = FramebufferAttachment.DepthAttachment;
        if (texture.IsRenderbuffer) gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, place, RenderbufferTarget.Renderbuffer, texture.Name);
        else gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, place, FaceOf(texture, 0), texture.Name, 0);
    }

    /// <summary>
    /// Works on unit 15, so the textures bound to units 0 to 14 stay as they are.
    /// </summary>
    private void BindForChange(GlTexture texture)
    {
        gl.ActiveTexture(TextureUnit.Texture15);
        gl.BindTexture(texture.Target, texture.Name);
    }

    /// <summary>
    /// The cube faces have consecutive numbers in the order +X, -X, +Y, -Y, +Z, -Z, so face 3 is
    /// -Y.
    /// </summary>
    private static TextureTarget FaceOf(GlTexture texture, int face) =>
        texture.Target == TextureTarget.TextureCubeMap ? TextureTarget.TextureCubeMapPositiveX + face : TextureTarget.Texture2D;
}
