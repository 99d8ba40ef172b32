namespace Engine.UI.Controls;

/// <summary>Puts typed units together: a character beyond the basic plane comes in two, and counts only when both are there.</summary>
public struct UnitPairs
{
    private char first;

    /// <summary>Gives a whole character, or nothing yet.</summary>
    public string Add(char unit)
    {
        var before = first;
        first = char.IsHighSurrogate(unit) ? unit : '\0';
        if (first != '\0') return "";
        if (!char.IsLowSurrogate(unit)) return unit.ToString();
        return before == '\0' ? "" : new([before, unit]);
    }

    /// <summary>The place lies between the halves of a character.</summary>
    public static bool IsWithin(string text, int place) => place > 0 && place < text.Length && char.IsSurrogatePair(text[place - 1], text[place]);
}
