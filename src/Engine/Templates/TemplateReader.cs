/*
 * Turns parsed JSON into objects, with one reader for one text, since the node count, the mistakes
 * and the claimed components are kept in fields and not reset. A text with a type goes to
 * ReadAsset; otherwise ReadNode builds the nodes while AddPart queues the fields of their
 * components, and Read then works off the queue through ValueReader. ValueReader comes back to
 * Read(text, type) for the references it meets. Report logs a mistake together with the node in
 * place, and ends the whole reading with a FormatException once there are too many.
 */
using System.Text.Json;

namespace Engine.Templates;

/// <summary>
/// Builds a sleeping tree, or an asset, from text: first all nodes and components, then the fields, which may refer to any
/// of them. What is unknown or wrong is logged and left out.
/// </summary>
internal sealed class TemplateReader : IReferenceReader
{
    private const int DeepestLevel = 128;
    private const int MostNodes = 65_536, MostParts = 1024, MostMistakes = 2000;

    private readonly IAssetLookup assets;
    private readonly ValueReader values;
    /// <summary>
    /// The elements belong to the caller's JsonDocument, which has to stay open until Read returns.
    /// </summary>
    private readonly List<(Component Part, JsonElement Fields)> unfilled = [];
    private readonly ChildNames names = new();
    private readonly HashSet<Component> claimed = new(ReferenceEqualityComparer.Instance);
    private Node? root;
    private string template = "";
    private Node? place;
    private int nodeCount, mistakes;

    public TemplateReader(IAssetLookup assets)
    {
        this.assets = assets;
        values = new(this, Report);
    }

    public EngineObject? Read(JsonElement text)
    {
        template = text.TryGetProperty("name", out var name) ? name.ToString() : "a template without a name";
        // The root stays null for an asset, so that a # reference in it is refused.
        if (text.TryGetProperty("type", out _)) return ReadAsset(text, typeof(EngineObject));

        root = Node.NewTemplate(template);
        ReadNode(text, root, 1);
        foreach (var (part, fields) in unfilled)
        {
            // Report names the node in place, and ReadNode has left the last node of the tree
            // there.
            place = part.Node;
            Try(() => values.ReadMembers(fields, part), part.GetType().Name);
        }
        return root;
    }

    /// <summary>
    /// Called by ValueReader for a member of the given type. A FormatException leaves the member as
    /// it was, whereas a target that is not found is reported and null is stored.
    /// </summary>
    public EngineObject? Read(JsonElement text, Type type)
    {
        if (text.ValueKind == JsonValueKind.Object) return ReadAsset(text, type);
        if (text.ValueKind != JsonValueKind.String) throw new FormatException($"{text} is no reference");

        var path = text.GetString()!;
        var found = path switch
        {
            ['#', ..] when root != null => TreePath.Find(root, path.AsSpan(1), type, names),
            _ when path.StartsWith("asset:") => FindAsset(path[6..], type),
            _ => throw new FormatException($"{path} is no reference"),
        };
        if (found == null) Report($"there is no {type.Name} {path}");
        return found;
    }

    /// <summary>
    /// For a component the path leads to a node, and the component is then taken from that node.
    /// </summary>
    private EngineObject? FindAsset(string path, Type type) =>
        type.IsSubclassOf(typeof(Component)) ? (assets.Find(path, typeof(Node)) as Node)?.Get(type) : assets.Find(path, type);

    /// <summary>
    /// Also reads assets that are written in place, inside a field. A component is refused because
    /// it needs a node. The fields are read before Enable, which thus finds them filled.
    /// </summary>
    private EngineObject? ReadAsset(JsonElement text, Type wanted)
    {
        var name = text.TryGetProperty("type", out var className) ? className.ToString() : "";
        var type = StoredTypes.Find(name);
        if (type is null || type.IsSubclassOf(typeof(Component)) || !wanted.IsAssignableFrom(type))
        {
            Report(type is null ? $"there is no class {name}" : $"a {name} is no {wanted.Name}");
            return null;
        }
        var asset = (EngineObject)StoredType.Of(type).Create();
        if (text.TryGetProperty("name", out var assetName)) asset.Name = assetName.ToString();
        if (text.TryGetProperty("fields", out var fields)) Try(() => values.ReadMembers(fields, asset), name);
        (asset as DataAsset)?.Enable();
        return asset;
    }

