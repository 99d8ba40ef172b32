using System.Text.Json;
using System.Text.Json.Nodes;
using Engine.UI;

namespace ContentBuilder.Templates;

/// <summary>
/// Looks at a tree in the file where it is written: once trees have been put together, every screen that takes a part would
/// answer for its mistakes.
/// </summary>
internal sealed class TreeCheck(Texts texts, Mistakes mistakes)
{
    private static readonly HashSet<string> OfNodes =
        ["name", "active", "layer", "tag", "at", "turn", "scale", "rect", "parts", "children", "use", "style", "behind", "repeat", "step"];

    private static readonly HashSet<string> OfParts = ["type", "fields", "enabled", "behind"], OfAssets = ["type", "name", "fields"];

    private readonly List<(string Place, string Asset)> uses = [];
    private string place = "";

    /// <summary>Assets that the trees name, with the file that does.</summary>
    public IReadOnlyList<(string Place, string Asset)> Uses => uses;

    public void Check(JsonObject tree, string file)
    {
        place = file;
        if (tree["type"] == null) CheckNode(tree);
        else CheckPart(tree, OfAssets);
        CheckValues(tree);
    }

    private void CheckNode(JsonObject node)
    {
        CheckKeys(node, "a node", OfNodes);
        CheckFields(node, "rect", typeof(UiRect));
        foreach (var part in Objects(node, "parts")) CheckPart(part, OfParts);
        foreach (var child in Objects(node, "children")) CheckNode(child);
    }

    private void CheckPart(JsonObject part, HashSet<string> known)
    {
        var name = part["type"]?.ToString() ?? "";
        if (StoredTypes.Find(name) is not { } type)
        {
            mistakes.Add(place, $"there is no class {name}");
            return;
        }
        CheckKeys(part, name, known);
        CheckFields(part, "fields", type);
    }

    private void CheckKeys(JsonObject owner, string what, HashSet<string> known)
    {
        foreach ((var key, _) in owner)
            if (!known.Contains(key)) mistakes.Add(place, $"{what} has no {key}");
    }

    private void CheckFields(JsonObject owner, string key, Type type)
    {
        if (!owner.ContainsKey(key)) return;
        if (owner[key] is not JsonObject fields)
        {
            mistakes.Add(place, $"{key} of {type.Name} have to be an object");
            return;
        }
        foreach ((var name, _) in fields)
            if (StoredType.Of(type).Find(name) == null) mistakes.Add(place, $"{type.Name} has no field {name}");
    }

    private IEnumerable<JsonObject> Objects(JsonObject owner, string key)
    {
        if (!owner.ContainsKey(key)) return [];
        if (owner[key] is JsonArray list && list.All(item => item is JsonObject)) return list.Cast<JsonObject>();
        mistakes.Add(place, $"{key} have to be a list of objects");
        return [];
    }

    /// <summary>What still has to be counted with {i} is looked at later.</summary>
    private void CheckValues(JsonNode? value)
    {
        switch (value)
        {
            case JsonObject fields:
                foreach ((_, var field) in fields) CheckValues(field);
                break;
            case JsonArray items:
                foreach (var item in items) CheckValues(item);
                break;
            case JsonValue when value.GetValueKind() == JsonValueKind.String && value.GetValue<string>() is var text && !text.Contains('{'):
                if (text.StartsWith("text:", StringComparison.Ordinal)) texts.Find(text[5..], place);
                else if (text.StartsWith("asset:", StringComparison.Ordinal)) uses.Add((place, text[6..]));
                break;
        }
    }
}
