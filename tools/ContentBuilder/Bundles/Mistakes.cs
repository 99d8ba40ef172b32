using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace ContentBuilder.Bundles;

/// <summary>What is wrong with the sources, one line each. A build with mistakes writes nothing.</summary>
public sealed class Mistakes(Sources sources)
{
    /// <summary>Stands where bytes were no letter.</summary>
    private const char WrongLetter = '\uFFFD';

    private readonly SortedSet<string> lines = new(StringComparer.Ordinal);

    public IReadOnlyCollection<string> Lines => lines;

    public void Add(string place, string what)
    {
        lock (lines) lines.Add($"{place}: {what.ReplaceLineEndings(" ")}");
    }

    public string ReadText(string file, bool mayBeEmpty = true)
    {
        var text = File.ReadAllText(file);
        if (!mayBeEmpty && string.IsNullOrWhiteSpace(text)) Add(sources.PlaceOf(file), "there is nothing in it");
        var wrong = text.IndexOf(WrongLetter);
        if (wrong >= 0) Add(sources.PlaceOf(file), $"line {text.AsSpan(0, wrong).Count('\n') + 1} holds a letter that is not saved as UTF-8");
        return text;
    }

    /// <summary>Null after a mistake.</summary>
    public JsonObject? ReadJson(string place, string text, JsonDocumentOptions form = default)
    {
        // told when it was read
        if (text.Contains(WrongLetter)) return null;
        try
        {
            if (JsonNode.Parse(text, documentOptions: form with { AllowDuplicateProperties = false }) is JsonObject fields) return fields;
            Add(place, "the whole is no object in braces");
        }
        catch (JsonException e)
        {
            Add(place, e.LineNumber is { } line ? $"line {line + 1}, column {ColumnOf(text, e)} is no JSON" : e.Message);
        }
        return null;
    }

    /// <summary>The reader counts bytes, an editor letters.</summary>
    private static int ColumnOf(string text, JsonException e)
    {
        var line = Encoding.UTF8.GetBytes(text.Split('\n')[(int)e.LineNumber!]);
        return Encoding.UTF8.GetCharCount(line, 0, (int)Math.Min(e.BytePositionInLine ?? 0, line.Length)) + 1;
    }
}
