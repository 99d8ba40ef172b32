using System.Text.Json;

namespace Engine.Graphics;

/// <summary>The stored form of a sprite: <c>{ "texture": "asset:ui/atlas", "rect": [0, 0, 64, 64], "pivot": [0.5, 0.5], "pixelsPerUnit": 100, "border": [8, 8, 8, 8] }</c>.</summary>
public static class SpriteText
{
    public static byte[] Write(string texture, Rect pixels, Vector2 pivot, float pixelsPerUnit = 100, Vector4 border = default)
    {
        using var stream = new MemoryStream();
        using (var writer = new Utf8JsonWriter(stream))
        {
            writer.WriteStartObject();
            writer.WriteString("texture", "asset:" + texture);
            WriteNumbers(writer, "rect", pixels.X, pixels.Y, pixels.Width, pixels.Height);
            WriteNumbers(writer, "pivot", pivot.X, pivot.Y);
            writer.WriteNumber("pixelsPerUnit", pixelsPerUnit);
            if (border != default) WriteNumbers(writer, "border", border.X, border.Y, border.Z, border.W);
            writer.WriteEndObject();
        }
        return stream.ToArray();
    }

    internal static Func<EngineObject?> ReadAsset(string name, ReadOnlyMemory<byte> file, IAssetLookup assets)
    {
        using var document = JsonDocument.Parse(file);
        var root = document.RootElement;
        var path = (root.GetProperty("texture").GetString() ?? "").Replace("asset:", "");
        Vector4 rect = ReadNumbers(root, "rect"), pivot = ReadNumbers(root, "pivot"), border = ReadNumbers(root, "border");
        var pixelsPerUnit = root.TryGetProperty("pixelsPerUnit", out var number) ? number.GetSingle() : 100;
        return () =>
        {
            if (assets.Find(path, typeof(Texture)) is not Texture texture) throw new InvalidDataException($"its texture \"{path}\" is not there");
            var pixels = rect == default ? new Rect(0, 0, texture.Width, texture.Height) : new Rect(rect.X, rect.Y, rect.Z, rect.W);
            return new Sprite(texture, pixels, new Vector2(pivot.X, pivot.Y), pixelsPerUnit, border) { Name = name };
        };
    }

    private static void WriteNumbers(Utf8JsonWriter writer, string name, params ReadOnlySpan<float> values)
    {
        writer.WriteStartArray(name);
        foreach (var value in values) writer.WriteNumberValue(value);
        writer.WriteEndArray();
    }

    private static Vector4 ReadNumbers(JsonElement root, string name)
    {
        Vector4 result = default;
        if (!root.TryGetProperty(name, out var values)) return result;
        for (var i = 0; i < Math.Min(values.GetArrayLength(), 4); i++) result[i] = values[i].GetSingle();
        return result;
    }
}
