/*
 * Builds shader programs and connects them to the fixed places that Send binds to. CreateProgram
 * compiles both stages, links them, ties uniform blocks and textures to their numbers and stores
 * the result under a new id. Compile and link errors surface as ShaderException with the driver's
 * log.
 */
using Silk.NET.OpenGL;

namespace Engine.Desktop.Graphics;

public sealed unsafe partial class OpenGlDevice
{
    private const uint ValuesBinding = 0, BonesBinding = 1;

    public ProgramHandle CreateProgram(ProgramText text)
    {
        Flush();
        // The vertex stage compiles before the program is created, so if it throws there is
        // nothing left to delete.
        uint vertex = Compile(ShaderType.VertexShader, text.Vertex), fragment = 0, program = gl.CreateProgram();
        try
        {
            fragment = Compile(ShaderType.FragmentShader, text.Fragment);
            gl.AttachShader(program, vertex);
            gl.AttachShader(program, fragment);
            gl.LinkProgram(program);
            if (gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0) throw new ShaderException(gl.GetProgramInfoLog(program).Trim());
        }
        catch
        {
            gl.DeleteProgram(program);
            throw;
        }
        finally
        {
            // Runs after success too: OpenGL keeps attached shaders until their program is
            // deleted.
            gl.DeleteShader(vertex);
            if (fragment != 0) gl.DeleteShader(fragment);
        }
        Bind(program, "Values", ValuesBinding);
        Bind(program, "Bones", BonesBinding);
        gl.UseProgram(program);
        // Setting a uniform needs the program in use, which is why ForgetBindings follows. Names
        // the linker dropped have location -1, which OpenGL ignores.
        for (var i = 0; i < text.Textures.Count; i++) gl.Uniform1(gl.GetUniformLocation(program, text.Textures[i]), i);
        ForgetBindings();
        programs[++lastId] = new GlProgram(program, gl.GetUniformLocation(program, "_World"), text.ConstantBytes, text.InstanceVectors);
        return new ProgramHandle(lastId);
    }

    private uint Compile(ShaderType type, string text)
    {
        var shader = gl.CreateShader(type);
        gl.ShaderSource(shader, text);
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) != 0) return shader;
        var message = gl.GetShaderInfoLog(shader).Trim();
        gl.DeleteShader(shader);
        throw new ShaderException(message);
    }

    private void Bind(uint program, string block, uint binding)
    {
        var index = gl.GetUniformBlockIndex(program, block);
        // The largest uint is OpenGL's answer for a block that the program doesn't have.
        if (index != uint.MaxValue) gl.UniformBlockBinding(program, index, binding);
    }
}
