namespace Game.Widgets.Lists;

/// <summary>Makes the rows of a folding tree, for the scripts or after a tree of nodes.</summary>
public class ScrollLoopUIManger : Component
{
    private const int FirstDepth = 2;

    /// <summary>The rows of the first, second and third level are made from the templates 0, 1 and 3.</summary>
    private static readonly int[] TemplateOfLevel = [0, 1, 3];

    public ScrollLoopBaseLevelPartObj[] TemplatesPartObj = [];
    /// <summary>New rows stand below it, and it holds the tree to read.</summary>
    public Transform? ReadObj;
    public SizeFitter? ParentPartFirstLevel;

    private Action<int, ScrollLoopBaseLevelPartObj[]>? onItemCall;

    public void InitItemData(int count, Action<int, ScrollLoopBaseLevelPartObj[]>? callback, int jumpIndex = 0, float offset = 0) => onItemCall = callback;

    /// <summary>Hands over so many sets with one row of each template.</summary>
    public void UpdateCount(int count)
    {
        for (var i = 0; i < count; i++) this.Tell(onItemCall, i, GetItem());
    }

    /// <summary>Rows for all nodes below <see cref="ReadObj"/>. Of two nodes with one name the first gets what is below.</summary>
    public void InitItemData()
    {
        if (ReadObj == null) return;
        var rows = new Dictionary<string, ScrollLoopBaseLevelPartObj>[] { [], [], [] };
        foreach (var source in ReadObj.Node.GetAll<Transform>(Reach.AllBelow))
        {
            var level = GetLevel(source) - FirstDepth;
            if (level < 0 || level >= rows.Length || source == ReadObj) continue;
            ScrollLoopBaseLevelPartObj? parent = null;
            if (level > 0 && !rows[level - 1].TryGetValue(source.Parent!.Name, out parent)) continue;
            var row = Make(TemplateOfLevel[level], null);
            if (parent != null) parent.HasSubObj();
            row.Init(parent, PartsLevel.First + level);
            rows[level].TryAdd(source.Name, row);
        }
    }

    /// <summary>1 for a root.</summary>
    public int GetLevel(Transform node) => node.Parent is { } parent ? GetLevel(parent) + 1 : 1;

    /// <summary>Everything below begins anew.</summary>
    public void InitItemDataXianShi()
    {
        if (ReadObj == null) return;
        ReadObj.Node.Active = false;
        ReadObj.Node.Active = true;
    }

    protected override void OnDestroy() => onItemCall = null;

    private ScrollLoopBaseLevelPartObj[] GetItem() => [.. TemplatesPartObj.Select((_, i) => Make(i, ReadObj))];

    private ScrollLoopBaseLevelPartObj Make(int template, Transform? parent)
    {
        var row = TemplatesPartObj[template].Node.Clone(parent).Get<ScrollLoopBaseLevelPartObj>()!;
        row.SetUIManager(this);
        row.Node.Active = true;
        return row;
    }
}
