/// <summary>
/// Holds one configuration row of two texts, both empty by default.
/// </summary>
public class GameInfoConfig : Config
{
    public readonly string value = "";
    public readonly string desc = "";
}
