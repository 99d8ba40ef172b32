namespace Game.Story.Sequences;

/// <summary>Lets the track's character do something else, or only quicker or slower.</summary>
public sealed class RoleAnimPlayableClip : SequenceClip
{
    public string stateName = "Idle";
    public bool isOnlySpeed;
    public float speed = 1;

    [NotStored] public Animator? animator;

    public override SequenceBehaviour? Create(Director director) => new RoleAnimPlayableBehaviour(animator, stateName, speed, isOnlySpeed);
}
