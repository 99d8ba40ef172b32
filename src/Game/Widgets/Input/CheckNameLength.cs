using System.Text;

namespace Game.Widgets.Input;

/// <summary>Cuts the text of a field to the length of a name.</summary>
public class CheckNameLength : Component
{
    private const int CHARACTER_LIMIT = 10;

    public TextField? input;
    public SplitType m_SplitType = SplitType.ASCII;

    /// <summary>Which characters count twice.</summary>
    public enum SplitType { ASCII = 1, GB = 2, Unicode = 3, UTF8 = 4 }

    public void Check()
    {
        if (input != null) input.Text = GetSplitName(m_SplitType);
    }

    public string GetSplitName(SplitType checkType)
    {
        if (input == null || !Enum.IsDefined(checkType)) return "";
        var (text, width, length) = (input.Text, 0, 0);
        if (text.Length > CHARACTER_LIMIT) text = text[..(CHARACTER_LIMIT + 1)];
        while (length < text.Length && (width += Weight(text, text[length], checkType)) <= CHARACTER_LIMIT) length++;
        return text[..(UnitPairs.IsWithin(text, length) ? length - 1 : length)];
    }

    private static int Weight(string text, char unit, SplitType rule) => rule switch
    {
        SplitType.ASCII => char.IsAscii(unit) && unit != '?' ? 1 : 2,
        SplitType.Unicode => unit <= 'ÿ' ? 1 : 2,
        SplitType.UTF8 => WeightInUtf8(text, unit),
        _ => char.IsAscii(unit) ? 1 : 2,
    };

    /// <summary>Tells the bytes, for whoever wonders about a name.</summary>
    private static int WeightInUtf8(string text, char unit)
    {
        var bytes = Encoding.UTF8.GetBytes([unit]);
        GameConsole.Info($"[{text}]" + string.Concat(bytes.Select(static part => Convert.ToString(part, 2) + "  ")));
        GameConsole.Info("字节数=" + bytes.Length);
        return Math.Min(bytes.Length, 2);
    }
}
