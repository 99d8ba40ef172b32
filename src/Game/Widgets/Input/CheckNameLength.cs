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
        while (length < text.Length && (width += Weight(text[length], checkType)) <= CHARACTER_LIMIT) length++;
        return text[..length];
    }

    private static int Weight(char unit, SplitType rule) => rule switch
    {
        SplitType.ASCII => char.IsAscii(unit) && unit != '?' ? 1 : 2,
        SplitType.Unicode => unit <= 'ÿ' ? 1 : 2,
        _ => char.IsAscii(unit) ? 1 : 2,
    };
}
