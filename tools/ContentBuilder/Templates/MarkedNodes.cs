/*
 * Fills the node lists of each UIGoTable in a tree of JSON nodes from the marks in the names below
 * it. Collect walks the whole tree; at a node with a table, Below gathers the marked nodes and Add
 * turns each into references, or into a mistake if the mark is unknown or its component missing.
 * The tree is changed in place, and the lists that a table had before are replaced.
 */
using System.Text.Json.Nodes;

namespace ContentBuilder.Templates;

/// <summary>
/// Scripts reach nodes through marks in their names: "@_btn_close" is the button under the key btn_close. What is marked below
/// a UIGoTable is put down in it, since the program reads only what is stored there. "$_" begins a table of its own.
/// </summary>
internal static class MarkedNodes
{
    private const string Table = "UIGoTable";

    /// <summary>What a mark stands for; "" is the node itself.</summary>
    private static readonly Dictionary<string, string> Classes = new()
    {
        ["obj"] = "", ["trans"] = "Transform", ["rect"] = "UiRect", ["hcontainer"] = "HorizontalContainer", ["vcontainer"] = "VerticalContainer",
        ["hgcontainer"] = "HorizontalGridContainer", ["vgcontainer"] = "VerticalGridContainer", ["text"] = "Label", ["lumotext"] = "LumoText",
        ["lumotext2"] = "LumoText2", ["btn"] = "Button", ["lumobtn"] = "LumoButton", ["image"] = "Image", ["lumoimage"] = "LumoImage",
        ["rawimage"] = "RawImage", ["lumorawimage"] = "LumoRawImage", ["slider"] = "Slider", ["input"] = "TextField", ["canvs"] = "Canvas",
        ["toggle"] = "Toggle", ["lumotoggle"] = "LumoToggle", ["lumolooplist"] = "MyScrollList",
        ["lumoinputfield"] = "LumoInputField", ["tswipe"] = "TSwipe", ["canvasgroup"] = "UiGroup", ["spriter"] = "SpriteRenderer",
        ["lumodrag"] = "LumoDrag", ["evetrigger"] = "EventTrigger", ["depthlist"] = "MyDepthScrollList", ["audiosource"] = "SoundPlayer",
        ["togglegroup"] = "ToggleGroup", ["lumoTexetIS"] = "LumoTextIncSprites", ["scrollrect"] = "ScrollArea",
        ["scrollloopvectical"] = "ScrollLoopVertical", ["scrollloophorizontal"] = "ScrollLoopHorizontal", ["lumoimgtext"] = "LumoImageText",
    };

    /// <summary>Classes that count as another one.</summary>
    private static readonly Dictionary<string, string> Kinds = new()
    {
        ["LumoButton"] = "Button", ["LumoToggle"] = "Toggle", ["LumoImage"] = "Image", ["LumoRawImage"] = "RawImage", ["LumoText"] = "Label",
        ["LumoScrollRect"] = "ScrollArea", ["ScrollView"] = "ScrollArea",
    };

    /// <summary>
    /// The root has the empty place; the places of the nodes below come from Places.Children and
    /// end up in the references.
    /// </summary>
    public static void Collect(JsonObject root, string path, Mistakes mistakes) => Collect(root, "", path, mistakes);

    private static void Collect(JsonObject node, string place, string path, Mistakes mistakes)
    {
        if (Part(node, Table) is { } table)
        {
            var found = (Nodes: new JsonArray(), Buttons: new JsonArray(), Toggles: new JsonArray());
            foreach ((var below, var at) in Below(node, place)) Add(below, at, found, path, mistakes);
            // Other fields of the table stay as they are. All three lists are set even when
            // nothing was found, so that old entries cannot remain.
            var fields = (JsonObject)(table["fields"] ??= new JsonObject());
            (fields["uiNodeArray"], fields["uiBtnList"], fields["uiToggleList"]) = found;
        }
        // Goes on below a table too, so a nested "$_" node with a UIGoTable gets its own lists
        // filled.
        foreach ((var child, var at) in Places.Children(node, place)) Collect(child, at, path, mistakes);
    }

    private static void Add(JsonObject node, string at, (JsonArray Nodes, JsonArray Buttons, JsonArray Toggles) found, string path, Mistakes mistakes)
    {
        string name = Name(node), mark = name[..2], key = name.Replace(mark, ""), tag = key.Split('_')[0];
        if (!Classes.TryGetValue(tag, out var wanted))
        {
            mistakes.Add(path, $"{at}: {tag} marks no kind of component");
            return;
        }
        var has = wanted switch
        {
            "" => "Node",
            "Transform" or "UiRect" => node["rect"] != null ? "UiRect" : wanted,
            _ => PartLike(node, wanted),
        };
        if (has == null)
        {
            mistakes.Add(path, $"{at} has no {wanted}");
            return;
        }
        found.Nodes.Add(new JsonObject { ["KeyName"] = key, ["Obj"] = $"#{at}:{has}", ["node"] = "#" + at });
        if (PartLike(node, "Button") is { } button) found.Buttons.Add($"#{at}:{button}");
        if (PartLike(node, "Toggle") is { } toggle) found.Toggles.Add($"#{at}:{toggle}");
    }

    /// <summary>The marked nodes that belong to this table.</summary>
    private static IEnumerable<(JsonObject Node, string Place)> Below(JsonObject node, string place)
    {
        foreach ((var child, var at) in Places.Children(node, place))
        {
            // A "$_" node is handed over itself, but what lies below it is not. The name alone
            // ends the walk: marks below an inner table without "$_" go into the outer table as
            // well.
            var isNested = Name(child).StartsWith("$_", StringComparison.Ordinal);
            if (isNested || Name(child).StartsWith("@_", StringComparison.Ordinal)) yield return (child, at);
            if (isNested) continue;
            foreach (var below in Below(child, at)) yield return below;
        }
    }

    /// <summary>
    /// The name for nameless nodes bears no mark, so they are walked through and not collected.
    /// </summary>
    private static string Name(JsonObject node) => node["name"]?.ToString() ?? "Node";

    private static JsonObject? Part(JsonObject node, string type) =>
        (node["parts"] as JsonArray ?? []).OfType<JsonObject>().FirstOrDefault(part => part["type"]?.ToString() == type);

    /// <summary>
    /// Returns the type that the part really has, so "btn" on a LumoButton yields "LumoButton". It
    /// works one way: "lumobtn" is not content with a plain Button. Of several fitting parts the
    /// first counts.
    /// </summary>
    private static string? PartLike(JsonObject node, string wanted) =>
        (node["parts"] as JsonArray ?? []).Select(part => part?["type"]?.ToString())
        .FirstOrDefault(type => type == wanted || type != null && Kinds.GetValueOrDefault(type) == wanted);
}
