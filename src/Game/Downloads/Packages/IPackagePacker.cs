namespace Game.Downloads.Packages;

/// <summary>The form of a package that holds several bundles.</summary>
public interface IPackagePacker
{
    /// <param name="files">The name inside the package and the file that it comes from.</param>
    void Pack(List<KeyValuePair<string, string>> files, Stream output);

    /// <summary>Writes the names down before their files, so that the caller can clean up after a failure. Closes the input.</summary>
    void Unpack(Stream input, string outputDir, List<string> outputFiles);
}
