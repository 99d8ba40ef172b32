namespace Game.Script.Helpers;

// Searches for components that implement an interface; for another type they give null.
public static partial class TransformExtends
{
    public static List<T>? GetInterfacesList<T>(this Transform transform) where T : class => All<T>(transform, Reach.Self);

    public static T[]? GetInterfaces<T>(this Transform transform) where T : class => transform.GetInterfacesList<T>()?.ToArray();

    /// <summary>On the node and its active descendants.</summary>
    public static List<T>? GetInterfaceListInChlidren<T>(this Transform transform) where T : class => All<T>(transform, Reach.Below);

    public static T[]? GetInterfacesInChlidren<T>(this Transform transform) where T : class => transform.GetInterfaceListInChlidren<T>()?.ToArray();

    /// <summary>On the node and its active ancestors.</summary>
    public static List<T>? GetInterfaceListInParent<T>(this Transform transform) where T : class => All<T>(transform, Reach.Above);

    public static T[]? GetInterfacesInParent<T>(this Transform transform) where T : class => transform.GetInterfaceListInParent<T>()?.ToArray();

    public static T? GetInterface<T>(this Transform transform) where T : class => First<T>(transform, Reach.Self);

    public static T? GetInterfaceInChlidren<T>(this Transform transform) where T : class => First<T>(transform, Reach.Below);

    public static T? GetInterfaceInParent<T>(this Transform transform) where T : class => First<T>(transform, Reach.Above);

    /// <summary>Below the node, inactive nodes too. Of the node itself only the transform is looked at.</summary>
    public static List<T>? FindInterfaceListInChildren<T>(
        this Transform transform, bool incudeSelf, Func<T, bool>? filter = null, Action<T>? doSomething = null) where T : class =>
        typeof(T).IsInterface ? Choose(transform.FindComponentListInChildren<Component>(incudeSelf), filter, doSomething) : null;

    public static T[]? FindInterfacesInChildren<T>(
        this Transform transform, bool incudeSelf, Func<T, bool>? filter = null, Action<T>? doSomething = null) where T : class =>
        transform.FindInterfaceListInChildren(incudeSelf, filter, doSomething)?.ToArray();

    public static List<T>? FindInterfaceListInParent<T>(
        this Transform transform, bool incudeSelf, Func<T, bool>? filter = null, Action<T>? doSomething = null) where T : class =>
        typeof(T).IsInterface ? Choose(transform.FindComponentListInParent<Component>(incudeSelf), filter, doSomething) : null;

    public static T[]? FindInterfacesInParent<T>(
        this Transform transform, bool incudeSelf, Func<T, bool>? filter = null, Action<T>? doSomething = null) where T : class =>
        transform.FindInterfaceListInParent(incudeSelf, filter, doSomething)?.ToArray();

    public static List<T>? FindAllInterfaceList<T>(
        this Transform transform, Func<T, bool>? filter = null, Action<T>? doSomething = null) where T : class =>
        typeof(T).IsInterface ? Choose(transform.FindAllComponentList<Component>(), filter, doSomething) : null;

    public static T[]? FindAllInterfaces<T>(
        this Transform transform, Func<T, bool>? filter = null, Action<T>? doSomething = null) where T : class =>
        transform.FindAllInterfaceList(filter, doSomething)?.ToArray();

    public static T? FindInterfaceInChildren<T>(this Transform transform, bool incudeSelf) where T : class =>
        transform.FindInterfaceListInChildren<T>(incudeSelf)?[0];

    public static T? FindInterfaceInParent<T>(this Transform transform, bool incudeSelf) where T : class =>
        transform.FindInterfaceListInParent<T>(incudeSelf)?[0];

    private static T? First<T>(Transform transform, Reach reach) where T : class => typeof(T).IsInterface ? transform.Node.Get<T>(reach) : null;

    private static List<T>? All<T>(Transform transform, Reach reach) where T : class
    {
        if (!typeof(T).IsInterface) return null;
        var found = new List<T>();
        transform.Node.GetAll(found, reach);
        return OrNull(found);
    }

    private static List<T>? Choose<T>(List<Component>? components, Func<T, bool>? filter, Action<T>? doSomething) where T : class
    {
        var chosen = components?.OfType<T>().Where(item => filter is null || filter(item)).ToList();
        if (doSomething is not null) chosen?.ForEach(doSomething);
        return OrNull(chosen);
    }
}
