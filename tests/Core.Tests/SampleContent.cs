namespace Core.Tests;

internal static class SampleContent
{
    public static string Folder { get; } = Path.Combine(AppContext.BaseDirectory, "content");
}
