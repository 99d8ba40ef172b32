/*
 * Switches nodes, colliders and tints on and off, sets layers and destroys nodes or their
 * components. Most methods resolve their handle with NodeOf or TransformOf and do nothing when
 * that gives null; those using NeededNode or NeededTransform throw instead. Flags from scripts are
 * compared with Yes, and answers go back through Flag. SetChildrenActiveNumber relies on Switch to
 * learn whether a child really changed.
 */
namespace Game.Script.Helpers;

// Nodes and parts of them on and off, layers, colliders, destruction.
public static partial class EngineObjectExtends
{
    /// <summary>
    /// Only 1 turns the node on; 0, 2 and -1 all turn it off.
    /// </summary>
    public static void SetActiveE(this EngineObject? target, int value)
    {
        if (target.NodeOf() is { } node) node.Active = value == Yes;
    }

    public static void SetActiveE(this EngineObject? target, bool value)
    {
        // Returning before the log keeps missing handles silent.
        if (target == null) return;
        // Logged on every call with a live handle, after which the flag still takes effect through
        // the int overload.
        LuaLogUtils.LogError("SetActiveE临时支持bool值传参，请及时修正成int （0为false,1为true)，或者使用GoHelp.SetActive(bool)");
        target.SetActiveE(Flag(value));
    }

    /// <summary>
    /// The pattern fails on a null node too, so a missing handle answers 0 like a node that is off.
    /// </summary>
    public static int GetActiveSelf(this EngineObject? target) => Flag(target.NodeOf() is { Active: true });

    public static int GetctiveInHierarchy(this EngineObject? target) => Flag(target.NodeOf() is { ActiveInScene: true });

    /// <summary>The children before the index on, the others off.</summary>
    public static void ShowChildrenByIndex(this EngineObject? target, int index)
    {
        if (target.TransformOf() is not { } parent) return;
        // An index of 0 or less turns all children off, one of ChildCount or more turns all on.
        for (var i = 0; i < parent.ChildCount; i++) parent.Child(i).Node.Active = i < index;
    }

    /// <summary>
    /// The first children on and the others off, 1 when that changed something. Those that are on must be the first ones; asking
    /// for more than there are always counts as a change.
    /// </summary>
    public static int SetChildrenActiveNumber(this EngineObject target, int size)
    {
        var parent = NeededTransform(target);
        var count = parent.ChildCount;
        // Needs the size as it was asked for, so it must stay before the clamp. Asking for 5 of 3
        // children gives 1 on each call, even when nothing is switched; with no children at all
        // the answer is 0.
        var hasChanged = size > count && count > 0;
        size = Math.Clamp(size, 0, count);
        // The |= evaluates Switch for each child. A short-circuiting || would stop switching after
        // the first change.
        for (var i = 0; i < size; i++) hasChanged |= Switch(parent.Child(i).Node, true);
        // Stops at the first child that is off already, which is why those that are on must come
        // first. With on, on, off, on and a size of 1, the second child goes off and the fourth
        // stays on.
        for (var i = size; i < count && Switch(parent.Child(i).Node, false); i++) hasChanged = true;
        return Flag(hasChanged);
    }

    /// <summary>The whole node, at the end of the frame.</summary>
    public static void DestroyObject(this EngineObject? target) => target.NodeOf()?.Destroy();

    public static void DestroyImmediateObject(this EngineObject? target) => target.NodeOf()?.DestroyNow();

    public static void DestroyObjectDelay(this EngineObject? target, float time) => target.NodeOf()?.Destroy(time);

    /// <summary>The node stays.</summary>
    public static void DestroyCompent(this Component? target)
    {
        if (target != null) target.Destroy();
    }

    /// <summary>The children from the index on, at the end of the frame.</summary>
    public static void ClearChildren(this EngineObject? target, int index)
    {
        if (target.TransformOf() is not { } parent) return;
        // A negative index counts as 0 and clears all children; one past the last child clears
        // nothing.
        for (var i = parent.ChildCount - 1; i >= Math.Max(index, 0); i--) parent.Child(i).Node.Destroy();
    }

