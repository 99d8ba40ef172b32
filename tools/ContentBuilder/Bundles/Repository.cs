namespace ContentBuilder.Bundles;

public static class Repository
{
    /// <summary>The folder above that holds the solution.</summary>
    public static string Find()
    {
        foreach (var start in (string[])[Environment.CurrentDirectory, AppContext.BaseDirectory])
            for (var folder = start; folder != null; folder = Path.GetDirectoryName(folder))
                if (File.Exists(Path.Combine(folder, "Duskhollow.slnx"))) return folder;
        throw new DirectoryNotFoundException("The content builder runs inside the repository");
    }
}
