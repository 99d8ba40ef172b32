/*
 * Keeps two records of what must end together: sids of children on the same bearer, and pairs of
 * uid and sid for bound partners. A pair is held on both sides, by AddBindEffectOnEnd at the
 * parent and by SetBindEffectChild at the child, so a binding takes both calls.
 * StateOfClearBindEffect decides which side pulls the other down.
 */
using static BattleDef;

// Children end with the effect that made them, on the same fighter. A bound pair may stand on two fighters: the child ends
// with its parent, or the parent with its last child.
public abstract partial class BaseEffect
{
    public bool AddClearChildOnEnd(long effSid)
    {
        if (effSid == 0) return false;

        LstChildEffectsOnEnd ??= [];
        if (LstChildEffectsOnEnd.Contains(effSid)) return false;
        LstChildEffectsOnEnd.Add(effSid);
        return true;
    }

    public void DoClearChildOnEnd()
    {
        if (LstChildEffectsOnEnd is not { Count: > 0 } children) return;

        for (var i = children.Count - 1; i >= 0; i--)
        {
            // The list may shrink while a child ends, so the index is checked again before each
            // use.
            if (i < children.Count) BindSceneObject?.Effect?.ClearEffect(children[i]);
        }
        children.Clear();
    }

    public bool AddBindEffectOnEnd(long ownerUid, long effSid)
    {
        if (ownerUid == 0 || effSid == 0) return false;

        LstBindEffectOnEnd ??= new BindList();
        var child = new BindEffect(ownerUid, effSid);
        if (LstBindEffectOnEnd.lst.Contains(child)) return false;
        LstBindEffectOnEnd.lst.Add(child);
        return true;
    }

    public bool DelBindEffectOnEnd(long ownerUid, long effSid)
    {
        if (effSid == 0 || LstBindEffectOnEnd == null) return false;

        var isRemoved = LstBindEffectOnEnd.lst.Remove(new BindEffect(ownerUid, effSid));
        // Tested even when nothing was removed. With two pairs, the first removal leaves one and
        // the effect stays; the second leaves none and ends it.
        if (StateOfClearBindEffect == StateOfClearBindEffect.ClearOnAllChildEnd && LstBindEffectOnEnd.lst.Count == 0)
            BindSceneObject?.Effect?.ClearEffect(Sid);
        return isRemoved;
    }

    /// <summary>From now on the effect ends with its last bound child.</summary>
    public void SetBindEffectParent()
    {
        // Must come before the reset, because it finds the old parent through BindEffectParent.
        DoDelParentBindEffectOnEnd();
        BindEffectParent = default;
        StateOfClearBindEffect = StateOfClearBindEffect.ClearOnAllChildEnd;
    }

    /// <summary>From now on the effect ends with its bound parent.</summary>
    public void SetBindEffectChild(long parentUid, long parentEffectSid)
    {
        DoDelAllChildBindEffectOnEnd();
        BindEffectParent = new BindEffect(parentUid, parentEffectSid);
        StateOfClearBindEffect = StateOfClearBindEffect.ClearOnParentEnd;
    }

    public void DoDelParentBindEffectOnEnd()
    {
        if (BindEffectParent.Uid < 1 || BindSceneObject == null) return;

        var bound = Scene.GetSceneObject(BindEffectParent.Uid)?.Effect?.GetEffect(BindEffectParent.EffectSid);
        bound?.DelBindEffectOnEnd(BindSceneObject.Uid, Sid);
    }

    public void DoDelAllChildBindEffectOnEnd()
    {
        if (LstBindEffectOnEnd == null) return;

        // An ending child takes its pair out of the live list through DelBindEffectOnEnd, which
        // would break a foreach over that list, so the loop walks a pooled copy.
        var children = Scene.Pool.Create<BindList>();
        children.lst.AddRange(LstBindEffectOnEnd.lst);
        foreach (var (uid, sid) in children.lst)
        {
            if (uid < 1 || sid < 1 || Scene.GetSceneObject(uid)?.Effect is not { } container) continue;
            // Children in another state are left running; only their pair is forgotten.
            if (container.GetEffect(sid) is { StateOfClearBindEffect: StateOfClearBindEffect.ClearOnParentEnd }) container.ClearEffect(sid);
        }
        LstBindEffectOnEnd = null;
        Scene.Pool.Release(children);
    }
}
