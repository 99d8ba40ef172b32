using System.Text.Json;
using System.Text.Json.Nodes;

namespace ContentBuilder.Templates;

/// <summary>
/// "#Bar" in a part that others take means the Bar below that part, wherever it ends up. Each part gets a number, and its
/// references the way to it once the whole tree is known.
/// </summary>
internal sealed class Places
{
    private const string Mark = "$place";
    private const char Open = '\u0001';

    private int last;

    public JsonObject Enclose(JsonObject part)
    {
        var number = ++last;
        Rewrite(part, text => text.Length < 2 || text[1] != Open ? $"#{Open}{number}{Open}{text[1..]}" : text);
        part[Mark] = part[Mark] == null ? number.ToString() : $"{part[Mark]} {number}";
        return part;
    }

    public void Resolve(JsonObject root)
    {
        var ways = new Dictionary<string, string>();
        Find(root, "", ways);
        Rewrite(root, text =>
        {
            if (text.Length < 2 || text[1] != Open) return text;
            var words = text.Split(Open);
            string way = ways[words[1]], rest = words[2];
            return "#" + way + (way == "" || rest == "" || rest[0] == ':' ? "" : "/") + rest;
        });
    }

    /// <summary>The children with their ways from the root; the second of a name has a number.</summary>
    public static IEnumerable<(JsonObject Node, string Place)> Children(JsonObject node, string place)
    {
        var seen = new Dictionary<string, int>();
        foreach (var child in (node["children"] as JsonArray ?? []).OfType<JsonObject>())
        {
            var name = child["name"]?.ToString() ?? "Node";
            var earlier = seen[name] = seen.GetValueOrDefault(name, -1) + 1;
            yield return (child, (place == "" ? "" : place + "/") + (earlier > 0 ? $"{name}[{earlier}]" : name));
        }
    }

    private static void Find(JsonObject node, string place, Dictionary<string, string> ways)
    {
        foreach (var number in node[Mark]?.ToString().Split(' ') ?? []) ways[number] = place;
        node.Remove(Mark);
        foreach ((var child, var at) in Children(node, place)) Find(child, at, ways);
    }

    private static void Rewrite(JsonNode node, Func<string, string> change)
    {
        switch (node)
        {
            case JsonObject fields:
                foreach ((_, var field) in fields.ToArray())
                    if (field != null) Rewrite(field, change);
                break;
            case JsonArray items:
                foreach (var item in items.ToArray())
                    if (item != null) Rewrite(item, change);
                break;
            case JsonValue when node.GetValueKind() == JsonValueKind.String && node.GetValue<string>() is ['#', ..] text:
                node.ReplaceWith(change(text));
                break;
        }
    }
}
