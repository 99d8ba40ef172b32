using System.Buffers;
using System.Text;
using System.Text.Json;

namespace Engine.Templates;

/// <summary>Templates and assets as text.</summary>
public static class StoredText
{
    /// <summary>Two levels of text for each level of nodes, and some for the fields.</summary>
    private static readonly JsonDocumentOptions Options = new() { MaxDepth = 512, AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };

    private static readonly JsonWriterOptions WriterOptions = new() { MaxDepth = 2000, Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>A template's root node, or an asset; null, with a log line, for a text that is neither.</summary>
    public static EngineObject? Read(ReadOnlyMemory<byte> json, IAssetLookup assets)
    {
        try
        {
            using var document = JsonDocument.Parse(json, Options);
            if (document.RootElement.ValueKind == JsonValueKind.Object) return new TemplateReader(assets).Read(document.RootElement);
            GameConsole.Error("A template or an asset has to be an object");
        }
        catch (Exception e) when (e is JsonException or FormatException)
        {
            GameConsole.Error($"A template or an asset cannot be read: {e.Message}");
        }
        return null;
    }

    public static byte[] Write(EngineObject source, IAssetLookup assets)
    {
        var buffer = new ArrayBufferWriter<byte>();
        using (var writer = new Utf8JsonWriter(buffer, WriterOptions))
        {
            if (source is Node node) new TemplateWriter(writer, node, assets).WriteNode(node);
            else new TemplateWriter(writer, null, assets).WriteAsset(source);
        }
        return buffer.WrittenSpan.ToArray();
    }

    /// <summary>The fields of a living object; references hold in this run only.</summary>
    public static string WriteFields(EngineObject source)
    {
        var buffer = new ArrayBufferWriter<byte>();
        using (var writer = new Utf8JsonWriter(buffer, WriterOptions)) new ValueWriter(writer, new LivingReferences()).WriteMembers(source);
        return Encoding.UTF8.GetString(buffer.WrittenSpan);
    }

    /// <summary>Fields that the text does not name stay as they are.</summary>
    public static void ReadFields(EngineObject target, string json)
    {
        try
        {
            using var document = JsonDocument.Parse(json, Options);
            new ValueReader(new LivingReferences(), what => GameConsole.Error($"{target}: {what}", target)).ReadMembers(document.RootElement, target);
        }
        catch (Exception e) when (e is JsonException or FormatException)
        {
            GameConsole.Error($"The fields of {target} cannot be read: {e.Message}", target);
        }
    }
}
