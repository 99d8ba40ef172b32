/*
 * Turns a state's name into an int with FNV-1a over its UTF-16 units, so that states compare as
 * numbers. Names and finished hashes both convert implicitly.
 */
namespace Engine.Animation;

/// <summary>A state's name as a number. "" and 0 name nothing.</summary>
public readonly record struct StateName(int Hash)
{
    public static implicit operator StateName(string? name) => new(Of(name));
    public static implicit operator StateName(int hash) => new(hash);

    private static int Of(string? name)
    {
        if (string.IsNullOrEmpty(name)) return 0;
        var hash = 2166136261;
        // Letter case counts: "Run" and "run" are different states.
        foreach (var letter in name) hash = (hash ^ letter) * 16777619;
        return (int)hash;
    }
}
