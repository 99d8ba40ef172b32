namespace Client;

/// <summary>A first word of the command line that does something else than play.</summary>
/// <param name="Run">Gets the words behind the command and gives the exit code.</param>
internal sealed record Command(string Name, string Values, string Help, Func<string[], int> Run);
