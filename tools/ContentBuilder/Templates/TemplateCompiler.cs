using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using ContentBuilder.Shapes;

namespace ContentBuilder.Templates;

/// <summary>
/// Works out what authors write short: "use" takes another template, "style" one of the looks of styles.json, "repeat" makes
/// a child several times with {i} in its texts and "step" between them. "text:id" is a text of the first language, "color:ember" one
/// of the palette, and what has no layer is on its parent's.
/// </summary>
public sealed class TemplateCompiler(Sources sources, Texts texts, Mistakes mistakes)
{
    private const int MostUses = 16;
    private const string Atlases = "asset:UI/Atlas/";

    private static readonly JsonSerializerOptions Form = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    private static readonly JsonDocumentOptions Reading = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    private readonly Dictionary<string, JsonObject> trees = new(StringComparer.OrdinalIgnoreCase);
    private readonly JsonObject styles = ReadStyles(sources);
    private readonly Places places = new();

    /// <summary>Makes a tree known, so that others can use it.</summary>
    public void Add(string path, ReadOnlyMemory<byte> json)
    {
        try
        {
            trees[path] = (JsonObject)JsonNode.Parse(json.Span, documentOptions: Reading)!;
        }
        catch (Exception e) when (e is JsonException or InvalidCastException)
        {
            mistakes.Add(path, e.Message);
        }
    }

    /// <summary>The stored form, with the assets that it refers to; null after a mistake.</summary>
    public (string Kind, byte[] Json, string[] Uses)? Compile(string path)
    {
        if (!trees.TryGetValue(path, out var source)) return null;
        // an asset by itself names its class, a tree does not
        var isData = source["type"] != null;
        try
        {
            var tree = Expand((JsonObject)source.DeepClone(), path, 0);
            tree["name"] ??= path[(path.LastIndexOf('/') + 1)..];
            places.Resolve(tree);
            MarkedNodes.Collect(tree, path, mistakes);
            if (isData && !CheckClass(tree, path)) return null;
            var uses = new SortedSet<string>(StringComparer.Ordinal);
            Finish(tree, path, uses);
            return (isData ? "data" : "template", Encoding.UTF8.GetBytes(tree.ToJsonString(Form)), [.. uses]);
        }
        catch (FormatException e)
        {
            mistakes.Add(path, e.Message);
            return null;
        }
    }

    private JsonObject Expand(JsonObject node, string path, int uses)
    {
        if (uses > MostUses) throw new FormatException("templates use each other in a circle");
        if (Take(node, "use") is { } used)
        {
            if (!trees.TryGetValue(used, out var below)) throw new FormatException($"there is no template {used} to use");
            node = Merge.Node(places.Enclose(Expand((JsonObject)below.DeepClone(), used, uses + 1)), node);
        }
        if (Take(node, "style") is { } names)
        {
            var look = new JsonObject();
            foreach (var name in names.Split(' '))
                look = Merge.Node(look, styles[name] as JsonObject ?? throw new FormatException($"there is no style {name}"));
            node = Merge.Node(places.Enclose(look), node);
        }
        if (node["children"] is not JsonArray children) return node;
        var all = new JsonArray();
        foreach (var child in children)
            foreach (var one in Repeat((JsonObject)child!.DeepClone()))
                all.Add(Expand(one, path, uses));
        node["children"] = all;
        return node;
    }

    private static string? Take(JsonObject node, string key)
    {
        var value = node[key]?.ToString();
        node.Remove(key);
        return value;
    }

    private static IEnumerable<JsonObject> Repeat(JsonObject child)
    {
        if (Take(child, "repeat") is not { } count) return [child];
        var step = child["step"] as JsonArray;
        child.Remove("step");
        var text = child.ToJsonString(Form);
        return Enumerable.Range(0, int.Parse(count)).Select(i =>
        {
            var copy = (JsonObject)JsonNode.Parse(text.Replace("{i}", i.ToString()))!;
            if (step != null) Shift(copy, step, i);
            return copy;
        });
    }

