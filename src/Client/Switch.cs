namespace Client;

/// <summary>A word of the command line that changes how the game is played.</summary>
/// <param name="Value">What follows the word, as the help names it; empty when nothing does, in brackets when it may be missing.</param>
internal sealed record Switch(string Name, string Value, string Help, Func<PlayOptions, string, PlayOptions> Apply)
{
    public bool IsValueOptional => Value.StartsWith('[');
}
