namespace Game.Script.Helpers;

/// <summary>Layers, places and paths of whole trees. Searches that find nothing give null, never an empty list.</summary>
public static partial class TransformExtends
{
    /// <summary>The tree's nodes on that layer; a name that no layer has changes nothing.</summary>
    public static void SetLayer(this Transform transform, string layerName) => transform.SetLayer(Layers.Number(layerName));

    /// <summary>A node that the filter rejects keeps its layer, its children are asked all the same.</summary>
    public static void SetLayer(this Transform transform, int layer, Func<Transform, bool>? filter = null, Action<Transform>? doSomething = null)
    {
        if (filter is null || filter(transform))
        {
            transform.Node.Layer = layer;
            doSomething?.Invoke(transform);
        }
        var count = transform.ChildCount;
        for (var i = 0; i < count; i++) transform.Child(i).SetLayer(layer, filter, doSomething);
    }

    /// <summary>Nodes on the other layer stay there.</summary>
    public static void SetLayer(this Transform transform, int layer, int ignoreLayer) =>
        transform.SetLayer(layer, node => node.Node.Layer != ignoreLayer);

    /// <summary>Notes the layers that the dictionary does not know yet; <see cref="SetLayerByDic"/> brings them back.</summary>
    public static void SetLayerAndSaveDic(this Transform transform, int layer, Dictionary<int, int>? layerDic)
    {
        foreach (var at in transform.Below(includeInactive: true))
        {
            layerDic?.TryAdd(at.GetHashCode(), at.Node.Layer);
            at.Node.Layer = layer;
        }
    }

    /// <summary>For scripts: their own table is filled, which <see cref="SetLayerByDic"/> takes too.</summary>
    public static void SetLayerAndSaveDic(this Transform transform, int layer, LuaTable layerDic)
    {
        foreach (var at in transform.Below(includeInactive: true))
        {
            if (!layerDic.Has(at.GetHashCode())) layerDic.Set(at.GetHashCode(), at.Node.Layer);
            at.Node.Layer = layer;
        }
    }

    public static void SetLayerByDic(this Transform transform, Dictionary<int, int> layerDic)
    {
        foreach (var at in transform.Below(includeInactive: true))
        {
            if (layerDic.TryGetValue(at.GetHashCode(), out var layer)) at.Node.Layer = layer;
        }
    }

    /// <summary>Coordinates without a value stay as they are.</summary>
    public static void SetPos(this Transform transform, float? x, float? y, float? z, bool isWorld)
    {
        if (isWorld) transform.Position = With(transform.Position, x, y, z);
        else transform.LocalPosition = With(transform.LocalPosition, x, y, z);
    }

    /// <summary>Angles in degrees; those without a value stay as they are.</summary>
    public static void SetRot(this Transform transform, float? x, float? y, float? z, bool isWorld)
    {
        if (isWorld) transform.Euler = With(transform.Euler, x, y, z);
        else transform.LocalEuler = With(transform.LocalEuler, x, y, z);
    }

    /// <summary>The whole node, at the end of the frame.</summary>
    public static void Dispose(this Transform transform) => transform.Node.Dispose();

    public static void DisposeChildren(this Transform transform)
    {
        for (var i = 0; i < transform.ChildCount; i++) transform.Child(i).Node.Dispose();
    }

    /// <summary>"Canvas/Panel/Button".</summary>
    public static string GetHierarchyPath(this Transform transform) => transform.Node.Path;

    public static string getHierarchyPath(this Transform transform) => transform.GetHierarchyPath();

    private static Vector3 With(Vector3 value, float? x, float? y, float? z) => new(x ?? value.X, y ?? value.Y, z ?? value.Z);
}
