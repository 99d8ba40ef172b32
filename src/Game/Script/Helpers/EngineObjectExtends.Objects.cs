namespace Game.Script.Helpers;

// Copies, names and components.
public static partial class EngineObjectExtends
{
    /// <summary>A copy below the parent, at its own local place there; without a parent at the top of the scene.</summary>
    public static Node? InstantiatE(this EngineObject? target, EngineObject? parent) => target.NodeOf()?.Clone(parent.TransformOf());

    public static string GetName(this EngineObject? target) => target == null ? "" : target.Name;

    public static void SetName(this EngineObject? target, string name)
    {
        if (target != null) target.Name = name;
    }

    public static Component? AddComponentE(this EngineObject? target, Type type) => target.NodeOf()?.Add(type);

    /// <summary>The one that is there, or a new one.</summary>
    public static Component? RequireComponentE(this EngineObject? target, Type type) => target.NodeOf()?.GetOrAdd(type);

    public static Component? GetComponentE(this EngineObject? target, Type type) => target.NodeOf()?.Get(type);

    public static Component? GetComponentInChildrenE(this EngineObject? target, Type type, int includeInactive = No) =>
        target.NodeOf()?.Get(type, Below(includeInactive));

    /// <summary>Null, not an empty array, for a missing handle.</summary>
    public static Component[]? GetComponentsInChildrenE(this EngineObject? target, Type type, int includeInactive = No) =>
        target.NodeOf()?.GetAll(type, Below(includeInactive));

    /// <summary>The nearest above the node, and the id of the node that carries it.</summary>
    public static Component? GetComponentInParentE(this EngineObject? target, Type type, out int instanceID)
    {
        instanceID = 0;
        for (var at = target.TransformOf()?.Parent; at != null; at = at.Parent)
        {
            if (at.Node.Get(type) is not { } found) continue;
            instanceID = at.Node.InstanceId;
            return found;
        }
        return null;
    }

    public static void GetInstanceIDE(this EngineObject target, out int guideId) => guideId = NeededNode(target).InstanceId;

    public static bool IsNull(EngineObject? target) => target == null;

    public static Node? GetNode(this EngineObject? target, object? must = null) => target.NodeOf();

    public static Transform? GetTransform(this EngineObject? target, object? must = null) => target.TransformOf();

    public static void SetTxtFont(this Label? target, Font? font)
    {
        if (target != null) target.Font = font;
    }

    /// <summary>0 when there is nothing to divide by.</summary>
    public static ulong GetDivision64(ulong fz, uint fm) => fm == 0 ? 0 : fz / fm;

    public static uint GetDivision32(uint fz, uint fm) => fm == 0 ? 0 : fz / fm;

    private static Reach Below(int includeInactive) => includeInactive == Yes ? Reach.AllBelow : Reach.Below;
}
