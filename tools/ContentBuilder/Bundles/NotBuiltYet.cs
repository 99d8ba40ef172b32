namespace ContentBuilder.Bundles;

/// <summary>
/// Classes that the content already names and the program does not have yet, from content/not-built-yet.txt. "LumoImage = Image"
/// shows the plainer class in the meantime. A name that is in neither place is a typing mistake.
/// </summary>
public sealed class NotBuiltYet
{
    private readonly Dictionary<string, string> names = [];

    public NotBuiltYet(Sources sources)
    {
        var file = Path.Combine(sources.Content, "not-built-yet.txt");
        if (!File.Exists(file)) return;
        foreach (var line in File.ReadAllLines(file))
        {
            var words = line.Split('#')[0].Split('=', StringSplitOptions.TrimEntries);
            if (words[0] != "") names[words[0]] = words.Length > 1 ? words[1] : "";
        }
    }

    /// <summary>The class that stands in, "" for none at all; null for a name that is not on the list.</summary>
    public string? StandInFor(string name) => names.GetValueOrDefault(name);

    /// <summary>The class under which a component is really stored; null when nothing is.</summary>
    public string? Present(string name) =>
        name == "Node" || StoredTypes.Find(name) != null ? name : StandInFor(name) is { Length: > 0 } other ? other : null;

    /// <summary>Lines that can go, because the class is there.</summary>
    public IEnumerable<string> Outdated(Func<string, bool> exists) => names.Keys.Where(exists).Order(StringComparer.Ordinal);
}