    private void ReadNode(JsonElement text, Node node, int level)
    {
        // This throw and the next are outside of Try and give up the whole template. The root is
        // level 1, so 128 levels pass and the 129th does not.
        if (level > DeepestLevel) throw new FormatException($"more than {DeepestLevel} levels");
        if (++nodeCount > MostNodes) throw new FormatException($"more than {MostNodes} nodes");

        place = node;
        // Kept until the loop is over, so that the order of the entries in the text does not
        // matter: rect is added first, then the parts, then the children.
        JsonElement parts = default, children = default, rect = default;
        foreach (var entry in text.EnumerateObject())
        {
            var value = entry.Value;
            switch (entry.Name)
            {
                // Read has already named the root, and the loop over the children names the others
                // as it makes them.
                case "name": break;
                case "active": Try(() => node.Active = value.GetBoolean(), entry.Name); break;
                case "layer": Try(() => node.Layer = ReadLayer(value), entry.Name); break;
                case "tag": node.Tag = value.ToString(); break;
                case "at": Try(() => node.Transform.LocalPosition = ValueReader.ReadVector3(value), entry.Name); break;
                case "turn": Try(() => node.Transform.LocalEuler = ValueReader.ReadVector3(value), entry.Name); break;
                case "scale": Try(() => node.Transform.LocalScale = ValueReader.ReadVector3(value), entry.Name); break;
                case "rect": rect = value; break;
                case "parts": parts = value; break;
                case "children": children = value; break;
                default: Report($"a node has no {entry.Name}"); break;
            }
        }
        if (rect.ValueKind != JsonValueKind.Undefined) AddPart(node, "UiRect", rect);
        if (parts.ValueKind == JsonValueKind.Array) ReadParts(parts, node);
        if (children.ValueKind != JsonValueKind.Array) return;
        foreach (var child in children.EnumerateArray())
        {
            // TryGetProperty throws an InvalidOperationException on anything but an object, and
            // StoredText.Read catches only JsonException and FormatException.
            if (child.ValueKind != JsonValueKind.Object) throw new FormatException($"{child} is no node");
            ReadNode(child, new Node(child.TryGetProperty("name", out var name) ? name.ToString() : "Node", node.Transform), level + 1);
        }
    }

    private void ReadParts(JsonElement parts, Node node)
    {
        if (parts.GetArrayLength() > MostParts) throw new FormatException($"more than {MostParts} parts on a node");
        foreach (var part in parts.EnumerateArray())
        {
            if (part.ValueKind != JsonValueKind.Object || !part.TryGetProperty("type", out var type))
            {
                Report($"{part} names no class");
                continue;
            }
            // Without fields the element stays Undefined, and AddPart then queues nothing.
            part.TryGetProperty("fields", out var fields);
            if (AddPart(node, type.ToString(), fields) is not { } component) continue;
            if (part.TryGetProperty("enabled", out var enabled)) Try(() => component.Enabled = enabled.GetBoolean(), "enabled");
        }
    }

    /// <summary>A component that another one has already brought along is taken instead of a second one.</summary>
    private Component? AddPart(Node node, string className, JsonElement fields)
    {
        var type = StoredTypes.Find(className);
        if (type is null || !type.IsSubclassOf(typeof(Component)))
        {
            Report($"there is no component {className}");
            return null;
        }
        // Checked before the component is made, so that a refused class leaves nothing on the
        // node.
        if (!assets.IsOwnContent && ComponentClass.Of(type).IsOwnContentOnly)
        {
            Report($"only the program's own content may name {className}");
            return null;
        }
        // Take two entries of one class, and one component of it brought along: the first entry
        // claims that one, the second finds it claimed and adds another. The type has to match
        // exactly; a subclass does not count.
        var component = node.Components.Find(c => c.GetType() == type && !claimed.Contains(c)) ?? node.Add(type);
        claimed.Add(component);
        if (fields.ValueKind != JsonValueKind.Undefined) unfilled.Add((component, fields));
        return component;
    }

    /// <summary>
    /// Takes a number or a layer's name. The result has to lie in 0 to 31; for 32 it throws, and
    /// the node keeps the layer it had.
    /// </summary>
    private static int ReadLayer(JsonElement text)
    {
        var layer = text.ValueKind == JsonValueKind.Number ? text.GetInt32() : Layers.Number(text.ToString());
        return layer is >= 0 and < 32 ? layer : throw new FormatException($"there is no layer {text}");
    }

    /// <summary>
    /// JsonElement's getters throw an InvalidOperationException for a value of the wrong kind. Only
    /// the one entry is lost then, and reading goes on behind it.
    /// </summary>
    private void Try(Action read, string what)
    {
        try
        {
            read();
        }
        catch (Exception e) when (e is FormatException or InvalidOperationException)
        {
            Report($"{what}: {e.Message}");
        }
    }

    /// <summary>Each field reports what is thrown in it, so that the last throw goes on up to the top.</summary>
    private void Report(string what)
    {
        // Both are null while a lone asset is read, so that place is followed only where there is
        // one.
        var line = place == root ? $"{template}: {what}" : $"{template}, {place!.Path}: {what}";
        // names can be as long as the file
        mistakes += 1 + line.Length / 10_000;
        // A line of 25,000 characters counts as 3 mistakes. The count stays above the limit, so
        // whoever catches this throw and reports it throws anew, until it reaches StoredText.Read.
        if (mistakes > MostMistakes) throw new FormatException($"{template} has more than {MostMistakes} mistakes");
        GameConsole.Error(line);
    }
}
