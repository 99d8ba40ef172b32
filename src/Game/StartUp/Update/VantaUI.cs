/*
 * Builds the canvas for the library's own components and creates these components under it.
 * VantaSingleUI calls Init at the first use; Init reads path and type from the attributes of the
 * class and goes on to InitNode or InitTemplate. Both add the component and end in Place, which
 * hangs the node under the canvas.
 */
using System.Reflection;

namespace VantaSpace;

/// <summary>The update library's canvas above the game's own, and the maker of its component singletons.</summary>
public sealed class VantaUI
{
    public const string ROOT_CANVAS_NAME = "VantaUICanvas";
    private const int SortingOrder = 20;

    private static VantaUI? instance;
    private readonly Node rootCanvas;

    private VantaUI()
    {
        rootCanvas = new(ROOT_CANVAS_NAME) { Persistent = true };
        var canvas = rootCanvas.Add<Canvas>();
        canvas.Mode = CanvasMode.Overlay;
        canvas.SortingOrder = SortingOrder;
        var scaler = rootCanvas.Add<CanvasScaler>();
        // The same reference size in both cases, with the sides swapped for a landscape game.
        scaler.ReferenceResolution = VantaConfig.isLandscape ? new(1280, 720) : new(720, 1280);
        scaler.Match = ScaleMatch.Expand;
        rootCanvas.Add<GraphicRaycaster>().IgnoreReversed = true;
    }

    /// <summary>Its canvas ends with the world; the next one gets a new one.</summary>
    public static VantaUI GetInstance() => instance is { } present && present.rootCanvas != null ? present : instance = new();

    public Node GetRootCanvas() => rootCanvas;

    public string GetResPath(Type type)
    {
        if (type.GetCustomAttribute<VantaResPathAttr>() is { } found) return found.Path;
        Log.e($"{type} this Class is not config res path");
        return "";
    }

    public VantaResType GetResType(Type type)
    {
        if (type.GetCustomAttribute<VantaResTypeAttr>() is { } found) return found.Type;
        Log.e($"{type} this Class is not config res type");
        // A class without the type attribute is treated as a template, so its path must then name
        // one, or InitTemplate throws.
        return VantaResType.Template;
    }

    public T Init<T>() where T : Component
    {
        var path = GetResPath(typeof(T));
        return GetResType(typeof(T)) == VantaResType.Node ? InitNode<T>(path, false) : InitTemplate<T>(path, false);
    }

    public T InitNode<T>(string path, bool dontDestroy) where T : Component
    {
        var node = new Node(path) { Persistent = dontDestroy };
        var component = node.Add<T>();
        Place(node, keepWorld: true);
        return component;
    }

    public T InitTemplate<T>(string path, bool dontDestroy) where T : Component
    {
        var template = BuiltIn.Load<Node>(path) ?? throw new InvalidOperationException($"{typeof(T).Name} cannot be made: there is no template '{path}'");
        var node = template.Clone();
        node.Persistent = dontDestroy;
        Bundle.CollectUnused();
        // Added to the clone, so the loaded template itself stays without the component. The node
        // isn't under the canvas until Place has run.
        var component = node.Add<T>();
        Place(node, keepWorld: false);
        return component;
    }

    private void Place(Node node, bool keepWorld)
    {
        node.Transform.SetParent(rootCanvas.Transform, keepWorld);
        // Position and scale are reset in both cases, so keepWorld makes no difference to them.
        node.Transform.LocalPosition = Vector3.Zero;
        node.Transform.LocalScale = Vector3.One;
    }
}
