/*
 * Finds the marked nodes below a template's root and turns a mark into the object that scripts
 * receive. AllFlagTrans walks the tree and keeps the nodes that belong to this root; for each it
 * takes the key from GetUINodeKey and tries GetUINodeType, which chooses by the tag, the part of
 * the key before the first "_". Its result holds only transforms, so a caller gets key and object
 * by asking the same two methods again.
 */
namespace Game.Script;

/// <summary>
/// Scripts reach a template's nodes by marks in their names: "@_btn_close" is the button under the key "btn_close". "$_" also
/// begins a tree of its own, whose marked nodes the trees above leave alone.
/// </summary>
public sealed class UINodeSingleton
{
    public const string NAMEFLAG1 = "@_", NAMEFLAG2 = "$_";

    public static readonly UINodeSingleton instance = new();

    /// <summary>
    /// Tags match exactly, letter case included, and stand in the node names of templates, so
    /// changing one cuts off the nodes that bear it. The compiler checks the names given by nameof;
    /// the quoted ones are first looked up at run time by StoredTypes.Find.
    /// </summary>
    private static readonly Dictionary<string, string> ClassOfTag = new()
    {
        ["hcontainer"] = "HorizontalContainer",
        ["vcontainer"] = "VerticalContainer",
        ["hgcontainer"] = "HorizontalGridContainer",
        ["vgcontainer"] = "VerticalGridContainer",
        ["text"] = nameof(Label),
        ["lumotext"] = "LumoText",
        ["lumotext2"] = "LumoText2",
        ["btn"] = nameof(Button),
        ["lumobtn"] = "LumoButton",
        ["image"] = nameof(Image),
        ["lumoimage"] = "LumoImage",
        ["rawimage"] = nameof(RawImage),
        ["lumorawimage"] = "LumoRawImage",
        ["slider"] = nameof(Slider),
        ["input"] = nameof(TextField),
        ["canvs"] = nameof(Canvas),
        ["toggle"] = nameof(Toggle),
        ["lumotoggle"] = "LumoToggle",
        ["lumolooplist"] = "MyScrollList",
        ["lumoinputfield"] = "LumoInputField",
        ["tswipe"] = "TSwipe",
        ["canvasgroup"] = nameof(UiGroup),
        ["spriter"] = nameof(SpriteRenderer),
        ["lumodrag"] = "LumoDrag",
        ["evetrigger"] = nameof(EventTrigger),
        ["depthlist"] = "MyDepthScrollList",
        ["audiosource"] = nameof(SoundPlayer),
        ["togglegroup"] = nameof(ToggleGroup),
        ["lumoTexetIS"] = "LumoTextIncSprites",
        ["scrollrect"] = nameof(ScrollArea),
        ["scrollloopvectical"] = "ScrollLoopVertical",
        ["scrollloophorizontal"] = "ScrollLoopHorizontal",
        ["lumoimgtext"] = "LumoImageText",
    };

    /// <summary>The marked nodes that belong to the root and have what they are marked for. The others are reported.</summary>
    public List<Transform> AllFlagTrans(Transform root)
    {
        var found = new List<Transform>();
        foreach (var at in root.Below(includeInactive: true))
        {
            if (!IsMarked(at.Name) || IsOfNestedRoot(at, root.Name)) continue;
            var key = GetUINodeKey(at.Name);
            if (key.Length == 0) GameConsole.Error("[class]UIGoTable 无法获取类型Key [name]" + at.Name, at);
            else if (GetUINodeType(at, key) == null) GameConsole.Error("无法从节点正确获取指定组件:" + at.GetHierarchyPath(), at);
            else found.Add(at);
        }
        return found;
    }

    /// <summary>The name without its mark; "" when it has none.</summary>
    public string GetUINodeKey(string name) =>
        name.StartsWith(NAMEFLAG1, StringComparison.Ordinal) ? name.Replace(NAMEFLAG1, "")
        : name.StartsWith(NAMEFLAG2, StringComparison.Ordinal) ? name.Replace(NAMEFLAG2, "")
        : "";

    /// <summary>What the key begins with.</summary>
    public string GetUINodeTypeNmae(string key) => key.Split('_')[0];

    /// <summary>What scripts get under the key.</summary>
    public EngineObject? GetUINodeType(Transform trans, string key)
    {
        // "btn_close" gives "btn", and a key without "_" is its own tag. "_close" gives an empty
        // tag, which is reported and then ends in null.
        var tag = GetUINodeTypeNmae(key);
        if (tag.Length == 0) GameConsole.Error("[class]UINodeSingleton [fun]GetUINodeType [des]ui node get type is empty", trans);
        // The first three tags need no component; "rect" gives null when the transform is no
        // UiRect. Otherwise null follows from a tag missing in ClassOfTag or a class that
        // StoredTypes does not find, and AllFlagTrans then reports the node and leaves it out.
        return tag switch
        {
            "obj" => trans.Node,
            "trans" => trans,
            "rect" => trans as UiRect,
            _ => ClassOfTag.TryGetValue(tag, out var name) && StoredTypes.Find(name) is { } type ? trans.Node.Get(type) : null,
        };
    }

    private static bool IsMarked(string name) =>
        name.StartsWith(NAMEFLAG1, StringComparison.Ordinal) || name.StartsWith(NAMEFLAG2, StringComparison.Ordinal);

    private static bool IsOfNestedRoot(Transform node, string rootName)
    {
        for (var at = node; at != null && at.Name != rootName; at = at.Parent)
        {
            if (at != node && at.Name.StartsWith(NAMEFLAG2, StringComparison.Ordinal)) return true;
        }
        return false;
    }
}
