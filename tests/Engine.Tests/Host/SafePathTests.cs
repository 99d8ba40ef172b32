/*
 * Checks that joining a folder and a relative name refuses names that climb, are rooted, empty or
 * hold control characters, and accepts plain ones with either slash.
 */
namespace Engine.Tests.Host;

public sealed class SafePathTests
{
    [Theory]
    [InlineData("../a")]
    [InlineData("/a")]
    [InlineData(@"\a")]
    [InlineData(@"C:\a")]
    [InlineData("a/../../b")]
    [InlineData(@"a\..\..\b")]
    [InlineData("a/../b")]
    [InlineData("")]
    [InlineData(".")]
    [InlineData("a\nb")]
    [InlineData("a\0b")]
    public void Refuses_what_could_lead_out(string name)
    {
        // Even "a/../b", which would end inside the folder, is refused, and a refusal sets the
        // path to empty text, not null.
        Assert.False(SafePath.TryCombine("/root/folder", name, out var path));
        Assert.Equal("", path);
    }

    [Theory]
    [InlineData("a/b.txt", "/root/folder/a/b.txt")]
    [InlineData(@"a\b.txt", "/root/folder/a/b.txt")]
    [InlineData("..a", "/root/folder/..a")]
    public void Takes_plain_names(string name, string expected)
    {
        Assert.True(SafePath.TryCombine("/root/folder/", name, out var path));
        Assert.Equal(Path.GetFullPath(expected), path);
    }
}
