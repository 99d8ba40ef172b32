namespace Game.Widgets.Containers;

/// <summary>Keeps the nodes that lists have made from their templates, the oldest first.</summary>
public class NodePool
{
    private const string RootName = "NodePoolRoot";
    private const string mDefaultParentName = "DefaultPoolParent";

    private readonly Dictionary<int, Queue<Node>> mNodePoolMap = [];
    private readonly EPoolStrategy mNodePoolStrategy;
    private readonly Node mCurrentNodePoolParent;

    /// <summary>Asked for each time: a node gets another one with its first interface component.</summary>
    private Transform? Parent => mCurrentNodePoolParent == null ? null : mCurrentNodePoolParent.Transform;

    /// <summary>How nodes are hidden: switched off, or below a group that is not seen.</summary>
    public enum EPoolStrategy { Active = 1, CanvasGroup = 2 }

    /// <param name="root">Null is the root of all pools. Pools of one name share one parent.</param>
    public NodePool(string? parentname = null, Node? root = null, EPoolStrategy poolstrategy = EPoolStrategy.Active)
    {
        mNodePoolStrategy = poolstrategy;
        if (root == null) root = Scene.Find(RootName);
        if (root == null) root = new Node(RootName) { Persistent = true };
        var name = string.IsNullOrEmpty(parentname) ? mDefaultParentName : parentname;
        var parent = root.Transform.Find(name);
        mCurrentNodePoolParent = parent != null ? parent.Node : new(name, root.Transform);
        if (poolstrategy != EPoolStrategy.CanvasGroup || mCurrentNodePoolParent.Get<UiGroup>() != null) return;
        var group = mCurrentNodePoolParent.Add<UiGroup>();
        (group.Alpha, group.Interactable, group.BlocksRaycasts) = (0, false, false);
    }

    /// <summary>A kept node or a new one. The template itself is not seen any more.</summary>
    public Node? Pop(Node? template)
    {
        if (template == null)
        {
            GameConsole.Error("模板对象不能为空，无法弹出正确对象!");
            return null;
        }
        mNodePoolMap.TryGetValue(template.InstanceId, out var kept);
        while (kept is not null && kept.TryDequeue(out var node))
        {
            // a script may have destroyed it
            if (node == null) continue;
            if (mNodePoolStrategy == EPoolStrategy.Active) node.Active = true;
            return node;
        }
        return Make(template);
    }

    public void Push(int instanceid, Node? instance)
    {
        if (instance == null)
        {
            GameConsole.Error("不能缓存为null的实例对象!");
            return;
        }
        // it would glide on under whoever gets it next
        Tweens.Kill(instance);
        instance.Active = mNodePoolStrategy == EPoolStrategy.CanvasGroup;
        if (Parent is { } parent) instance.Transform.SetParent(parent, keepWorld: false);
        if (!mNodePoolMap.TryGetValue(instanceid, out var kept)) mNodePoolMap[instanceid] = kept = new();
        kept.Enqueue(instance);
    }

    public void Init(Node? template, int number)
    {
        if (template == null) return;
        for (var i = 0; i < number; i++) Push(template.InstanceId, template.Clone(Parent));
    }

    public void Clear(int instanceid)
    {
        if (!mNodePoolMap.Remove(instanceid, out var kept))
        {
            GameConsole.Error($"找不到InstanceID : {instanceid}的缓存对象！");
            return;
        }
        foreach (var node in kept) node.Destroy();
    }

    public void ClearAll()
    {
        foreach (var node in mNodePoolMap.Values.SelectMany(static kept => kept)) node.Destroy();
        mNodePoolMap.Clear();
    }

    private Node Make(Node template)
    {
        var node = template.Clone(Parent);
        node.Active = true;
        if (!template.IsTemplate) template.Active = false;
        return node;
    }
}
