namespace ContentBuilder.Bundles;

/// <summary>What is wrong with the sources, one line each. A build with mistakes writes nothing.</summary>
public sealed class Mistakes
{
    private readonly SortedSet<string> lines = new(StringComparer.Ordinal);

    public IReadOnlyCollection<string> Lines => lines;

    public void Add(string place, string what)
    {
        lock (lines) lines.Add($"{place}: {what}");
    }
}
