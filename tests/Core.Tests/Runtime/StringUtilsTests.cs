/*
 * Checks the text helpers, with the stress on their edges: letters beyond ASCII, wildcards on both
 * sides, odd queries and empty input.
 */
using System.Text;

namespace Core.Tests.Runtime;

public class StringUtilsTests
{
    [Fact]
    public void Prefixes_and_hashes_fold_ascii_only()
    {
        // IEquals folds É and é together, while IStartsWith does so only for ASCII letters.
        Assert.True(StringUtils.IStartsWith("Straße", "STRA") && StringUtils.IEquals("É", "é"));
        Assert.False(StringUtils.IStartsWith("É", "é") || StringUtils.IStartsWith("S", "Str"));
        // The hash multiplies by 31 for each character: (97 * 31 + 98) * 31 + 99 = 96354. An empty
        // range gives 0.
        Assert.Equal((96354, 96354), (StringUtils.HashCode("abc"), StringUtils.IHashCode("ABC")));
        Assert.Equal(0, StringUtils.HashCode("abc", 1, 0));
    }

    /// <summary>
    /// A star counts in either text, so "ab*" matches "abc" although the star is on the left. An
    /// empty text does not match even a lone star.
    /// </summary>
    [Theory]
    [InlineData("hero_01", "hero_*", true)]
    [InlineData("hero.01", "hero?01", false)]
    [InlineData("ab*", "abc", true)]
    [InlineData("a*c", "ab*", true)]
    [InlineData("a*x", "ab*c", false)]
    [InlineData("a**z", "ab*yz", true)]
    [InlineData("", "*", false)]
    public void Wildcards_may_stand_on_both_sides(string text, string pattern, bool expected) =>
        Assert.Equal(expected, StringUtils.WildcardMatchTwoWay(text, pattern));

    [Theory]
    [InlineData("http://game.example-host.com?id=1", true)]
    [InlineData("http://game.com/path", false)]
    [InlineData("game.com", false)]
    public void Urls_are_scheme_host_and_query(string text, bool expected) => Assert.Equal(expected, StringUtils.IsUrl(text));

    [Fact]
    public void Names_become_unique_by_number()
    {
        Assert.Equal("Item", StringUtils.Unique("Item", []));
        Assert.Equal("Item 2", StringUtils.Unique("Item", ["Item", "Item 1"]));
        // An empty name is numbered even when nothing is taken.
        Assert.Equal(" 1", StringUtils.Unique("", []));
    }

    [Fact]
    public void Byte_order_mark_is_cut_off()
    {
        Assert.Equal([], StringUtils.TrimBom([0xEF, 0xBB, 0xBF], Encoding.UTF8));
        Assert.Equal("id", StringUtils.TrimBom("\uFEFFid", Encoding.UTF8));
    }

    [Fact]
    public void Query_keeps_repeated_and_nameless_values()
    {
        // Names ignore case, and a pair is split at its first equals sign. The empty piece between
        // the two ampersands becomes a nameless empty value, while the one at the end adds
        // nothing.
        var query = StringUtils.QueryToCollection("?a=1&&B=x=y&A=2&");
        Assert.Equal("1,2", query["a"]);
        Assert.Equal("", query[null]);
        Assert.Equal("x=y", query["b"]);
        Assert.Equal(3, query.Count);
    }

    [Fact]
    public void Texts_join_up_to_the_end_position()
    {
        Assert.Equal("1,,3", TextUtils.ToString([1, null, 3]));
        // The end position is exclusive, so 2 to 3 covers one item.
        Assert.Equal("3", TextUtils.ToString([1, null, 3], 2, 3));
    }
}
