/*
 * Collects draw calls and sends them to OpenGL in batches. Draw only queues a call and packs its
 * constants into one byte array; Flush uploads that array once and passes each call to Send, which
 * binds what differs from the call before. EndPass flushes, and so must any code that changes
 * something a queued call reads. The fields for program, textures, constants and state mirror what
 * OpenGL has bound, so code that binds behind their back has to call ForgetBindings.
 */
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine.Desktop.Graphics;

public sealed unsafe partial class OpenGlDevice
{
    private const int Units = 14;

    private readonly Dictionary<GlInputs, uint> vertexArrays = [];
    private readonly List<DrawCall> pending = [];
    private readonly List<int> constantOffsets = [];
    /// <summary>
    /// Slices stored lately in this batch, with their offset in the buffer; a small cache where a
    /// newer slice overwrites an older one in its slot.
    /// </summary>
    private readonly (byte[]? Array, int From, int Count, int Offset)[] recent = new (byte[]?, int, int, int)[16];
    private readonly uint[] samplers = new uint[8];
    private readonly TextureBinding[] bound = new TextureBinding[Units];
    private readonly int uniformAlignment;
    private readonly uint constantBuffer;
    private byte[] constants = new byte[64 * 1024];
    private int constantCount;
    private PassInfo pass;
    /// <summary>
    /// False means that OpenGL may differ from the remembered state and scissor, so the next draw
    /// sets everything.
    /// </summary>
    private bool stateIsKnown;
    private RenderState state;
    private PixelRect? scissor;
    private int program;
    /// <summary>
    /// Offset of the bound range of constants, or -1 if the next draw has to bind one.
    /// </summary>
    private int constantOffset = -1;

