/*
 * Assembles the complete vertex and fragment GLSL of a variant from the short texts of a pass.
 * Build and BuildBroken both end in Write, which gathers the words the texts mention, pulls in the
 * library functions and values behind them, lays out the constants and writes both stages. Nothing
 * is compiled here and no state is kept. The values handed out as used let ShaderProgram find the
 * declaration behind each constant and texture.
 */
using System.Globalization;
using System.Text;

namespace Engine.Graphics;

/// <summary>
/// Bits that combine: a skinned, instanced draw is 3.
/// </summary>
[Flags]
internal enum DrawKind { Plain = 0, Skinned = 1, Instanced = 2 }

/// <summary>Writes the GLSL of one variant: declarations for what its text mentions, then the text itself.</summary>
internal static class ShaderBuilder
{
    /// <summary>
    /// Serves as well for a healthy pass that has no vertex text.
    /// </summary>
    public const string BrokenVertex = " gl_Position = ToClip(ToWorld(position)); ";

    public static ProgramText Build(ShaderText shader, PassText pass, IReadOnlyList<string> keywords, DrawKind kind, out DeclaredValue[] used)
    {
        var vertex = pass.Vertex == "" ? BrokenVertex : pass.Vertex;
        // An empty fragment draws white, but a depth pass has no result to write to, so its body
        // stays empty.
        var fragment = pass.Fragment == "" && !pass.IsDepth ? " result = vec4(1.0); " : pass.Fragment;
        return Write(shader, pass, string.Join(' ', keywords), keywords, vertex, fragment, shader.Code, kind, out used);
    }

    /// <summary>Flat magenta in the place of a variant that does not compile.</summary>
    public static ProgramText BuildBroken(ShaderText shader, PassText pass, DrawKind kind, out DeclaredValue[] used) =>
        Write(shader, pass, "broken", [], BrokenVertex, pass.IsDepth ? "" : " result = vec4(1.0, 0.0, 1.0, 1.0); ", "", kind, out used);

