using System.Globalization;
using System.Text;

namespace Engine.Graphics;

public enum ValueKind { Float, Vector, Color, Matrix, Texture }

/// <summary>Where a declared value comes from when no layer sets it: its default, the globals, or each copy of an instanced draw.</summary>
public enum ValueScope { Material, Global, Instance }

public sealed record DeclaredValue(string Name, ValueKind Kind, ValueScope Scope, Vector4 Default, string DefaultTexture = "white", int Count = 1);

/// <summary>A fixed number of the render state, or the property that holds it.</summary>
public readonly record struct StateNumber(float Value, string? Property = null);

public sealed class PassText
{
    public string Name = "";
    public bool IsDepth;
    public int Line;
    public StateNumber[] Blend = [new(1), new(0), new(1), new(0)];
    public StateNumber DepthWrite = new(1), DepthTest = new(RenderState.NearerOrEqual), Cull = new(2), ColorMask = new(15);
    public string Vertex = "", Fragment = "";
}

/// <summary>Passes for machines up to a level of detail; 0 for any.</summary>
public sealed record ShaderDetail(int Level, List<PassText> Passes);

/// <summary>The stored form of a shader, taken apart. The stages are GLSL without declarations.</summary>
public sealed class ShaderText
{
    private string[] lines = [];
    private int at;

    private ShaderText() { }

    public string Name { get; private set; } = "";
    public int Queue { get; private set; } = 2000;
    public List<string> Keywords { get; } = [];
    public List<DeclaredValue> Values { get; } = [];
    public List<(string Type, string Name)> Varyings { get; } = [];
    public List<ShaderDetail> Details { get; } = [];

    /// <summary>Functions that both stages of every pass may call.</summary>
    public string Code { get; private set; } = "";

    /// <param name="text">Lines as in `content/shaders`.</param>
    /// <param name="include">Finds the text behind an `include` line.</param>
    /// <exception cref="ShaderException">Names the line that makes no sense.</exception>
    public static ShaderText Parse(string text, Func<string, string?>? include = null)
    {
        var shader = new ShaderText { lines = Include(text, include, 0).Split('\n') };
        while (shader.at < shader.lines.Length) shader.ReadLine();
        if (shader.Name == "") throw new ShaderException("A shader text needs a line `shader \"Name\"`");
        if (shader.Details.Count == 0) throw new ShaderException($"Shader {shader.Name} has no pass");
        if (text.Contains("SunShadow") || shader.Code.Contains("SunShadow")) shader.Keywords.Add(ShaderLibrary.SunShadowKeyword);
        if (shader.Keywords.Count > 64) throw new ShaderException($"Shader {shader.Name} lists more than 64 keywords");
        shader.lines = [];
        return shader;
    }

    /// <summary>The text with its `include` lines worked out, as bundles store it.</summary>
    public static string Include(string text, Func<string, string?>? include, int depth = 0)
    {
        text = text.Replace("\r", "");
        if (!text.Contains("include ")) return text;
        if (depth > 8) throw new ShaderException("Shader texts include each other in a circle");
        var result = new StringBuilder();
        foreach (var line in text.Split('\n'))
        {
            var trimmed = line.Trim();
            if (!trimmed.StartsWith("include ", StringComparison.Ordinal))
            {
                result.Append(line).Append('\n');
                continue;
            }
            var name = trimmed[8..].Trim().Trim('"');
            var found = include?.Invoke(name) ?? throw new ShaderException($"Shader text \"{name}\" was not found");
            result.Append(Include(found, include, depth + 1)).Append('\n');
        }
        return result.ToString();
    }

