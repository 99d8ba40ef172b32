namespace Game.Story.Sequences;

/// <summary>Where the character of a track comes from when none is bound to it.</summary>
public enum CinemaCharacterType
{
    /// <summary>From the track's template.</summary>
    Binding = 0,

    /// <summary>From whoever shows the sequence.</summary>
    Dynamic = 1,
}