    /// <summary>
    /// The broken variant comes through here with no keywords and no shader code, so an error in
    /// those cannot strike again. The label only names the variant.
    /// </summary>
    private static ProgramText Write(ShaderText shader, PassText pass, string label, IReadOnlyList<string> keywords,
        string vertex, string fragment, string code, DrawKind kind, out DeclaredValue[] used)
    {
        // Before the words are collected, because the expansion brings in the _ST names that must
        // be declared.
        vertex = Expand(vertex);
        fragment = Expand(fragment);
        code = Expand(code);
        var words = new HashSet<string>();
        CollectWords(vertex, words);
        CollectWords(fragment, words);
        CollectWords(code, words);
        // The loop below runs once, forwards, and callees stand before their callers in the
        // library. A callee must therefore be among the words beforehand; a new library function
        // that calls another needs a line here.
        if (words.Contains("ToWorldDirection")) words.Add("ToWorld");
        if (words.Contains("SunShadow")) words.UnionWith(["SunPlace", "SunShadowAt"]);
        if (words.Contains("SceneFog")) words.Add("SceneClear");
        string vertexFunctions = "", functions = "";
        foreach ((var name, var vertexOnly, var text) in ShaderLibrary.Functions)
        {
            if (!words.Contains(name)) continue;
            // A function's own words count too: ToClip mentions _ViewProjection, which is declared
            // only because of this.
            CollectWords(text, words);
            // Vertex-only functions stay out of the fragment stage, which lacks inputs such as
            // boneIndices.
            if (vertexOnly) vertexFunctions += text + "\n";
            else functions += text + "\n";
        }

        List<DeclaredValue> values = [.. shader.Values.Where(value => words.Contains(value.Name))];
        // The shader's own declaration wins over an engine value of the same name.
        foreach (var value in ShaderLibrary.Values)
            if (words.Contains(value.Name) && !values.Exists(other => other.Name == value.Name)) values.Add(value);
        // Scale and offset of a texture that are used but not declared.
        foreach (var value in shader.Values)
            if (value.Kind == ValueKind.Texture && words.Contains(value.Name + "_ST") && !values.Exists(other => other.Name == value.Name + "_ST"))
                values.Add(new DeclaredValue(value.Name + "_ST", ValueKind.Vector, ValueScope.Material, new Vector4(1, 1, 0, 0)));

        // Taken whether mentioned or not, so that the layout equals Shader.InstanceValues.
        DeclaredValue[] instances = (kind & DrawKind.Instanced) == 0 ? [] : [.. shader.Values.Where(value => value.Scope == ValueScope.Instance).Take(3)];
        // Instance values arrive as vertex inputs, so they leave the constant block. In a draw
        // that is not instanced the list is empty and they remain ordinary constants.
        values.RemoveAll(value => instances.Contains(value));
        // WriteConstants relies on this order. The sort is stable, so values of equal rank keep
        // the order of declaration.
        used = [.. values.Where(value => value.Kind != ValueKind.Texture).OrderBy(Rank), .. values.Where(value => value.Kind == ValueKind.Texture), .. instances];

        // GLSL wants the version before everything else. Both stages start from this text, which
        // keeps their constant blocks identical, as linking requires.
        var shared = new StringBuilder("#version 330 core\n#extension GL_ARB_texture_gather : enable\n");
        foreach (var keyword in keywords) shared.Append("#define ").Append(keyword).Append(" 1\n");
        if ((kind & DrawKind.Skinned) != 0) shared.Append("#define SKINNED 1\n");
        if (instances.Length > 0 || (kind & DrawKind.Instanced) != 0) shared.Append("#define INSTANCED 1\n");
        var constants = WriteConstants(shared, used, instances, out var bytes);
        foreach (var texture in values.Where(value => value.Kind == ValueKind.Texture))
            shared.Append(texture.DefaultTexture == "cube" ? "uniform samplerCube " : "uniform sampler2D ").Append(texture.Name).Append(";\n");

        var top = new StringBuilder(shared.ToString()).Append("#define VERTEX 1\n");
        WriteInputs(top, kind, instances);
        foreach ((var type, var name) in shader.Varyings) top.Append(Flat(type)).Append("out ").Append(type).Append(' ').Append(name).Append(";\n");
        // Library functions come before the shader's code, since GLSL needs a function declared
        // before it is called.
        top.Append(vertexFunctions).Append(functions).Append(code).Append("\nvoid main()\n{\n");
        // The fragment stage cannot read vertex inputs, so each instance value is passed on as a
        // flat copy. There a define maps the plain name to the copy, and the same shader code
        // works in both stages.
        foreach (var instance in instances) top.Append("    copy").Append(instance.Name).Append(" = ").Append(instance.Name).Append(";\n");
        // Makes the compiler count from the pass's line in the shader text, so its messages point
        // there.
        top.Append("#line ").Append(pass.Line).Append('\n').Append(vertex).Append("\n}\n");

        var bottom = new StringBuilder(shared.ToString()).Append("#define FRAGMENT 1\n");
        bottom.Append("uniform mat4 _World;\n");
        foreach (var instance in instances)
            bottom.Append("flat in vec4 copy").Append(instance.Name).Append(";\n#define ").Append(instance.Name).Append(" copy").Append(instance.Name).Append('\n');
        foreach ((var type, var name) in shader.Varyings) bottom.Append(Flat(type)).Append("in ").Append(type).Append(' ').Append(name).Append(";\n");
        if (!pass.IsDepth) bottom.Append("layout(location = 0) out vec4 result;\n");
        bottom.Append(functions).Append(code).Append("\nvoid main()\n{\n#line ").Append(pass.Line).Append('\n').Append(fragment).Append("\n}\n");

        return new ProgramText(shader.Name, label, pass.Name, top.ToString(), bottom.ToString())
        {
            Constants = constants,
            ConstantBytes = bytes,
            Textures = [.. values.Where(value => value.Kind == ValueKind.Texture).Select(value => value.Name)],
            InstanceVectors = instances.Length,
        };
    }

    /// <summary>Matrices, vectors and then numbers, so that the block has no holes.</summary>
    private static List<ProgramConstant> WriteConstants(StringBuilder text, DeclaredValue[] used, DeclaredValue[] instances, out int bytes)
    {
        // The std140 layout aligns matrices and vectors to 16 bytes and floats to 4, so descending
        // order needs no padding. A matrix, a vector and two floats lie at 0, 64, 80 and 84; the
        // end at 88 is rounded up to 96.
        var constants = new List<ProgramConstant>();
        bytes = 0;
        foreach (var value in used)
        {
            if (value.Kind == ValueKind.Texture || instances.Contains(value)) continue;
            // Opened only at the first constant, because GLSL forbids an empty block; the closing
            // brace depends on the same count.
            if (constants.Count == 0) text.Append("layout(std140) uniform Values\n{\n");
            (var type, var kind, var size) = value.Kind switch
            {
                ValueKind.Matrix => ("mat4", ConstantKind.Matrix, 64),
                ValueKind.Float => ("float", ConstantKind.Float, 4),
                _ => ("vec4", ConstantKind.Vector, 16 * value.Count),
            };
            text.Append("    ").Append(type).Append(' ').Append(value.Name);
            if (value.Count > 1) text.Append('[').Append(value.Count.ToString(CultureInfo.InvariantCulture)).Append(']');
            text.Append(";\n");
            constants.Add(new ProgramConstant(value.Name, kind, bytes, value.Count));
            bytes += size;
        }
        if (constants.Count > 0) text.Append("};\n");
        bytes = (bytes + 15) / 16 * 16;
        return constants;
    }

