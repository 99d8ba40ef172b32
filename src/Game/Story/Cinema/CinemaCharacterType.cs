namespace Game.Story.Cinema;

/// <summary>Where a character comes from.</summary>
public enum CinemaCharacterType
{
    /// <summary>From its template.</summary>
    Binding = 0,

    /// <summary>From whoever shows the scene; the placeholder below it goes.</summary>
    Prebinding = 1,

    /// <summary>From whoever shows the scene, with the names of all characters' states.</summary>
    Dynamic = 2,
}
