namespace Client;

/// <summary>Type as the system's font packages install it, for what is written before any content is there.</summary>
internal static class Typefaces
{
    private const string Installed = "/usr/share/fonts/truetype";

    public static ReadOnlyMemory<byte> Read(string name)
    {
        var file = Path.Combine(Installed, name);
        return File.Exists(file) ? File.ReadAllBytes(file) : default;
    }
}