    private static void WriteInputs(StringBuilder text, DrawKind kind, DeclaredValue[] instances)
    {
        // Fixed locations, declared whether used or not. The blank last line ends the text with a
        // newline, so what follows starts on its own line.
        text.Append("""
            layout(location = 0) in vec3 position;
            layout(location = 1) in vec3 normal;
            layout(location = 2) in vec4 tangent;
            layout(location = 3) in vec4 color;
            layout(location = 4) in vec2 uv0;
            layout(location = 5) in vec2 uv1;
            layout(location = 6) in vec2 uv2;

            """);
        // 256 matrices of 64 bytes make 16384, the block size that OpenGL guarantees at least.
        if ((kind & DrawKind.Skinned) != 0)
            text.Append("layout(location = 7) in uvec4 boneIndices;\nlayout(location = 8) in vec4 boneWeights;\nlayout(std140) uniform Bones { mat4 _Bones[256]; };\n");
        // A mat4 input fills four locations, 9 to 12. Instance vectors follow at 13 to 15, the
        // last of the 16 that are guaranteed, hence the limit of three.
        text.Append((kind & DrawKind.Instanced) != 0 ? "layout(location = 9) in mat4 _World;\n" : "uniform mat4 _World;\n");
        for (var i = 0; i < instances.Length; i++)
            text.Append("layout(location = ").Append(13 + i).Append(") in vec4 ").Append(instances[i].Name).Append(";\nflat out vec4 copy").Append(instances[i].Name).Append(";\n");
    }

    /// <summary>
    /// Sort key for the constant block: matrices, then vectors, then floats.
    /// </summary>
    private static int Rank(DeclaredValue value) => value.Kind switch { ValueKind.Matrix => 0, ValueKind.Float => 2, _ => 1 };

    /// <summary>
    /// GLSL demands flat for integer varyings; int, ivec, uint and uvec types start with these
    /// letters.
    /// </summary>
    private static string Flat(string type) => type.StartsWith('i') || type.StartsWith('u') ? "flat " : "";

    /// <summary>`TextureUv(_MainTex, uv)` places a coordinate by the scale and offset of that texture.</summary>
    private static string Expand(string text)
    {
        int at;
        // Turns TextureUv(_MainTex, uv) into ((uv) * _MainTex_ST.xy + _MainTex_ST.zw). The closing
        // bracket is the one of the old call. Each round replaces the first call left, so nested
        // calls get their turn.
        while ((at = text.IndexOf("TextureUv(", StringComparison.Ordinal)) >= 0)
        {
            int comma = text.IndexOf(',', at), end = comma;
            // Without a comma there is nothing to split; the text stays as it is and compiling
            // will report it.
            if (comma < 0) break;
            // Depth starts at 1 for the call's own bracket, so commas and brackets inside the
            // coordinate are passed over. An unclosed call stops at the end of the text.
            for (var depth = 1; depth > 0 && ++end < text.Length;) depth += text[end] == '(' ? 1 : text[end] == ')' ? -1 : 0;
            string name = text[(at + 10)..comma].Trim() + "_ST", uv = text[(comma + 1)..Math.Min(end, text.Length)].Trim();
            text = $"{text[..at]}(({uv}) * {name}.xy + {name}.zw{text[Math.Min(end, text.Length)..]}";
        }
        return text;
    }

    private static void CollectWords(string text, HashSet<string> words)
    {
        for (var i = 0; i < text.Length; i++)
        {
            // Digits cannot start a word. After a word the outer loop skips one more character,
            // which is harmless, as that one cannot belong to a word.
            if (!char.IsAsciiLetter(text[i]) && text[i] != '_') continue;
            var start = i;
            while (i < text.Length && (char.IsAsciiLetterOrDigit(text[i]) || text[i] == '_')) i++;
            words.Add(text[start..i]);
        }
    }
}