    /// <summary>
    /// Queued draws go to whichever pass is current when they are flushed, so the previous pass has
    /// to be ended first.
    /// </summary>
    public void BeginPass(in PassInfo info)
    {
        pass = info;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, GetFramebuffer(info.Color.Id, info.Depth.Id));
        gl.Viewport(info.Viewport.X, info.Viewport.Y, (uint)info.Viewport.Width, (uint)info.Viewport.Height);
        // The clear below changes masks and scissor without updating the remembered state.
        stateIsKnown = false;
        ClearBufferMask mask = 0;
        if (info.ClearColor is { } color)
        {
            mask |= ClearBufferMask.ColorBufferBit;
            // Clearing obeys the write masks, so those left by the last draw would keep parts of
            // the target from being cleared.
            gl.ColorMask(true, true, true, true);
            gl.ClearColor(color.R, color.G, color.B, color.A);
        }
        if (info.ClearDepth)
        {
            mask |= ClearBufferMask.DepthBufferBit | ClearBufferMask.StencilBufferBit;
            gl.DepthMask(true);
            gl.StencilMask(255);
        }
        if (mask == 0) return;
        // The scissor limits a clear as well; without this only the last draw's rectangle would be
        // cleared.
        gl.Disable(EnableCap.ScissorTest);
        gl.Clear(mask);
    }

    public void EndPass()
    {
        Flush();
        pass = default;
    }

    public void Draw(in DrawCall call)
    {
        // The call is queued by value, but its buffers, textures and program are only ids that are
        // looked up at the flush.
        pending.Add(call);
        constantOffsets.Add(StoreConstants(call.Constants));
    }

    /// <summary>Sends what was collected; before anything changes that it reads.</summary>
    private void Flush()
    {
        if (pending.Count == 0) return;
        // Work since BeginPass may have bound another framebuffer, so the pass's own is bound
        // again.
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, GetFramebuffer(pass.Color.Id, pass.Depth.Id));
        gl.BindBuffer(BufferTargetARB.UniformBuffer, constantBuffer);
        // At least 16 bytes, so that the buffer has storage even when no queued draw has
        // constants.
        gl.BufferData<byte>(BufferTargetARB.UniformBuffer, constants.AsSpan(0, Math.Max(constantCount, 16)), BufferUsageARB.StreamDraw);
        constantOffset = -1;
        var calls = CollectionsMarshal.AsSpan(pending);
        for (var i = 0; i < calls.Length; i++) Send(calls[i], constantOffsets[i]);
        pending.Clear();
        constantOffsets.Clear();
        // The remembered offsets belong to this batch; a hit in the next one would point at other
        // constants.
        Array.Clear(recent);
        constantCount = 0;
        // The index buffer binding is part of the vertex array, so binding one later would
        // otherwise alter the array used last.
        gl.BindVertexArray(0);
    }

    private void Send(in DrawCall call, int offset)
    {
        var used = programs[call.Program.Id];
        if (program != call.Program.Id)
        {
            gl.UseProgram(used.Name);
            program = call.Program.Id;
            // The size of the range depends on the program, so even the same offset has to be
            // bound again.
            constantOffset = -1;
        }
        if (used.ConstantBytes > 0 && constantOffset != offset)
        {
            gl.BindBufferRange(BufferTargetARB.UniformBuffer, ValuesBinding, constantBuffer, offset, (nuint)used.ConstantBytes);
            constantOffset = offset;
        }
        if (call.Bones.Exists) gl.BindBufferBase(BufferTargetARB.UniformBuffer, BonesBinding, buffers[call.Bones.Id].Name);
        if (used.World >= 0)
            fixed (Matrix4x4* world = &call.World) gl.UniformMatrix4(used.World, 1, false, (float*)world);
        ReadOnlySpan<TextureBinding> bindings = call.Textures;
        // The position in the list is the texture unit, as CreateProgram assigns it; units whose
        // binding is unchanged are skipped.
        for (var i = 0; i < bindings.Length && i < Units; i++)
            if (bound[i] != bindings[i]) BindTexture(i, bindings[i]);
        SetState(call.State, call.Scissor);

        gl.BindVertexArray(GetVertexArray(new GlInputs(call.Vertices.Id, call.Indices.Id, call.Weights.Id, call.Instances.Id, used.InstanceVectors)));
        // OpenGL wants a byte offset into the index buffer: a first index of 6 becomes 24.
        var first = (void*)(call.FirstIndex * sizeof(int));
        // An instance count of zero means an ordinary draw, not that nothing is drawn.
        if (call.InstanceCount > 0) gl.DrawElementsInstanced(PrimitiveType.Triangles, (uint)call.IndexCount, DrawElementsType.UnsignedInt, first, (uint)call.InstanceCount);
        else gl.DrawElements(PrimitiveType.Triangles, (uint)call.IndexCount, DrawElementsType.UnsignedInt, first);
    }

    /// <summary>Draws that share a slice of constants share its place in the buffer.</summary>
    private int StoreConstants(ArraySegment<byte> segment)
    {
        if (segment.Count == 0) return 0;
        // The slot comes from the slice's offset in steps of 16 bytes: 288 >> 4 is 18, which lands
        // in slot 2 of 16.
        ref var last = ref recent[(segment.Offset >> 4) % recent.Length];
        // Compares the array and range, not the content, so a slice must keep its bytes until the
        // batch is flushed.
        if (ReferenceEquals(last.Array, segment.Array) && last.From == segment.Offset && last.Count == segment.Count) return last.Offset;
        // Ranges must start at a multiple of the alignment: with 256, a count of 300 rounds up to
        // 512.
        var offset = (constantCount + uniformAlignment - 1) / uniformAlignment * uniformAlignment;
        constantCount = offset + segment.Count;
        if (constantCount > constants.Length) Array.Resize(ref constants, constantCount * 2);
        segment.AsSpan().CopyTo(constants.AsSpan(offset));
        last = (segment.Array, segment.Offset, segment.Count, offset);
        return offset;
    }

    private void BindTexture(int unit, in TextureBinding binding)
    {
        // An unknown texture leaves the unit and its record untouched, so the next draw tries
        // again.
        if (!textures.TryGetValue(binding.Texture.Id, out var texture)) return;
        bound[unit] = binding;
        gl.ActiveTexture(TextureUnit.Texture0 + unit);
        gl.BindTexture(texture.Target, texture.Name);
        // The index mirrors the bits in CreateSamplers: filter 1, wrap 0 and several mips give 5.
        gl.BindSampler((uint)unit, samplers[(int)binding.Filter * 4 + (int)binding.Wrap * 2 + (texture.Info.Mips > 1 ? 1 : 0)]);
    }

    private void SetState(in RenderState wanted, PixelRect? cut)
    {
        // Any difference sends the whole state again; equal neighbours cost nothing.
        if (stateIsKnown && state == wanted && scissor == cut) return;
        Switch(EnableCap.CullFace, wanted.Cull != 0);
        if (wanted.Cull != 0) gl.CullFace(wanted.Cull == 1 ? TriangleFace.Front : TriangleFace.Back);
        gl.FrontFace(wanted.InvertCulling ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
        // OpenGL writes no depth while the test is off, so a draw that writes depth keeps it on
        // even if it always passes.
        Switch(EnableCap.DepthTest, wanted.DepthTest != RenderState.Always || wanted.DepthWrite);
        // Numbers 1 to 8 follow OpenGL's order from Never: 4 gives Never + 3, which is Lequal.
        // Anything else also falls back to Lequal.
        gl.DepthFunc(wanted.DepthTest is >= 1 and <= 8 ? DepthFunction.Never + (wanted.DepthTest - 1) : DepthFunction.Lequal);
        gl.DepthMask(wanted.DepthWrite);
        Switch(EnableCap.Blend, wanted.Blends);
        if (wanted.Blends)
            gl.BlendFuncSeparate(GlFormats.Factor(wanted.SourceColor), GlFormats.Factor(wanted.DestinationColorFactor),
                GlFormats.Factor(wanted.SourceAlphaFactor), GlFormats.Factor(wanted.DestinationAlphaFactor));
        // Red is the highest of the four bits and alpha the lowest, so 14 writes colour without
        // alpha.
        gl.ColorMask((wanted.ColorMask & 8) != 0, (wanted.ColorMask & 4) != 0, (wanted.ColorMask & 2) != 0, (wanted.ColorMask & 1) != 0);
        Switch(EnableCap.StencilTest, wanted.Stencil.On);
        if (wanted.Stencil.On)
        {
            // Draws only where the stencil equals Level. Passing pixels may then step it up or
            // down, which lets masks nest.
            gl.StencilFunc(StencilFunction.Equal, wanted.Stencil.Level, 255);
            gl.StencilOp(StencilOp.Keep, StencilOp.Keep, wanted.Stencil.Change switch
            {
                StencilChange.Increase => StencilOp.Incr,
                StencilChange.Decrease => StencilOp.Decr,
                _ => StencilOp.Keep,
            });
        }
        Switch(EnableCap.ScissorTest, cut != null);
        // OpenGL rejects negative sizes; an inside-out rectangle becomes empty and hides the draw.
        if (cut is { } area) gl.Scissor(area.X, area.Y, (uint)Math.Max(area.Width, 0), (uint)Math.Max(area.Height, 0));
        (state, scissor, stateIsKnown) = (wanted, cut, true);
    }

    private void Switch(EnableCap what, bool on)
    {
        if (on) gl.Enable(what);
        else gl.Disable(what);
    }

    /// <summary>
    /// Finds or builds the vertex array for a combination of buffers. Each attribute keeps the
    /// buffer that is bound when it is described, so Use has to come before its attributes. The new
    /// array stays bound.
    /// </summary>
    private uint GetVertexArray(in GlInputs inputs)
    {
        if (vertexArrays.TryGetValue(inputs, out var array)) return array;
        vertexArrays[inputs] = array = gl.GenVertexArray();
        gl.BindVertexArray(array);
        Use(inputs.Vertices, inputs);
        Attribute(0, 3, VertexAttribPointerType.Float, false, Vertex.Size, 0);
        Attribute(1, 3, VertexAttribPointerType.Float, false, Vertex.Size, 12);
        Attribute(2, 4, VertexAttribPointerType.Float, false, Vertex.Size, 24);
        // Four colour bytes, normalised to 0..1; they take 4 bytes, so the next attribute starts
        // at 44. The offsets must match the fields of Vertex.
        Attribute(3, 4, VertexAttribPointerType.UnsignedByte, true, Vertex.Size, 40);
        Attribute(4, 2, VertexAttribPointerType.Float, false, Vertex.Size, 44);
        Attribute(5, 2, VertexAttribPointerType.Float, false, Vertex.Size, 52);
        Attribute(6, 2, VertexAttribPointerType.Float, false, Vertex.Size, 60);
        if (inputs.Weights != 0)
        {
            Use(inputs.Weights, inputs);
            gl.EnableVertexAttribArray(7);
            gl.VertexAttribIPointer(7, 4, VertexAttribIType.UnsignedByte, BoneWeight.Size, null);
            Attribute(8, 4, VertexAttribPointerType.Float, false, BoneWeight.Size, 4);
        }
        if (inputs.Instances != 0)
        {
            Use(inputs.Instances, inputs);
            // Four vectors for the matrix, then the program's own: with 2 extra ones the stride is
            // 96 bytes and locations 9 to 14 are taken.
            for (uint i = 0; i < 4 + inputs.InstanceVectors; i++)
            {
                Attribute(9 + i, 4, VertexAttribPointerType.Float, false, (4 + inputs.InstanceVectors) * 16, (int)i * 16);
                // Moves on once per instance instead of once per vertex.
                gl.VertexAttribDivisor(9 + i, 1);
            }
        }
        // Has to happen while the array is bound, because the array itself remembers its index
        // buffer.
        Use(inputs.Indices, inputs);
        return array;
    }

    private void Use(int id, in GlInputs inputs)
    {
        var buffer = buffers[id];
        // Lets the buffer name the vertex arrays that depend on it.
        buffer.Inputs.Add(inputs);
        gl.BindBuffer(buffer.Target, buffer.Name);
    }

    private void Attribute(uint index, int size, VertexAttribPointerType type, bool normalized, int stride, int offset)
    {
        gl.EnableVertexAttribArray(index);
        gl.VertexAttribPointer(index, size, type, normalized, (uint)stride, (void*)offset);
    }

    private void CreateSamplers()
    {
        for (var i = 0; i < samplers.Length; i++)
        {
            // Bit 4 picks point filtering, bit 2 clamping and bit 1 mips; BindTexture builds its
            // index the same way.
            bool point = (i & 4) != 0, clamp = (i & 2) != 0, mips = (i & 1) != 0;
            samplers[i] = gl.GenSampler();
            var small = (point, mips) switch
            {
                (true, true) => GLEnum.NearestMipmapNearest,
                (true, false) => GLEnum.Nearest,
                (false, true) => GLEnum.LinearMipmapLinear,
                _ => GLEnum.Linear,
            };
            gl.SamplerParameter(samplers[i], SamplerParameterI.MinFilter, (int)small);
            gl.SamplerParameter(samplers[i], SamplerParameterI.MagFilter, (int)(point ? GLEnum.Nearest : GLEnum.Linear));
            gl.SamplerParameter(samplers[i], SamplerParameterI.WrapS, (int)(clamp ? GLEnum.ClampToEdge : GLEnum.Repeat));
            gl.SamplerParameter(samplers[i], SamplerParameterI.WrapT, (int)(clamp ? GLEnum.ClampToEdge : GLEnum.Repeat));
        }
    }

    /// <summary>
    /// Makes the next draw bind its program, textures and state again, whatever OpenGL holds by
    /// then.
    /// </summary>
    private void ForgetBindings()
    {
        Array.Clear(bound);
        program = 0;
        stateIsKnown = false;
    }
}
