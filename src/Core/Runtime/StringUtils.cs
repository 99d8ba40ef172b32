using System.Collections.Specialized;
using System.Diagnostics.CodeAnalysis;
using System.Text;
using System.Text.RegularExpressions;

namespace TamselCore;

/// <summary>
/// Text comparison, hashes, names and patterns. IEquals, IContains and IIndexOf ignore case as Unicode has it;
/// IStartsWith, IEndsWith and IHashCode for A to Z only.
/// </summary>
public static class StringUtils
{
    private const string UrlPattern = @"^[a-zA-Z]+://(\w+(-\w+)*)(\.(\w+(-\w+)*))*(\?\S*)?$";

    public static bool IsNullOrEmpty(string? str) => string.IsNullOrEmpty(str);

    public static bool IEquals(string? str, string? other) => string.Equals(str, other, StringComparison.OrdinalIgnoreCase);

    public static bool IContains(string str, string other) => IIndexOf(str, other) >= 0;

    public static int IIndexOf(string str, string other) => str.IndexOf(other, StringComparison.OrdinalIgnoreCase);

    public static bool IStartsWith(string str, string val) => HasAt(str, val, 0);

    public static bool IEndsWith(string str, string val) => HasAt(str, val, str.Length - val.Length);

    public static int HashCode(string str) => HashCode(str, 0);

    public static int HashCode(string str, int startIndex) => HashCode(str, startIndex, str.Length - startIndex);

    public static int HashCode(string str, int startIndex, int length)
    {
        var hash = 0;
        for (var i = startIndex; i < startIndex + length; i++) hash = unchecked((hash * 31) + str[i]);
        return hash;
    }

    public static int IHashCode(string str) => IHashCode(str, 0);

    public static int IHashCode(string str, int startIndex) => IHashCode(str, startIndex, str.Length - startIndex);

    public static int IHashCode(string str, int startIndex, int length)
    {
        var hash = 0;
        for (var i = startIndex; i < startIndex + length; i++) hash = unchecked((hash * 31) + Fold(str[i]));
        return hash;
    }

    /// <summary>Cuts the encoding's byte-order mark off; false when the bytes do not begin with it.</summary>
    public static bool TrimBom(byte[] bytes, Encoding encoding, out byte[] results)
    {
        results = bytes;
        var mark = encoding.GetPreamble();
        if (!bytes.AsSpan().StartsWith(mark)) return false;
        results = bytes[mark.Length..];
        return true;
    }

    [return: NotNullIfNotNull(nameof(bytes))]
    public static byte[]? TrimBom(byte[]? bytes, Encoding encoding) => TrimBom(bytes, [encoding]);

    [return: NotNullIfNotNull(nameof(bytes))]
    public static byte[]? TrimBom(byte[]? bytes, IEnumerable<Encoding> encodings)
    {
        if (bytes == null || bytes.Length < 2) return bytes;
        foreach (var encoding in encodings)
        {
            if (TrimBom(bytes, encoding, out var results)) return results;
        }
        return bytes;
    }

    [return: NotNullIfNotNull(nameof(str))]
    public static string? TrimBom(string? str, Encoding encoding)
    {
        if (string.IsNullOrEmpty(str)) return str;
        return TrimBom(encoding.GetBytes(str), encoding, out var results) ? encoding.GetString(results) : str;
    }

    /// <summary>The text itself when none of the others equals it, else the first free "text 1", "text 2" ...</summary>
    public static string Unique(string? str, IEnumerable<string> strs) => Unique(str, strs, null);

    public static string Unique<T>(string? str, IEnumerable<T> strs, Func<T, string>? strGetter)
    {
        var taken = new HashSet<string?>(strs.Select(item => strGetter != null ? strGetter(item) : item?.ToString()));
        if (!string.IsNullOrEmpty(str) && !taken.Contains(str)) return str;
        var number = 1;
        while (taken.Contains($"{str} {number}")) number++;
        return $"{str} {number}";
    }

    public static bool IsUrl(string? str) => RegexMatch(str, UrlPattern);

    public static bool RegexMatch(string? str, string? pattern) =>
        IsTrivial(str, pattern, out var isMatch) ? isMatch : Regex.IsMatch(str!, pattern!);

    /// <summary>Matches the whole text; "*" stands for any run of characters.</summary>
    public static bool WildcardMatch(string? str, string? pattern) =>
        IsTrivial(str, pattern, out var isMatch) ? isMatch : Regex.IsMatch(str!, $"^{Regex.Escape(pattern!).Replace("\\*", ".*?")}$");

    /// <summary>A wildcard match in which the text may hold "*" too.</summary>
    public static bool WildcardMatchTwoWay(string? str, string? pattern)
    {
        if (IsTrivial(str, pattern, out var isMatch)) return isMatch;
        if (!str!.Contains('*')) return WildcardMatch(str, pattern);
        return pattern!.Contains('*') ? Regex.IsMatch(str, TwoWayPattern(str, pattern)) : WildcardMatch(pattern, str);
    }

    /// <summary>The pairs of a query text, as they stand: nothing is decoded.</summary>
    public static NameValueCollection QueryToCollection(string? query)
    {
        var collection = new NameValueCollection(StringComparer.OrdinalIgnoreCase);
        var position = query != null && query.StartsWith('?') ? 1 : 0;
        while (position < (query?.Length ?? 0))
        {
            var end = query!.IndexOf('&', position);
            var segment = end < 0 ? query[position..] : query[position..end];
            var equals = segment.IndexOf('=');
            collection.Add(equals < 0 ? null : segment[..equals], segment[(equals + 1)..]);
            position += segment.Length + 1;
        }
        return collection;
    }

    private static char Fold(char unit) => unit is >= 'A' and <= 'Z' ? (char)(unit + 32) : unit;

    private static bool HasAt(string str, string val, int start)
    {
        if (str.Length < val.Length) return false;
        for (var i = 0; i < val.Length; i++)
        {
            if (Fold(str[start + i]) != Fold(val[i])) return false;
        }
        return true;
    }

    /// <summary>Equal texts match, and an empty one matches nothing else.</summary>
    private static bool IsTrivial(string? str, string? pattern, out bool isMatch)
    {
        isMatch = str == pattern;
        return isMatch || string.IsNullOrEmpty(str) || string.IsNullOrEmpty(pattern);
    }

    // A star of the text may stand where the pattern has a fixed piece, hence "(\*|piece)".
    private static string TwoWayPattern(string str, string pattern)
    {
        var pieces = pattern.Split('*');
        var (first, last) = (pieces[0], pieces[^1]);
        var regex = new StringBuilder();
        if (first != "")
        {
            var shared = Math.Min(str.IndexOf('*'), first.Length);
            regex.Append('^').Append(Regex.Escape(first[..shared]));
            if (first.Length > shared) regex.Append(@"(\*|").Append(Regex.Escape(first[shared..])).Append(')');
        }
        regex.Append(".*?");
        foreach (var piece in pieces[1..^1])
        {
            if (piece != "") regex.Append(@"(\*|").Append(Regex.Escape(piece)).Append(").*?");
        }
        if (last == "") return regex.ToString();
        var textTail = str.Length - str.LastIndexOf('*');
        var patternTail = pattern.Length - pattern.LastIndexOf('*');
        regex.Append(@"(\*|");
        if (textTail < patternTail)
        {
            regex.Append(Regex.Escape(last[..(textTail - 1)])).Append(@")(\*|");
            last = last[(textTail - 1)..];
        }
        return regex.Append(Regex.Escape(last)).Append(")$").ToString();
    }
}
