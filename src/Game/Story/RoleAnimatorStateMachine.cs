namespace Game.Story;

/// <summary>Marks states of a figure's controller.</summary>
public sealed class RoleAnimatorStateMachine : DataAsset, IStateListener
{
    void IStateListener.StateLeft(Animator animator, int layer) { }
}
