namespace Game.Story.Sequences;

/// <summary>Leads one character through a sequence: the one bound to the track, or one that it gets itself.</summary>
public sealed class RoleAnimControlTrack : SequenceTrack
{
    public CinemaCharacterType bindingType;

    /// <summary>What the host is asked for.</summary>
    public string LoadCommand = "";
    public Node? AssetTemplate;

    /// <summary>The key of the node that the character follows; without one it follows the director.</summary>
    public string parentLoc = "";

    public override SequenceBehaviour? Create(Director director)
    {
        var bound = director.GetReference(Name) switch { Animator animator => animator, Node node => node.Get<Animator>(), _ => null };
        var parent = director.GetReference(parentLoc) switch { Node node => node.Transform, Component component => component.Transform, _ => director.Transform };
        var character = bound != null ? bound : Find(parent);
        foreach (var clip in Clips)
            if (clip is RoleAnimPlayableClip act) act.animator = character;
        return new RoleAnimPlayableMixBehaviour(character, parent, bound != null, bindingType);
    }

    private Animator? Find(Transform parent)
    {
        if (bindingType == CinemaCharacterType.Dynamic)
            return TimelineExtend.LoadDynamicCharacter(LoadCommand) is { } supplied && supplied != null ? supplied.Get<Animator>() : null;
        return AssetTemplate == null ? null : AssetTemplate.Clone(parent).Get<Animator>();
    }
}
