/*
 * Pairs a compiled program with the places of its constants and textures, and fills those from
 * property sets. For a draw, Pack comes first and writes each constant and texture binding;
 * Overlay then replaces just what a nearer layer sets, and the layer applied last wins. Both write
 * into the caller's spans, which must hold ConstantBytes bytes and TextureCount bindings. The ids
 * and offsets are resolved once, in the constructor.
 */
using System.Runtime.InteropServices;

namespace Engine.Graphics;

/// <summary>A compiled variant of a pass, and how its constants are packed.</summary>
internal sealed class ShaderProgram
{
    private readonly Constant[] constants;
    private readonly TextureSlot[] textures;

    public ShaderProgram(ProgramHandle handle, ProgramText text, DeclaredValue[] used)
    {
        (Handle, Generation, ConstantBytes, TextureCount) = (handle, DeviceMemory.Generation, text.ConstantBytes, text.Textures.Count);
        // The used list must come from the same ShaderBuilder call as the text, so that each name
        // finds its declaration.
        constants = [.. text.Constants.Select(c => new Constant(((ShaderProperty)c.Name).Id, c.Offset, Bytes(c), Array.Find(used, v => v.Name == c.Name)!))];
        textures = [.. text.Textures.Select(name => new TextureSlot(((ShaderProperty)name).Id, Array.Find(used, v => v.Name == name)!))];
    }

    public ProgramHandle Handle { get; }
    public int Generation { get; }
    public int ConstantBytes { get; }
    public int TextureCount { get; }

    /// <summary>What a material gives without any nearer layer.</summary>
    public void Pack(ShaderValues material, Span<byte> into, Span<TextureBinding> bindings)
    {
        var globals = Shader.Globals;
        foreach (ref readonly var constant in constants.AsSpan())
        {
            var place = into.Slice(constant.Offset, constant.Bytes);
            // The material wins, then the globals for values of global scope, then the declared
            // default. Writing the default matters as well: otherwise the span would keep what it
            // held before.
            if (material.TryGet(constant.Id, out var entry) && entry.IsSet ||
                constant.Declared.Scope == ValueScope.Global && globals.TryGet(constant.Id, out entry) && entry.IsSet)
                Write(entry, place);
            else Write(new ShaderValues.Entry { Value = constant.Declared.Default }, place);
        }
        for (var i = 0; i < textures.Length; i++)
        {
            var texture = material.GetTexture(textures[i].Id);
            if (texture == null && textures[i].Declared.Scope == ValueScope.Global) texture = globals.GetTexture(textures[i].Id);
            // Binding i belongs to the i-th name in the program text's texture list.
            bindings[i] = Bind(texture == null ? Default(textures[i].Declared) : texture);
        }
    }

    /// <summary>Lays a nearer layer over what is packed already.</summary>
    public void Overlay(ShaderValues layer, Span<byte> into, Span<TextureBinding> bindings)
    {
        var ids = layer.Ids;
        for (var i = 0; i < ids.Length; i++)
        {
            // Entry i belongs to id i. It may carry a value, a texture or both, so both are looked
            // at; ids that this program does not use change nothing.
            ref readonly var entry = ref layer.At(i);
            if (entry.IsSet)
                foreach (ref readonly var constant in constants.AsSpan())
                    if (constant.Id == ids[i])
                    {
                        Write(entry, into.Slice(constant.Offset, constant.Bytes));
                        // A name occurs once in the block, so the search can end.
                        break;
                    }
            if (entry.Texture == null) continue;
            for (var t = 0; t < textures.Length; t++)
                if (textures[t].Id == ids[i]) bindings[t] = Bind(entry.Texture);
        }
    }

    private static void Write(in ShaderValues.Entry entry, Span<byte> place)
    {
        // A float takes the first 4 bytes of the vector, its X; a single vector takes all 16.
        if (place.Length <= 16)
        {
            var value = entry.Value;
            MemoryMarshal.AsBytes(MemoryMarshal.CreateReadOnlySpan(ref value, 1))[..place.Length].CopyTo(place);
            return;
        }
        // Matrices and arrays come from Rows. Clearing first leaves zeros behind a short array,
        // and all zeros where there are no rows, as with a declared default; surplus rows are cut
        // off.
        place.Clear();
        if (entry.Rows == null) return;
        ReadOnlySpan<byte> rows = MemoryMarshal.AsBytes(entry.Rows.AsSpan());
        rows[..Math.Min(rows.Length, place.Length)].CopyTo(place);
    }

    /// <summary>
    /// Reading Handle can do work: a render target creates its textures or resolves its samples at
    /// this point.
    /// </summary>
    private static TextureBinding Bind(Texture texture) => new(texture.Handle, texture.Filter, texture.Wrap);

    /// <summary>
    /// Names not listed here give white.
    /// </summary>
    private static Texture Default(DeclaredValue value) => value.DefaultTexture switch
    {
        "black" => Texture.Black,
        "grey" => Texture.Grey,
        "normal" => Texture.FlatNormal,
        "cube" => CubeTexture.Empty,
        _ => Texture.White,
    };

    /// <summary>
    /// Must agree with the sizes in ShaderBuilder.WriteConstants, which set the offsets.
    /// </summary>
    private static int Bytes(ProgramConstant constant) => constant.Kind switch
    {
        ConstantKind.Float => 4,
        ConstantKind.Matrix => 64,
        _ => 16 * constant.Count,
    };

    private readonly record struct Constant(int Id, int Offset, int Bytes, DeclaredValue Declared);
    private readonly record struct TextureSlot(int Id, DeclaredValue Declared);
}
