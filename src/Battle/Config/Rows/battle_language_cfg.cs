/// <summary>A text of the battle.</summary>
public sealed class battle_language_cfg : Config
{
    public readonly string CN = "";
}
