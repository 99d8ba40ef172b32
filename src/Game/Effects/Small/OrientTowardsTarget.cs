/*
 * Compares both positions with those of the last turn at each update and, if either differs, sets
 * the Y angle of mSelf, leaving its X and Z angles alone.
 */
namespace Game.Effects.Small;

/// <summary>Turns one thing towards another on the ground, whenever one of them has moved.</summary>
public sealed class OrientTowardsTarget : Component
{
    public Transform? mSelf;
    public Transform? mTarget;

    private Vector3? mSelfLastPos, mTargetLastPos;

    public void SetData(Transform? self, Transform? target) => (mSelf, mTarget) = (self, target);

    protected override void OnUpdate()
    {
        if (mSelf == null || mTarget == null) return;
        var (self, target) = (mSelf.Position, mTarget.Position);
        if (self == mSelfLastPos && target == mTargetLastPos) return;
        mSelf.Euler = mSelf.Euler with { Y = MathEx.AngleXZ(self, target) };
        (mSelfLastPos, mTargetLastPos) = (self, target);
    }

    /// <summary>
    /// Null equals no position, so the first update after switching on turns again.
    /// </summary>
    protected override void OnDisable() => (mSelfLastPos, mTargetLastPos) = (null, null);
}