    /// <summary>Two numbers move a rectangle, three a place in the world.</summary>
    private static void Shift(JsonObject node, JsonArray step, int times)
    {
        var isFlat = step.Count == 2;
        var owner = node;
        if (isFlat) owner = (JsonObject)(node["rect"] ??= new JsonObject());
        var key = isFlat ? "AnchoredPosition" : "at";
        var from = owner[key] as JsonArray;
        owner[key] = new JsonArray([.. step.Select((by, i) => (JsonNode)((from?[i]?.GetValue<double>() ?? 0) + by!.GetValue<double>() * times))]);
    }

    /// <summary>Texts by their id, colours, and the list of what the tree refers to.</summary>
    private void Finish(JsonObject node, string path, SortedSet<string> uses)
    {
        if (node["parts"] is JsonArray parts)
            foreach (var part in parts.OfType<JsonObject>())
            {
                GiveKey(part);
                LimitFit(part);
                GiveAtlas(part);
                CheckClass(part, path);
            }
        foreach ((var key, var value) in node.ToArray())
        {
            if (key == "children")
                foreach (var child in value!.AsArray().OfType<JsonObject>())
                {
                    if (node["layer"] is { } layer) child["layer"] ??= layer.DeepClone();
                    Finish(child, path, uses);
                }
            else if (value != null) FinishValue(value, path, uses);
        }
    }

    private void FinishValue(JsonNode value, string path, SortedSet<string> uses)
    {
        switch (value)
        {
            case JsonObject fields:
                foreach ((_, var field) in fields.ToArray())
                    if (field != null) FinishValue(field, path, uses);
                break;
            case JsonArray items:
                foreach (var item in items.ToArray())
                    if (item != null) FinishValue(item, path, uses);
                break;
            case JsonValue when value.GetValueKind() == JsonValueKind.String:
                var text = value.GetValue<string>();
                if (text.StartsWith("asset:", StringComparison.Ordinal)) uses.Add(text[6..]);
                else if (text.StartsWith("text:", StringComparison.Ordinal)) value.ReplaceWith(texts.Find(text[5..], path));
                else if (text.StartsWith("color:", StringComparison.Ordinal)) value.ReplaceWith(ReadColor(text[6..]));
                break;
        }
    }

    /// <summary>A colour of the palette, with an alpha behind it if it has one: "night 0.5".</summary>
    private static JsonArray ReadColor(string text)
    {
        var words = text.Split(' ');
        if (!Palette.ByName.TryGetValue(words[0], out var color)) throw new FormatException($"the palette has no {words[0]}");
        var alpha = words.Length > 1 ? double.Parse(words[1]) : 1;
        return [Math.Round(color.X, 4), Math.Round(color.Y, 4), Math.Round(color.Z, 4), alpha];
    }

    /// <summary>A label with a text of the list follows the player's language.</summary>
    private static void GiveKey(JsonObject part)
    {
        if (part["type"]?.ToString() is not ("Label" or "LumoText") || part["fields"]?["StoredText"]?.ToString() is not ['t', 'e', 'x', 't', ':', .. var id]) return;
        part["type"] = "LumoText";
        part["fields"]!["languageKey"] = Texts.KeyOf(id);
    }

    /// <summary>A text that fits itself into its place gets smaller, never larger than written.</summary>
    private static void LimitFit(JsonObject part)
    {
        if (part["fields"]?["Style"] is JsonObject style && style["BestFit"]?.GetValue<bool>() == true) style["BestFitMax"] ??= style["FontSize"]?.DeepClone();
    }

    /// <summary>The program changes pictures by their names, and looks in the atlas of the one that is shown.</summary>
    private static void GiveAtlas(JsonObject part)
    {
        if (part["type"]?.ToString() != "LumoImage" || part["fields"]?["Sprite"]?.ToString() is not { } sprite || !sprite.StartsWith(Atlases, StringComparison.Ordinal)) return;
        part["fields"]!["mAtlas"] = sprite[..sprite.LastIndexOf('/')];
    }

    private bool CheckClass(JsonObject part, string path)
    {
        var name = part["type"]?.ToString() ?? "";
        if (StoredTypes.Find(name) != null) return true;
        mistakes.Add(path, $"there is no class {name}");
        return false;
    }

    private static JsonObject ReadStyles(Sources sources)
    {
        var file = Path.Combine(sources.Content, "styles.json");
        return File.Exists(file) ? (JsonObject)JsonNode.Parse(File.ReadAllText(file), documentOptions: Reading)! : [];
    }
}
