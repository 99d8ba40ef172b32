using System.Text.RegularExpressions;
using NLP;

namespace Game.Widgets.Texts;

/// <summary>Measures texts, and looks into what players type.</summary>
public static partial class TextUtils
{
    private const float SameFrom = 0.85f;
    private const int CopiesAllowed = 3;
    private const float NoOpinion = -1;

    /// <summary>In pixels.</summary>
    public static Vector2 GetTextStringPreferSize(string s, Label text)
    {
        var settings = text.GetSettings(text.UiRect.Rect.Size);
        return new(text.LayoutGenerator.GetPreferredWidth(s, settings), text.LayoutGenerator.GetPreferredHeight(s, settings));
    }

    /// <summary>What the size fitter on the node would make of the label with this text.</summary>
    public static Vector2 GetTextStringRealSize(string s, Label text)
    {
        var present = text.UiRect.Rect.Size;
        if (text.Node.Get<SizeFitter>() is not { } fitter) return present;
        var (least, wanted) = (new Vector2(text.MinWidth, text.MinHeight), GetTextStringPreferSize(s, text));
        if (text.Node.Get<LayoutElement>() is { } element)
        {
            least = new(Stated(element.MinWidth, least.X), Stated(element.MinHeight, least.Y));
            wanted = new(Stated(element.PreferredWidth, wanted.X), Stated(element.PreferredHeight, wanted.Y));
        }
        return new(Fit(fitter.Horizontal, present.X, least.X, wanted.X), Fit(fitter.Vertical, present.Y, least.Y, wanted.Y));
    }

    /// <summary>The last text says nearly the same as three of the earlier ones.</summary>
    public static bool CheckedSimilarStr(string[]? strarr)
    {
        if (strarr is not { Length: > 1 }) return false;
        var copies = 0;
        foreach (var earlier in strarr.AsSpan(..^1))
        {
            if (new CountVectorizer().fit([earlier, strarr[^1]]) > SameFrom && ++copies == CopiesAllowed) return true;
        }
        return false;
    }

    /// <summary>Halves of pairs, private and unassigned characters, and dingbats.</summary>
    public static bool FilterEmoji(string addedChar) => Emoji().IsMatch(addedChar);

    private static float Stated(float value, float otherwise) => value == NoOpinion ? otherwise : value;

    private static float Fit(FitMode mode, float present, float least, float wanted) => mode switch
    {
        FitMode.Min => least,
        FitMode.Preferred => wanted,
        _ => present,
    };

    [GeneratedRegex(@"[\p{Cs}\p{Co}\p{Cn}\u2702-\u27B0]")]
    private static partial Regex Emoji();
}
