namespace Game.Story.Cinema;

/// <summary>Stands in for a character while the scene is written. It goes when the real one comes.</summary>
public sealed class CinemaLongtao : Component
{
    public bool IsDestroyed { get; private set; }

    protected override void OnCreate()
    {
        var parent = Transform.Parent;
        if (parent != null && parent.Node.Get<CinemaCharacter>() is { LoadAssetPath: "", Type: not CinemaCharacterType.Prebinding }) return;
        IsDestroyed = true;
        Node.Destroy();
    }
}
