namespace Game.Story.Sequences;

/// <summary>Keeps the character at its parent's place, and lets it flash when the parent is hit.</summary>
public sealed class RoleAnimPlayableMixBehaviour(Animator? animator, Transform parentTrans, bool isTimelineBind, CinemaCharacterType cType) : SequenceBehaviour
{
    private readonly BeHitInfo? selfBeHitInfo = animator == null ? null : animator.Node.Get<BeHitInfo>();
    private readonly BeHitInfo? parentBeHitInfo = parentTrans.Node.Get<BeHitInfo>();

    public override void OnFrame(double time)
    {
        if (animator == null || parentTrans == null) return;
        animator.Transform.Rotation = parentTrans.Rotation;
        animator.Transform.Position = parentTrans.Position;
        if (selfBeHitInfo == null || parentBeHitInfo == null) return;
        selfBeHitInfo.CopyBeHitInfo(parentBeHitInfo);
        selfBeHitInfo.SetTrigger(true);
    }

    /// <summary>A character of the track's own goes; one that somebody lent stays with its owner.</summary>
    public override void OnDestroy()
    {
        if (animator == null || isTimelineBind) return;
        if (selfBeHitInfo != null) selfBeHitInfo.SetTrigger(false);
        if (cType == CinemaCharacterType.Binding) animator.Node.Destroy();
    }
}
