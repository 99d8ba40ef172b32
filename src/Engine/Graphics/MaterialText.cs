/*
 * Turns materials into JSON and back. Write leaves out what equals the shader's own queue and
 * values it has no form for; Read finds the shader by name, then applies queue, instancing,
 * keywords and values in turn. Textures travel as marked paths that the asset lookup resolves, so
 * both directions need a lookup that knows the same paths.
 */
using System.Text.Json;

namespace Engine.Graphics;

/// <summary>
/// The stored form of a material: <c>{ "shader": "UI/Gray", "queue": 3000, "keywords": [], "values": { "_Color": [1, 1, 1, 1], "_Power": 2, "_MainTex": "asset:common/grain" } }</c>.
/// </summary>
public static class MaterialText
{
    private const string AssetMark = "asset:";

    /// <summary>Textures are written by the path under which the lookup knows them.</summary>
    public static byte[] Write(Material material, IAssetLookup assets)
    {
        using var stream = new MemoryStream();
        // Disposing the writer flushes it, so this block must end before the stream is turned into
        // an array.
        using (var writer = new Utf8JsonWriter(stream))
        {
            writer.WriteStartObject();
            writer.WriteString("shader", material.Shader.Name);
            // A queue set by hand to the shader's number is not stored, and after reading it
            // follows the shader.
            if (material.Queue != material.Shader.Queue) writer.WriteNumber("queue", material.Queue);
            if (material.Instancing) writer.WriteBoolean("instancing", true);
            writer.WriteStartArray("keywords");
            foreach (var keyword in material.Values.Keywords) writer.WriteStringValue(keyword);
            writer.WriteEndArray();
            writer.WriteStartObject("values");
            var ids = material.Values.Ids;
            for (var i = 0; i < ids.Length; i++) WriteValue(writer, new ShaderProperty(ids[i]).Name, material.Values.At(i), assets);
            writer.WriteEndObject();
            writer.WriteEndObject();
        }
        return stream.ToArray();
    }

    /// <exception cref="JsonException">This is no stored material.</exception>
    public static Material Read(ReadOnlyMemory<byte> json, IAssetLookup assets)
    {
        using var document = JsonDocument.Parse(json);
        var root = document.RootElement;
        var name = root.GetProperty("shader").GetString() ?? "";
        var shader = Shader.Find(name);
        if (shader == null) GameConsole.Error($"A material wants the shader \"{name}\", which is not there");
        // Reading goes on with a substitute shader, so the keywords and values are kept and still
        // there if the right shader is assigned later.
        var material = new Material(shader != null ? shader : Shader.Find("Hidden/Missing")!);
        if (root.TryGetProperty("queue", out var queue)) material.Queue = queue.GetInt32();
        if (root.TryGetProperty("instancing", out var instancing)) material.Instancing = instancing.GetBoolean();
        if (root.TryGetProperty("keywords", out var keywords))
            foreach (var keyword in keywords.EnumerateArray()) material.SetKeyword(keyword.GetString() ?? "", true);
        if (root.TryGetProperty("values", out var values))
            foreach (var value in values.EnumerateObject()) ReadValue(material, value.Name, value.Value, assets);
        return material;
    }

    /// <summary>
    /// Nothing is parsed until the returned function is called, so the file's memory must stay
    /// unchanged until then.
    /// </summary>
    internal static Func<EngineObject?> ReadAsset(string name, ReadOnlyMemory<byte> file, IAssetLookup assets) => () =>
    {
        var material = Read(file, assets);
        material.Name = name;
        return material;
    };

    private static void WriteValue(Utf8JsonWriter writer, string name, in ShaderValues.Entry entry, IAssetLookup assets)
    {
        // A texture without a path falls through to the second case. An entry that fits neither,
        // such as one with Rows, is left out without a message.
        if (entry.Texture != null && assets.PathOf(entry.Texture) is { } path) writer.WriteString(name, AssetMark + path);
        else if (entry.IsSet && entry.Rows == null)
        {
            writer.WriteStartArray(name);
            // A value that was set as a single number is written as four as well, and comes back
            // as a vector.
            for (var i = 0; i < 4; i++) writer.WriteNumberValue(entry.Value[i]);
            writer.WriteEndArray();
        }
    }

    private static void ReadValue(Material material, string name, JsonElement value, IAssetLookup assets)
    {
        switch (value.ValueKind)
        {
            case JsonValueKind.Number: material.Set(name, value.GetSingle()); break;
            case JsonValueKind.Array:
                Vector4 vector = default;
                // Missing numbers stay 0 and those after the fourth are ignored: [1, 2] becomes
                // (1, 2, 0, 0).
                for (var i = 0; i < Math.Min(value.GetArrayLength(), 4); i++) vector[i] = value[i].GetSingle();
                material.Set(name, vector);
                break;
            // A string without the mark matches no case and ends in the exception below.
            case JsonValueKind.String when value.GetString() is { } text && text.StartsWith(AssetMark, StringComparison.Ordinal):
                var texture = assets.Find(text[AssetMark.Length..], typeof(Texture)) as Texture;
                if (texture == null) GameConsole.Error($"A material wants the texture \"{text[AssetMark.Length..]}\", which is not there");
                // Also sets null when the texture was not found; the error is reported, and the
                // rest of the material is still read.
                material.Set(name, texture);
                break;
            default: throw new JsonException($"the value of {name} is neither a number nor an array nor a texture");
        }
    }
}
