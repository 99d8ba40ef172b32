namespace Game.Script.Helpers;

public static partial class TransformExtends
{
    /// <summary>On the node itself, else the first on an active one below.</summary>
    public static T? FindComponent<T>(this Transform transform) where T : Component =>
        transform.Node.Get<T>() is { } own ? own : transform.Node.Get<T>(Reach.Below);

    /// <summary>Also upward, when nothing below has one.</summary>
    public static T? FindComponentIncParent<T>(this Transform transform) where T : Component =>
        transform.FindComponent<T>() is { } found ? found : transform.Node.Get<T>(Reach.Above);

    public static T FindOrCreateComponent<T>(this Transform transform) where T : Component =>
        transform.FindComponent<T>() is { } found ? found : transform.Node.Add<T>();

    public static T FindOrCreateComponentIncParent<T>(this Transform transform) where T : Component =>
        transform.FindComponentIncParent<T>() is { } found ? found : transform.Node.Add<T>();

    public static T GetOrAddComponent<T>(this Transform transform) where T : Component => transform.Node.GetOrAdd<T>();

    /// <summary>
    /// Everything below, inactive nodes too, depth first. The node itself adds only its first, unasked; the action runs on every
    /// one below, whether the filter takes it or not.
    /// </summary>
    public static List<T>? FindComponentListInChildren<T>(
        this Transform transform, bool incudeSelf, Func<T, bool>? filter = null, Action<T>? doSomething = null) where T : Component
    {
        var found = Own<T>(transform, incudeSelf);
        _findComponentInChildrenLoop(transform, found, [], filter, doSomething);
        return OrNull(found);
    }

    public static T[]? FindComponentsInChildren<T>(
        this Transform transform, bool incudeSelf, Func<T, bool>? filter = null, Action<T>? doSomething = null) where T : Component =>
        transform.FindComponentListInChildren(incudeSelf, filter, doSomething)?.ToArray();

    /// <summary>The same upward, from the parent to the root.</summary>
    public static List<T>? FindComponentListInParent<T>(
        this Transform transform, bool incudeSelf, Func<T, bool>? filter = null, Action<T>? doSomething = null) where T : Component
    {
        var found = Own<T>(transform, incudeSelf);
        var onNode = new List<T>();
        for (var at = transform.Parent; at != null; at = at.Parent) Take(at, found, onNode, filter, doSomething);
        return OrNull(found);
    }

    public static T[]? FindComponentsInParent<T>(
        this Transform transform, bool incudeSelf, Func<T, bool>? filter = null, Action<T>? doSomething = null) where T : Component =>
        transform.FindComponentListInParent(incudeSelf, filter, doSomething)?.ToArray();

    /// <summary>The whole tree that the node stands in.</summary>
    public static List<T>? FindAllComponentList<T>(
        this Transform transform, Func<T, bool>? filter = null, Action<T>? doSomething = null) where T : Component =>
        transform.Root.FindComponentListInChildren(true, filter, doSomething);

    public static T[]? FindAllComponents<T>(
        this Transform transform, Func<T, bool>? filter = null, Action<T>? doSomething = null) where T : Component =>
        transform.FindAllComponentList(filter, doSomething)?.ToArray();

    /// <summary>The first of each node below.</summary>
    public static T[]? FindAllComponentsInChildrenInOrder<T>(this Transform transform) where T : Component =>
        FirstOfEach<T>(transform, includeSelf: false);

    public static T[]? FindAllComponentsInOrder<T>(this Transform transform) where T : Component =>
        FirstOfEach<T>(transform.Root, includeSelf: true);

    private static T[]? FirstOfEach<T>(Transform transform, bool includeSelf) where T : Component
    {
        var found = new List<T>();
        foreach (var at in transform.Below(includeInactive: true))
        {
            if ((includeSelf || at != transform) && at.Node.Get<T>() is { } first) found.Add(first);
        }
        return OrNull(found)?.ToArray();
    }

    private static void _findComponentInChildrenLoop<T>(
        Transform transform, List<T> found, List<T> onNode, Func<T, bool>? filter, Action<T>? doSomething) where T : Component
    {
        var count = transform.ChildCount;
        for (var i = 0; i < count; i++)
        {
            var child = transform.Child(i);
            Take(child, found, onNode, filter, doSomething);
            _findComponentInChildrenLoop(child, found, onNode, filter, doSomething);
        }
    }

    private static void Take<T>(Transform at, List<T> found, List<T> onNode, Func<T, bool>? filter, Action<T>? doSomething) where T : Component
    {
        at.Node.GetAll(onNode, Reach.Self);
        foreach (var component in onNode)
        {
            if (component == null) continue;
            if (filter is null || filter(component)) found.Add(component);
            doSomething?.Invoke(component);
        }
    }

    private static List<T> Own<T>(Transform transform, bool isWanted) where T : Component =>
        isWanted && transform.Node.Get<T>() is { } own ? [own] : [];

    private static List<T>? OrNull<T>(List<T>? found) => found is { Count: > 0 } ? found : null;
}
