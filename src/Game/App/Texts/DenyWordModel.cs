using System.Text.RegularExpressions;

namespace Game.App.Texts;

/// <summary>The words that names and chat must not hold.</summary>
public sealed partial class DenyWordModel
{
    private const char IdeographicSpace = '　';

    private static DenyWordModel? m_Instance;

    private string[] m_DenyWordList = [];

    public static DenyWordModel Instance => m_Instance ??= new();

    /// <summary>Words in quotes, separated by commas.</summary>
    public void Init(string text) =>
        m_DenyWordList = Array.ConvertAll(text.Split(',', StringSplitOptions.RemoveEmptyEntries), static word => word.Replace("\"", "").ToLowerInvariant());

    public bool HasDenyWord(string? text) => GetMaskWord(text).Length > 0;

    /// <summary>Also finds words that are broken up by punctuation, symbols or blanks.</summary>
    public bool HasDenyWordIgnoreSpecialCharacter(string? text) =>
        !string.IsNullOrEmpty(text) && (HasDenyWord(text) || HasDenyWord(Strip(text)));

    public bool IsIllegal(string? content) => HasDenyWordIgnoreSpecialCharacter(content);

    /// <summary>The first word of the list that occurs in the text, or "".</summary>
    public string GetMaskWord(string? text)
    {
        if (string.IsNullOrEmpty(text)) return "";
        var lower = text.ToLowerInvariant();
        return Array.Find(m_DenyWordList, word => word.Length > 0 && lower.Contains(word)) ?? "";
    }

    /// <summary>Puts stars over each word that isn't covered yet, in the spelling that is met first.</summary>
    public string? ReplaceWord(string? text)
    {
        if (string.IsNullOrEmpty(text)) return text;
        var lower = text.ToLowerInvariant();
        foreach (var word in m_DenyWordList)
        {
            var place = word.Length > 0 ? lower.IndexOf(word, StringComparison.Ordinal) : -1;
            if (place < 0) continue;
            text = text.Replace(text.Substring(place, word.Length), new('*', word.Length));
            lower = text.ToLowerInvariant();
        }
        return text;
    }

    /// <summary>Masks also broken-up words. The text comes back in lower case.</summary>
    public KeyValuePair<string?, string> ReplaceWordIgnoreSpecialCharacterAndGetMaskWord(string? text)
    {
        if (string.IsNullOrEmpty(text)) return new(text, "");
        var lower = text.ToLowerInvariant();
        var stripped = Strip(lower);
        var word = GetMaskWord(stripped);
        var masked = PutBack(lower, ReplaceWord(stripped)!);
        if (word.Length == 0) word = GetMaskWord(masked);
        return new(ReplaceWord(masked), word);
    }

    public string? ReplaceWordIgnoreSpecialCharacter(string? text) => ReplaceWordIgnoreSpecialCharacterAndGetMaskWord(text).Key;

    public bool IsExistSpace(string content) => content.AsSpan().ContainsAny(' ', IdeographicSpace, '\n');

    public string ReplaceSpace(string content) => content.Replace(" ", "").Replace("\n", "").Replace("　", "");

    public bool HasSpecialCharcter(string text) => SpecialCharacter().IsMatch(text);

    public string ReplaceSpecialCharcter(string text) => SpecialCharacter().Replace(text, "");

    public bool CheckIsAllChienseName(string text) => text.All(static unit => unit is >= '一' and <= '龥');

    private static string Strip(string text) => SpecialCharacter().Replace(text, "").Replace(" ", "");

    /// <summary>Fills the text's ordinary characters with those of the masked one, which has the same number of them.</summary>
    private static string PutBack(string text, string masked)
    {
        var result = text.ToCharArray();
        var next = 0;
        for (var i = 0; i < result.Length; i++)
            if (result[i] != ' ' && !SpecialCharacter().IsMatch(text.AsSpan(i, 1))) result[i] = masked[next++];
        return new(result);
    }

    [GeneratedRegex(@"[\p{P}\p{S}]")]
    private static partial Regex SpecialCharacter();
}
