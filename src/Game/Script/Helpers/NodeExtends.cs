namespace Game.Script.Helpers;

/// <summary>The searches of <see cref="TransformExtends"/> for whoever holds the node.</summary>
public static class NodeExtends
{
    public static T? FindComponent<T>(this Node node) where T : Component => node.Transform.FindComponent<T>();
    public static T? FindComponentIncParent<T>(this Node node) where T : Component => node.Transform.FindComponentIncParent<T>();
    public static T FindOrCreateComponent<T>(this Node node) where T : Component => node.Transform.FindOrCreateComponent<T>();
    public static T FindOrCreateComponentIncParent<T>(this Node node) where T : Component => node.Transform.FindOrCreateComponentIncParent<T>();
    public static T GetOrAddComponent<T>(this Node node) where T : Component => node.Transform.GetOrAddComponent<T>();
    public static List<T>? FindComponentListInChildren<T>(this Node node, bool incudeSelf, Func<T, bool>? filter = null, Action<T>? doSomething = null) where T : Component =>
        node.Transform.FindComponentListInChildren<T>(incudeSelf, filter, doSomething);
    public static T[]? FindComponentsInChildren<T>(this Node node, bool incudeSelf, Func<T, bool>? filter = null, Action<T>? doSomething = null) where T : Component =>
        node.Transform.FindComponentsInChildren<T>(incudeSelf, filter, doSomething);
    public static List<T>? FindComponentListInParent<T>(this Node node, bool incudeSelf, Func<T, bool>? filter = null, Action<T>? doSomething = null) where T : Component =>
        node.Transform.FindComponentListInParent<T>(incudeSelf, filter, doSomething);
    public static T[]? FindComponentsInParent<T>(this Node node, bool incudeSelf, Func<T, bool>? filter = null, Action<T>? doSomething = null) where T : Component =>
        node.Transform.FindComponentsInParent<T>(incudeSelf, filter, doSomething);
    public static List<T>? FindAllComponentList<T>(this Node node, Func<T, bool>? filter = null, Action<T>? doSomething = null) where T : Component =>
        node.Transform.FindAllComponentList<T>(filter, doSomething);
    public static T[]? FindAllComponents<T>(this Node node, Func<T, bool>? filter = null, Action<T>? doSomething = null) where T : Component =>
        node.Transform.FindAllComponents<T>(filter, doSomething);
    public static T[]? FindAllComponentsInChildrenInOrder<T>(this Node node) where T : Component =>
        node.Transform.FindAllComponentsInChildrenInOrder<T>();
    public static T[]? FindAllComponentsInOrder<T>(this Node node) where T : Component => node.Transform.FindAllComponentsInOrder<T>();

    public static Component GetOrAddComponent(this Node node, Type type) => node.GetOrAdd(type);

    public static List<T>? GetInterfacesList<T>(this Node node) where T : class => node.Transform.GetInterfacesList<T>();
    public static T[]? GetInterfaces<T>(this Node node) where T : class => node.Transform.GetInterfaces<T>();
    public static List<T>? GetInterfaceListInChlidren<T>(this Node node) where T : class => node.Transform.GetInterfaceListInChlidren<T>();
    public static T[]? GetInterfacesInChlidren<T>(this Node node) where T : class => node.Transform.GetInterfacesInChlidren<T>();
    public static List<T>? GetInterfaceListInParent<T>(this Node node) where T : class => node.Transform.GetInterfaceListInParent<T>();
    public static T[]? GetInterfacesInParent<T>(this Node node) where T : class => node.Transform.GetInterfacesInParent<T>();
    public static T? GetInterface<T>(this Node node) where T : class => node.Transform.GetInterface<T>();
    public static T? GetInterfaceInChlidren<T>(this Node node) where T : class => node.Transform.GetInterfaceInChlidren<T>();
    public static T? GetInterfaceInParent<T>(this Node node) where T : class => node.Transform.GetInterfaceInParent<T>();
    public static List<T>? FindInterfaceListInChildren<T>(this Node node, bool incudeSelf, Func<T, bool>? filter = null, Action<T>? doSomething = null) where T : class =>
        node.Transform.FindInterfaceListInChildren<T>(incudeSelf, filter, doSomething);
    public static T[]? FindInterfacesInChildren<T>(this Node node, bool incudeSelf, Func<T, bool>? filter = null, Action<T>? doSomething = null) where T : class =>
        node.Transform.FindInterfacesInChildren<T>(incudeSelf, filter, doSomething);
    public static List<T>? FindInterfaceListInParent<T>(this Node node, bool incudeSelf, Func<T, bool>? filter = null, Action<T>? doSomething = null) where T : class =>
        node.Transform.FindInterfaceListInParent<T>(incudeSelf, filter, doSomething);
    public static T[]? FindInterfacesInParent<T>(this Node node, bool incudeSelf, Func<T, bool>? filter = null, Action<T>? doSomething = null) where T : class =>
        node.Transform.FindInterfacesInParent<T>(incudeSelf, filter, doSomething);
    public static List<T>? FindAllInterfaceList<T>(this Node node, Func<T, bool>? filter = null, Action<T>? doSomething = null) where T : class =>
        node.Transform.FindAllInterfaceList<T>(filter, doSomething);
    public static T[]? FindAllInterfaces<T>(this Node node, Func<T, bool>? filter = null, Action<T>? doSomething = null) where T : class =>
        node.Transform.FindAllInterfaces<T>(filter, doSomething);
    public static T? FindInterfaceInChildren<T>(this Node node, bool incudeSelf) where T : class =>
        node.Transform.FindInterfaceInChildren<T>(incudeSelf);
    public static T? FindInterfaceInParent<T>(this Node node, bool incudeSelf) where T : class => node.Transform.FindInterfaceInParent<T>(incudeSelf);
    public static T[]? GetInterfacesInChildren<T>(this Node node) where T : class => node.GetInterfacesInChlidren<T>();

    /// <summary>At the end of the frame.</summary>
    public static void Dispose(this Node node) => node.Destroy();

    public static void DisposeChildren(this Node node) => node.Transform.DisposeChildren();
    public static void DisposeChildren(this Component component) => component.Transform.DisposeChildren();

    public static string GetHierarchyPath(this Node node) => node.Transform.GetHierarchyPath();
    public static string getHierarchyPath(this Node node) => node.Transform.GetHierarchyPath();
}