    /// <summary>At once.</summary>
    public static void RemoveAllChildren(this EngineObject? target)
    {
        if (target.TransformOf() is not { } parent) return;
        // Takes the first child each time, as the list shrinks under the loop. The count taken at
        // the start limits the rounds, so the loop ends even if children are added meanwhile, and
        // the second test protects Child(0) when several vanish at once.
        for (var left = parent.ChildCount; left > 0 && parent.ChildCount > 0; left--) parent.Child(0).Node.DestroyNow();
    }

    /// <summary>
    /// A missing node answers 0 as well, so the result can't be told from layer 0.
    /// </summary>
    public static int GetLayer(this EngineObject? target) => target.NodeOf()?.Layer ?? 0;

    public static void SetLayer(this EngineObject? target, int layer)
    {
        if (target.NodeOf() is { } node) node.Layer = layer;
    }

    public static void SetLayer(this Node? target, string layer) => target.SetLayer(Layers.Number(layer));

    public static void SetLayerAndChild(this EngineObject? target, int layer)
    {
        if (target.TransformOf() is not { } parent) return;
        // Calls itself for each child, so the whole tree below gets the layer, the deepest nodes
        // first and this node last.
        for (var i = 0; i < parent.ChildCount; i++) parent.Child(i).SetLayerAndChild(layer);
        parent.Node.Layer = layer;
    }

    public static void SetLayerAndChild(this Node? target, string layer) => target.SetLayerAndChild(Layers.Number(layer));

    public static void SetColliderEnable(this EngineObject target, int enable)
    {
        // A missing node throws, but a node without a HitShape is left alone.
        if (NeededNode(target).Get<HitShape>() is { } shape) shape.Enabled = enable == Yes;
    }

    public static void SetSphereCollider(this HitBall? target, float centerX, float centerY, float centerZ, float radius)
    {
        if (target == null) return;
        target.Center = new(centerX, centerY, centerZ);
        target.Radius = radius;
    }

    public static void SetCapsuleCollider(this HitCapsule? target, float centerX, float centerY, float centerZ, float radius, float height)
    {
        if (target == null) return;
        target.Center = new(centerX, centerY, centerZ);
        (target.Radius, target.Height) = (radius, height);
    }

    public static void SetBoxCillder(this HitBox? target, float centerX, float centerY, float centerZ, float sizeX, float sizeY, float sizeZ)
    {
        if (target == null) return;
        target.Center = new(centerX, centerY, centerZ);
        target.Size = new(sizeX, sizeY, sizeZ);
    }

    /// <summary>The node's badge shows another count from now on.</summary>
    public static void UpdateRedPointItemIDAndParam(this EngineObject target, ulong id, long param) => NeededNode(target).Get<RedPointItem>()?.Refresh(id, param);

    /// <summary>Tints the figures below the node: red, green and blue from 0 to 255, alpha from 0 to 1.</summary>
    public static void ShowDragEff(this Transform target, int r, int g, int b, float a, float intensity)
    {
        const float brightest = 255, strongest = 10;
        // An existing Discolouring is used again, so repeated calls don't pile up components.
        var tint = target.GetOrAddComponent<Discolouring>();
        tint.m_intensity = Math.Clamp(intensity, 0, strongest);
        // The divisor is a float, so the whole numbers don't divide down to 0: 128 gives about
        // 0.5. Alpha is passed on as it is.
        tint.m_color = new(r / brightest, g / brightest, b / brightest, a);
        // Off and on again after the fields are set, so that each call is a real change to on with
        // the new values, even when the tint was on before.
        tint.Enabled = false;
        tint.Enabled = true;
    }

    /// <summary>
    /// Keeps the component with its values for the next ShowDragEff, while ClearDragEff destroys
    /// it.
    /// </summary>
    public static void HideDragEff(this Transform target)
    {
        if (target.Node.Get<Discolouring>() is { } tint) tint.Enabled = false;
    }

    public static void ClearDragEff(this Transform target) => target.Node.Get<Discolouring>()?.Destroy();

    /// <summary>
    /// Writes only when the state differs and answers whether it did, which is what
    /// SetChildrenActiveNumber collects.
    /// </summary>
    private static bool Switch(Node node, bool on)
    {
        if (node.Active == on) return false;
        node.Active = on;
        return true;
    }
}
