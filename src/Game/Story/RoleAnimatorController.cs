namespace Game.Story;

/// <summary>Plays the clips of figures by the animation table.</summary>
public class RoleAnimatorController
{
    /// <summary>Reads the table, once.</summary>
    public static void Init() { }
}
