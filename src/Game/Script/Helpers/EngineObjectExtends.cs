namespace Game.Script.Helpers;

/// <summary>
/// Small operations on nodes for the scripts. Any handle will do: a node, its transform or another component of it. With a
/// missing or destroyed handle they do nothing and answer null, 0 or "", unless the parameter says that it must be there.
/// Flags are whole numbers, and only 1 is yes.
/// </summary>
public static partial class EngineObjectExtends
{
    private const int Yes = 1, No = 0;

    internal static Node? NodeOf(this EngineObject? target)
    {
        if (target == null) return null;
        return target as Node ?? (target as Component)?.Node;
    }

    internal static Transform? TransformOf(this EngineObject? target)
    {
        if (target == null) return null;
        return target as Transform ?? (target as Component)?.Transform ?? (target as Node)?.Transform;
    }

    private static Node NeededNode(EngineObject target) => target.NodeOf() ?? throw Missing();

    private static Transform NeededTransform(EngineObject target) => target.TransformOf() ?? throw Missing();

    private static NullReferenceException Missing() => new("The object is missing or has been destroyed");

    private static int Flag(bool value) => value ? Yes : No;
}
