namespace Game.Widgets.Containers;

/// <summary>Keeps the nodes that lists have made from their templates, the oldest first.</summary>
public class NodePool
{
    private const string RootName = "NodePoolRoot";
    private const string mDefaultParentName = "DefaultPoolParent";

    private readonly Dictionary<int, Queue<Node>> mNodePoolMap = [];
    private readonly EPoolStrategy mNodePoolStrategy;
    private readonly Transform mCurrentNodePoolParent;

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
        mCurrentNodePoolParent = parent != null ? parent : new Node(name, root.Transform).Transform;
        if (poolstrategy != EPoolStrategy.CanvasGroup || mCurrentNodePoolParent.Node.Get<UiGroup>() != null) return;
        var group = mCurrentNodePoolParent.Node.Add<UiGroup>();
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
        if (!mNodePoolMap.TryGetValue(template.InstanceId, out var kept) || !kept.TryDequeue(out var node)) return Make(template);
        if (mNodePoolStrategy == EPoolStrategy.Active) node.Active = true;
        return node;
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
        if (mCurrentNodePoolParent != null) instance.Transform.SetParent(mCurrentNodePoolParent, keepWorld: false);
        if (!mNodePoolMap.TryGetValue(instanceid, out var kept)) mNodePoolMap[instanceid] = kept = new();
        kept.Enqueue(instance);
    }

    public void Init(Node? template, int number)
    {
        if (template == null) return;
        for (var i = 0; i < number; i++) Push(template.InstanceId, template.Clone(mCurrentNodePoolParent));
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
        var node = template.Clone(mCurrentNodePoolParent);
        node.Active = true;
        if (!template.IsTemplate) template.Active = false;
        return node;
    }
}
