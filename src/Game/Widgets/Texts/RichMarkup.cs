using System.Text;
using System.Text.RegularExpressions;

namespace Game.Widgets.Texts;

/// <summary>What the game's texts understand beyond the engine's tags.</summary>
internal static partial class RichMarkup
{
    private const string LinkEnd = "</a>";

    public static string Breaks(string text) => BreakTag().Replace(text, "\n");

    /// <summary>
    /// The text as it is drawn. A link is written <c>&lt;a href=target&gt;shown&lt;/a&gt;</c>; what it shows stands between the two
    /// given texts. Link tags that do not belong together are left out.
    /// </summary>
    public static string TakeLinks(string text, List<HrefInfo> links, string before = "", string after = "")
    {
        links.Clear();
        var drawn = new StringBuilder();
        // behind the last bracket each beginning would look through the rest in vain
        var (done, end, last) = (0, 0, text.LastIndexOf('>') + 1);
        for (var tag = LinkTag().Match(text, 0, last); tag.Success; tag = LinkTag().Match(text, done, last - done))
        {
            drawn.Append(text, done, tag.Index - done);
            done = tag.Index + tag.Length;
            if (!tag.Groups[1].Success || end < 0) continue;
            end = text.IndexOf(LinkEnd, done, StringComparison.Ordinal);
            if (end < 0) continue;
            var start = drawn.Length;
            drawn.Append(before).Append(text, done, end - done).Append(after);
            links.Add(new(4 * start, 4 * drawn.Length - 1, tag.Groups[1].Value));
            done = end + LinkEnd.Length;
        }
        return drawn.Append(text, done, text.Length - done).ToString();
    }

    [GeneratedRegex(@"<(?:br|BR) ?/?>")]
    private static partial Regex BreakTag();

    [GeneratedRegex(@"<a href=([^>\s]+)>|(?i:</?a(?: [^>]*)?>)")]
    private static partial Regex LinkTag();
}
