using System.Text;
using System.Text.RegularExpressions;

namespace Game.Widgets.Texts;

/// <summary>What the game's texts understand beyond the engine's tags.</summary>
internal static partial class RichMarkup
{
    public static string Breaks(string text) => BreakTag().Replace(text, "\n");

    /// <summary>
    /// The text as it is drawn. A link is written <c>&lt;a href=target&gt;shown&lt;/a&gt;</c>; what it shows stands between the two
    /// given texts. Link tags that do not belong together are left out.
    /// </summary>
    public static string TakeLinks(string text, List<HrefInfo> links, string before = "", string after = "")
    {
        links.Clear();
        var drawn = new StringBuilder();
        var done = 0;
        foreach (Match link in Link().Matches(text))
        {
            drawn.Append(text, done, link.Index - done);
            done = link.Index + link.Length;
            if (!link.Groups[1].Success) continue;
            var start = drawn.Length;
            drawn.Append(before).Append(link.Groups[2].ValueSpan).Append(after);
            links.Add(new(4 * start, 4 * drawn.Length - 1, link.Groups[1].Value));
        }
        return drawn.Append(text, done, text.Length - done).ToString();
    }

    [GeneratedRegex(@"<(?:br|BR) ?/?>")]
    private static partial Regex BreakTag();

    [GeneratedRegex(@"<a href=([^>\s]+)>(.*?)</a>|(?i:</?a(?: [^>]*)?>)", RegexOptions.Singleline)]
    private static partial Regex Link();
}
