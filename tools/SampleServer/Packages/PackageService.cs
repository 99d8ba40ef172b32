using SampleServer.Files;

namespace SampleServer.Packages;

/// <summary>
/// Offers the bundles that the game does not bring along. The folder is made by the content builder: packages in "abs", and below
/// "versions" the list of each version.
/// </summary>
public sealed class PackageService
{
    private const string Root = "/packages/";

    private readonly FileServer server;
    private readonly string versions;

    public PackageService(FileServer server, string folder)
    {
        this.server = server;
        versions = Path.Combine(folder, "versions");
        server.Share(Root, folder);
        server.Share(Root, versions);
    }

    /// <summary>Empty when there are no packages, as the game wants it then.</summary>
    public string Url => Version == "" ? "" : server.Url + Root;

    public string Version => Directory.Exists(versions) ? Directory.GetDirectories(versions).Select(Path.GetFileName).Max(StringComparer.Ordinal) ?? "" : "";
}