    private void ReadLine()
    {
        var number = at + 1;
        var line = StripComment(lines[at++]);
        if (line == "") return;
        var words = line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        switch (words[0])
        {
            case "shader": Name = line[6..].Trim().Trim('"'); break;
            case "queue": Queue = (int)Number(words, 1, number); break;
            case "keywords":
                foreach (var keyword in words.Skip(1))
                    if (!Keywords.Contains(keyword)) Keywords.Add(keyword);
                break;
            case "varying" when words.Length == 3: Varyings.Add((words[1], words[2])); break;
            case "global" when words.Length > 2: Declare(words, 1, ValueScope.Global, number); break;
            case "instance" when words.Length > 2: Declare(words, 1, ValueScope.Instance, number); break;
            case "float" or "color" or "vector" or "matrix" or "texture" when words.Length > 1: Declare(words, 0, ValueScope.Material, number); break;
            case "code": Code += Block(line, number) + "\n"; break;
            case "detail": Details.Add(new ShaderDetail((int)Number(words, 1, number), [])); break;
            case "pass":
                if (Details.Count == 0) Details.Add(new ShaderDetail(0, []));
                var depth = words.Length > 1 && words[1] == "depth";
                Details[^1].Passes.Add(new PassText { Name = words.Length > 1 ? words[1].Trim('"') : "", IsDepth = depth, Line = number });
                break;
            default: ReadPassLine(words, line, number); break;
        }
    }

    private void ReadPassLine(string[] words, string line, int number)
    {
        if (Details.Count == 0 || Details[^1].Passes.Count == 0) throw Wrong(number, line);
        var pass = Details[^1].Passes[^1];
        switch (words[0])
        {
            case "blend" when words.Length is 3 or 5:
                pass.Blend = [State(words[1]), State(words[2]), State(words[words.Length - 2]), State(words[^1])];
                break;
            case "depth-write" when words.Length == 2: pass.DepthWrite = State(words[1]); break;
            case "depth-test" when words.Length == 2: pass.DepthTest = State(words[1]); break;
            case "cull" when words.Length == 2: pass.Cull = State(words[1]); break;
            case "color-mask" when words.Length == 2: pass.ColorMask = State(words[1]); break;
            case "vertex": pass.Vertex = Block(line, number); break;
            case "fragment": pass.Fragment = Block(line, number); break;
            default: throw Wrong(number, line);
        }
    }

    private void Declare(string[] words, int first, ValueScope scope, int number)
    {
        if (!Enum.TryParse(words[first], true, out ValueKind kind)) throw Wrong(number, string.Join(' ', words));
        var name = words[first + 1];
        int count = 1, bracket = name.IndexOf('[');
        if (bracket > 0)
        {
            if (!int.TryParse(name[(bracket + 1)..].TrimEnd(']'), CultureInfo.InvariantCulture, out count) || count is < 1 or > 256 || kind != ValueKind.Vector)
                throw Wrong(number, string.Join(' ', words));
            name = name[..bracket];
        }
        if (Values.Any(value => value.Name == name)) return;
        var defaults = words[(first + 2)..];
        var texture = kind == ValueKind.Texture && defaults.Length > 0 ? defaults[0] : "white";
        var vector = kind == ValueKind.Color ? Vector4.One : Vector4.Zero;
        if (kind != ValueKind.Texture)
            for (var i = 0; i < Math.Min(defaults.Length, 4); i++) vector[i] = Number(defaults, i, number);
        Values.Add(new DeclaredValue(name, kind, scope, vector, texture, count));
    }

    /// <summary>Everything between the first brace and its partner, over as many lines as it takes.</summary>
    private string Block(string first, int number)
    {
        var text = new StringBuilder();
        var depth = 0;
        var open = false;
        var line = first;
        while (true)
        {
            var from = 0;
            for (var i = 0; i < line.Length; i++)
            {
                if (line[i] == '{' && depth++ == 0) (open, from) = (true, i + 1);
                else if (line[i] == '}' && --depth == 0) return text.Append(line, from, i - from).ToString();
            }
            if (open) text.Append(line, from, line.Length - from);
            text.Append('\n');
            if (at >= lines.Length) throw new ShaderException($"Shader {Name}, line {number}: the block has no end");
            line = lines[at++];
        }
    }

    private static StateNumber State(string word) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? new StateNumber(value) : new StateNumber(0, word);

    private float Number(string[] words, int index, int number) =>
        index < words.Length && float.TryParse(words[index], NumberStyles.Float, CultureInfo.InvariantCulture, out var value)
            ? value : throw Wrong(number, string.Join(' ', words));

    private ShaderException Wrong(int number, string line) => new($"Shader {Name}, line {number}: \"{line}\" makes no sense here");

    private static string StripComment(string line)
    {
        var comment = line.IndexOf('#');
        return (comment < 0 || line.IndexOf('{') is >= 0 and int brace && brace < comment ? line : line[..comment]).Trim();
    }
}
