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
public sealed class TemplateCompiler
{
    private const int MostUses = 16;
    private const string Atlases = "asset:UI/Atlas/", Styles = "styles.json";

    private static readonly JsonSerializerOptions Form = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    private static readonly JsonDocumentOptions Reading = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    private readonly Texts texts;
    private readonly Dictionary<string, Asset> templates = [];
    private readonly Dictionary<string, JsonObject> trees = new(StringComparer.OrdinalIgnoreCase);
    private readonly JsonObject styles;
    private readonly Places places = new();
    private readonly Mistakes mistakes;
    private readonly TreeCheck check;

    public TemplateCompiler(Sources sources, Texts texts, Mistakes mistakes)
    {
        (this.texts, this.mistakes, check) = (texts, mistakes, new(texts, mistakes));
        styles = ReadStyles(Path.Combine(sources.Content, Styles));
    }

    /// <summary>Assets that are named in the files of authors.</summary>
    public IEnumerable<(string Place, string Asset)> Uses => check.Uses;

    /// <summary>Makes a tree known, so that others can use it. It takes the place of an earlier one.</summary>
    public void Add(Asset template)
    {
        templates[template.Path] = template;
        if (mistakes.ReadJson(template.Place, Encoding.UTF8.GetString(template.Content), Reading) is not { } tree) return;
        trees[template.Path] = tree;
        check.Check(tree, template.Place);
    }

    /// <summary>All in their stored form, with the assets that they refer to. Parts that others take are no templates of their own.</summary>
    public IEnumerable<Asset> Compile() =>
        templates.Values.Where(template => !IsPart(template)).Select(Compile);

    /// <summary>Parts and styles, each by itself.</summary>
    public IEnumerable<Asset> CompileParts()
    {
        foreach ((var name, _) in styles.ToArray())
        {
            trees[name] = new JsonObject { ["style"] = name };
            yield return Compile(new Asset(name, "template", []) { Source = Styles });
        }
        foreach (var part in templates.Values.Where(IsPart)) yield return Compile(part);
    }

    /// <summary>After a mistake it stays as it is, so that nobody misses it.</summary>
    private Asset Compile(Asset template)
    {
        var source = trees[template.Path];
        // an asset by itself names its class, a tree does not
        var isData = source["type"] != null;
        try
        {
            var tree = Expand((JsonObject)source.DeepClone(), template.Place, 0);
            tree["name"] ??= template.Name;
            places.Resolve(tree);
            MarkedNodes.Collect(tree, template.Place, mistakes);
            var uses = new SortedSet<string>(StringComparer.Ordinal);
            Finish(tree, template.Place, uses);
            return template with { Kind = isData ? "data" : "template", Content = Encoding.UTF8.GetBytes(tree.ToJsonString(Form)), Uses = [.. uses] };
        }
        catch (Exception e) when (e is FormatException or InvalidOperationException)
        {
            mistakes.Add((e as MissingException)?.Place ?? template.Place, e.Message);
            return template;
        }
    }

    private JsonObject Expand(JsonObject node, string place, int uses)
    {
        if (uses > MostUses) throw new FormatException("templates use each other in a circle");
        if (Take(node, "use") is { } used)
        {
            if (!trees.TryGetValue(used, out var below)) throw new MissingException(place, $"there is no template {used} to use");
            node = Merge.Node(places.Enclose(Expand((JsonObject)below.DeepClone(), templates.GetValueOrDefault(used)?.Place ?? used, uses + 1)), node);
        }
        if (Take(node, "style") is { } names)
        {
            var look = new JsonObject();
            foreach (var name in names.Split(' '))
                look = Merge.Node(look, styles[name] as JsonObject ?? throw new MissingException(place, $"there is no style {name} in {Styles}"));
            node = Merge.Node(places.Enclose(look), node);
        }
        if (node["children"] is not JsonArray children) return node;
        var all = new JsonArray();
        foreach (var child in children)
            foreach (var one in Repeat((JsonObject)child!.DeepClone()))
            {
                // the tree below had no children to stand behind
                one.Remove("behind");
                all.Add(Expand(one, place, uses));
            }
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

    private static bool IsPart(Asset template) => template.Path.StartsWith("Parts/", StringComparison.Ordinal);

    private JsonObject ReadStyles(string file)
    {
        if (!File.Exists(file) || mistakes.ReadJson(Styles, mistakes.ReadText(file), Reading) is not { } looks) return [];
        foreach ((var name, var look) in looks)
            if (look is JsonObject tree) check.Check(tree, Styles);
            else mistakes.Add(Styles, $"the style {name} has to be an object");
        return looks;
    }

    /// <summary>The file that asks may be a part of the one that is compiled.</summary>
    private sealed class MissingException(string place, string what) : FormatException(what)
    {
        public string Place => place;
    }
}
