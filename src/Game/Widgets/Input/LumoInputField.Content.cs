using System.Text;

namespace Game.Widgets.Input;

/// <summary>Which characters the field takes.</summary>
public partial class LumoInputField
{
    private const string kEmailSpecialCharacters = "!#$%&'*+-/=?^_`{|}~";

    private ContentType m_ContentType;
    private InputType m_InputType;
    private TouchKeyboardKind m_KeyboardType;
    private LineType m_LineType;
    private CharacterValidation m_CharacterValidation;

    public enum ContentType
    {
        Standard = 0, Autocorrected = 1, IntegerNumber = 2, DecimalNumber = 3, Alphanumeric = 4, Name = 5, EmailAddress = 6, Password = 7, Pin = 8, Custom = 9,
    }

    public enum InputType { Standard = 0, AutoCorrect = 1, Password = 2 }

    public enum CharacterValidation { None = 0, Integer = 1, Decimal = 2, Alphanumeric = 3, Name = 4, EmailAddress = 5 }

    public enum LineType { SingleLine = 0, MultiLineSubmit = 1, MultiLineNewline = 2 }

    /// <summary>Chooses the four below together; whoever changes one of them has a custom field.</summary>
    [Stored]
    public ContentType contentType
    {
        get => m_ContentType;
        set
        {
            if (m_ContentType == value) return;
            m_ContentType = value;
            EnforceContentType();
        }
    }

    [Stored]
    public LineType lineType
    {
        get => m_LineType;
        set
        {
            if (m_LineType == value) return;
            m_LineType = value;
            if (m_ContentType is not (ContentType.Standard or ContentType.Autocorrected)) contentType = ContentType.Custom;
        }
    }

    [Stored] public InputType inputType { get => m_InputType; set => Customize(ref m_InputType, value); }
    [Stored] public TouchKeyboardKind keyboardType { get => m_KeyboardType; set => Customize(ref m_KeyboardType, value); }
    [Stored] public CharacterValidation characterValidation { get => m_CharacterValidation; set => Customize(ref m_CharacterValidation, value); }

    public bool multiLine => m_LineType != LineType.SingleLine;

    /// <summary>Gives the character to insert, U+0000 for none.</summary>
    protected char Validate(string text, int pos, char ch)
    {
        pos = Math.Clamp(pos, 0, text.Length);
        return Validate(text.AsSpan(0, pos), text.AsSpan(pos), ch);
    }

    private char Validate(ReadOnlySpan<char> before, ReadOnlySpan<char> behind, char ch)
    {
        if (!Enabled) return ch;
        var at = behind.Length > 0 ? behind[0] : before.Length > 0 ? before[^1] : ' ';
        var after = behind.Length > 1 ? behind[1] : at;
        return m_CharacterValidation switch
        {
            CharacterValidation.Integer or CharacterValidation.Decimal => Keep(ch, IsOfNumber(before, behind, ch)),
            CharacterValidation.Alphanumeric => Keep(ch, char.IsAsciiLetterOrDigit(ch)),
            CharacterValidation.Name when char.IsLetter(ch) => at == ' ' ? char.ToUpperInvariant(ch) : at == '\'' ? ch : char.ToLowerInvariant(ch),
            CharacterValidation.Name => Keep(ch, ch switch
            {
                ' ' => at is not (' ' or '\'') && after is not (' ' or '\''),
                '\'' => at is not (' ' or '\'') && !before.Contains('\'') && !behind.Contains('\''),
                _ => false,
            }),
            CharacterValidation.EmailAddress => Keep(ch, char.IsAsciiLetterOrDigit(ch) || kEmailSpecialCharacters.Contains(ch) || ch switch
            {
                '@' => !before.Contains('@') && !behind.Contains('@'),
                '.' => at != '.' && after != '.',
                _ => false,
            }),
            _ => ch,
        };
    }

    private static char Keep(char ch, bool isGood) => isGood ? ch : '\0';

    private bool IsOfNumber(ReadOnlySpan<char> before, ReadOnlySpan<char> behind, char ch) => (before.Length > 0 || !behind.StartsWith('-')) && ch switch
    {
        >= '0' and <= '9' => true,
        '-' => before.Length == 0,
        '.' => m_CharacterValidation == CharacterValidation.Decimal && !before.Contains('.') && !behind.Contains('.'),
        _ => false,
    };

    private void Customize<T>(ref T member, T value) where T : struct, Enum
    {
        if (EqualityComparer<T>.Default.Equals(member, value)) return;
        member = value;
        contentType = ContentType.Custom;
    }

    private void EnforceContentType()
    {
        if (m_ContentType == ContentType.Custom) return;
        if (m_ContentType > ContentType.Autocorrected) m_LineType = LineType.SingleLine;
        (m_InputType, m_KeyboardType, m_CharacterValidation) = m_ContentType switch
        {
            ContentType.Autocorrected => (InputType.AutoCorrect, TouchKeyboardKind.Default, CharacterValidation.None),
            ContentType.IntegerNumber => (InputType.Standard, TouchKeyboardKind.NumberPad, CharacterValidation.Integer),
            ContentType.DecimalNumber => (InputType.Standard, TouchKeyboardKind.NumbersAndPunctuation, CharacterValidation.Decimal),
            ContentType.Alphanumeric => (InputType.Standard, TouchKeyboardKind.Ascii, CharacterValidation.Alphanumeric),
            ContentType.Name => (InputType.Standard, TouchKeyboardKind.Default, CharacterValidation.Name),
            ContentType.EmailAddress => (InputType.Standard, TouchKeyboardKind.Email, CharacterValidation.EmailAddress),
            ContentType.Password => (InputType.Password, TouchKeyboardKind.Default, CharacterValidation.None),
            ContentType.Pin => (InputType.Password, TouchKeyboardKind.NumberPad, CharacterValidation.Integer),
            _ => (InputType.Standard, TouchKeyboardKind.Default, CharacterValidation.None),
        };
    }

    /// <summary>Halves of pairs count: whatever lies beyond the basic plane is caught by them.</summary>
    private static bool isEmojiCharacter(int codePoint) => codePoint is
        (>= 0x2000 and <= 0x200F) or (>= 0x2028 and <= 0x202F) or 0x203C or 0x2049 or 0x205F or (>= 0x2065 and <= 0x206F)
        or (>= 0x2100 and <= 0x214F) or (>= 0x2300 and <= 0x23FF) or (>= 0x2600 and <= 0x27BF) or (>= 0x2900 and <= 0x297F)
        or (>= 0x2B00 and <= 0x2BFF) or 0x303D or (>= 0x3200 and <= 0x32FF) or (>= 0xD800 and <= 0xF8FF) or (>= 0xFE00 and <= 0xFE0F) or >= 0x10000;

    private static bool HasEmojiCharacter(string text)
    {
        foreach (var unit in text)
            if (isEmojiCharacter(unit)) return true;
        return false;
    }

    private static string GetShieldEmojiText(string text)
    {
        var kept = new StringBuilder(text.Length);
        for (var i = 0; i < text.Length; i++)
        {
            if (isEmojiCharacter(text[i])) GameConsole.Warning("Has EmojiCode  " + i);
            else kept.Append(text[i]);
        }
        return kept.ToString();
    }

    /// <summary>The text as the field may hold it.</summary>
    private string Shielded(string text) => ShieldEmoji && HasEmojiCharacter(text) ? GetShieldEmojiText(text) : text;
}
