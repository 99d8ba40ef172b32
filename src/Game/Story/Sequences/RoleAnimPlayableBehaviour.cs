namespace Game.Story.Sequences;

public sealed class RoleAnimPlayableBehaviour(Animator? animator, string stateName, float speed, bool isOnlySpeed) : SequenceBehaviour
{
    public override void OnPlay()
    {
        if (animator == null) return;
        animator.Speed = speed;
        if (!isOnlySpeed) animator.Play(stateName, 0, 0);
    }
}
