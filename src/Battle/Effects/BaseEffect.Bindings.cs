public abstract partial class BaseEffect
{
    public bool AddClearChildOnEnd(long effSid) => false;

    public void DoClearChildOnEnd() { }

    public bool AddBindEffectOnEnd(long ownerUid, long effSid) => false;

    public bool DelBindEffectOnEnd(long ownerUid, long effSid) => false;

    public void SetBindEffectParent() { }

    public void SetBindEffectChild(long parentUid, long parentEffectSid) { }

    public void DoDelParentBindEffectOnEnd() { }

    public void DoDelAllChildBindEffectOnEnd() { }
}
