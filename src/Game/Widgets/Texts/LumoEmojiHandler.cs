/*
 * Replaces emoji characters in a string by quad tags that name a sprite. Initialization has to be
 * called with the sprites first; it turns their names into the characters they stand for and keeps
 * these as keys. DoEmojiTextToLumoRichText then walks through the text and tries the keys at each
 * place, the longest first.
 */
using System.Globalization;
using System.Text;

namespace Game.Widgets.Texts;

/// <summary>Turns emoji characters into the tags with which <see cref="LumoTextIncSprites"/> shows pictures.</summary>
public class LumoEmojiHandler
{
    private const int FillQuadDefaultSize = 16;
    private const string FillQuadTempStr = "<quad name={name} size={size} />";

    private static readonly PerWorld<LumoEmojiHandler?> _instance = new();
    /// <summary>
    /// In UTF-16 units: a flag of two code points takes 4, one code point beyond the basic plane 2,
    /// others 1. Going from long to short keeps the first half of a pair from being taken for an
    /// emoji of its own.
    /// </summary>
    private static readonly int[] KeyLengths = [4, 2, 1];

    private readonly Dictionary<string, Sprite> _emojiSpriteDic = [];

    /// <summary>Sprites are named by their code points, as in "1f1e8-1f1f3"; others stand for nothing.</summary>
    private LumoEmojiHandler(IEnumerable<Sprite> sprites)
    {
        foreach (var sprite in sprites)
        {
            // Of two sprites for the same characters the first stays.
            if (GetConvertedString(sprite.Name) is { } emoji) _emojiSpriteDic.TryAdd(emoji, sprite);
        }
    }

    /// <summary>Null as long as nobody has brought the pictures.</summary>
    public static LumoEmojiHandler? instance => _instance.Value;

    /// <summary>
    /// A second call replaces the handler and its pictures.
    /// </summary>
    public static LumoEmojiHandler Initialization(Sprite[] emojiSpritess) => _instance.Value = new(emojiSpritess);

    /// <param name="QuadSize">-1 is the usual size.</param>
    public string DoEmojiTextToLumoRichText(string inputString, int QuadSize)
    {
        var text = new StringBuilder();
        for (var i = 0; i < inputString.Length;)
        {
            var (length, sprite) = Find(inputString, i);
            // Unknown characters are copied one unit at a time, which leaves surrogate pairs whole
            // in the result.
            if (sprite is null) text.Append(inputString[i]);
            else text.Append(getTagStr(sprite.Name, QuadSize));
            i += length;
        }
        return text.ToString();
    }

    private (int Length, Sprite? Sprite) Find(string text, int at)
    {
        var known = _emojiSpriteDic.GetAlternateLookup<ReadOnlySpan<char>>();
        foreach (var length in KeyLengths)
        {
            // Looks up a span, so no string is made for each try; the length check keeps it within
            // the text.
            if (at + length <= text.Length && known.TryGetValue(text.AsSpan(at, length), out var sprite)) return (length, sprite);
        }
        return (1, null);
    }

    private static string getTagStr(string spriteName, int QuadSize) =>
        FillQuadTempStr.Replace("{name}", spriteName).Replace("{size}", (QuadSize == -1 ? FillQuadDefaultSize : QuadSize).ToString());

    private static string? GetConvertedString(string inputString)
    {
        var emoji = new StringBuilder();
        foreach (var piece in inputString.Split('-'))
        {
            // One piece that is not hexadecimal or not a valid code point rules out the whole
            // name.
            if (!int.TryParse(piece, NumberStyles.AllowHexSpecifier, null, out var code) || !Rune.IsValid(code)) return null;
            emoji.Append(new Rune(code));
        }
        return emoji.ToString();
    }
}
