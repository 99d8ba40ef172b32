namespace ContentBuilder.Bundles;

/// <summary>What the command line says. Folders are those of the repository unless a test names others.</summary>
public sealed record BuildOptions(string Repository)
{
    public string? Content { get; init; }
    public string Target { get; init; } = Path.Combine(Repository, "artifacts", "content");
    public string Cache { get; init; } = Path.Combine(Repository, "artifacts", "content-cache");

    /// <summary>The publisher's private key lies in no repository.</summary>
    public string KeyFile { get; init; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "duskhollow", "publisher.pem");

    /// <summary>Figures, arenas, pictures and sounds; tests of small faults leave them out.</summary>
    public bool MakesModels { get; init; } = true;
}
