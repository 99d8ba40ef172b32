using System.Globalization;

namespace Engine.Fonts;

/// <summary>Reads the tags that texts may carry; anything else in angle brackets is plain text.</summary>
public static class RichText
{
    /// <summary>Players type tags too.</summary>
    private const float SmallestSize = 1, LargestSize = 300;

    private const int LongestTag = 1024;

    private static readonly (string Name, uint Rgb)[] Names =
    [
        ("black", 0x000000), ("silver", 0xc0c0c0), ("gray", 0x808080), ("white", 0xffffff),
        ("maroon", 0x800000), ("red", 0xff0000), ("purple", 0x800080), ("fuchsia", 0xff00ff),
        ("green", 0x008000), ("lime", 0x00ff00), ("olive", 0x808000), ("yellow", 0xffff00),
        ("navy", 0x000080), ("blue", 0x0000ff), ("teal", 0x008080), ("aqua", 0x00ffff),
        ("orange", 0xffa500), ("brown", 0xa52a2a), ("lightblue", 0xadd8e6), ("darkblue", 0x0000a0),
        ("cyan", 0x00ffff), ("magenta", 0xff00ff), ("grey", 0x808080),
    ];

    /// <summary>A name, #RRGGBB or #RRGGBBAA.</summary>
    public static bool TryReadColor(ReadOnlySpan<char> text, out Color color)
    {
        color = Color.White;
        if (text.Length > 0 && text[0] == '#')
        {
            if (text.Length is not (7 or 9) || !uint.TryParse(text[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value)) return false;
            if (text.Length == 7) value = value << 8 | 0xff;
            color = new Color32((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value);
            return true;
        }
        foreach (var (name, rgb) in Names)
        {
            if (!text.Equals(name, StringComparison.OrdinalIgnoreCase)) continue;
            color = new Color32((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb);
            return true;
        }
        return false;
    }

    /// <summary>The text begins with the opening bracket.</summary>
    internal static bool TryReadTag(ReadOnlySpan<char> text, out TextTag tag)
    {
        tag = default;
        var end = text[..Math.Min(text.Length, LongestTag)].IndexOf('>');
        if (end < 2) return false;
        var inner = text[1..end];
        var isClosing = inner[0] == '/';
        if (isClosing) inner = inner[1..];
        var nameEnd = inner.IndexOfAny('=', ' ');
        var name = nameEnd < 0 ? inner : inner[..nameEnd];
        var value = nameEnd < 0 ? default : inner[(nameEnd + 1)..];
        var hasValue = nameEnd >= 0 && inner[nameEnd] == '=';

        if (Is(name, "quad")) return !isClosing && nameEnd >= 0 && !hasValue && TryReadQuad(value, end + 1, out tag);
        if (KindOf(name) is not { } kind || isClosing && nameEnd >= 0) return false;
        if (isClosing || kind is TagKind.Bold or TagKind.Italic)
        {
            tag = new(kind, isClosing, end + 1, 0, default);
            return nameEnd < 0;
        }
        value = value.Trim('"');
        if (!hasValue) return false;
        var size = 0f;
        var color = default(Color);
        if (kind == TagKind.Size ? !TryReadSize(value, out size) : !TryReadColor(value, out color)) return false;
        tag = new(kind, false, end + 1, size, color);
        return true;
    }

    private static TagKind? KindOf(ReadOnlySpan<char> name)
    {
        if (Is(name, "b")) return TagKind.Bold;
        if (Is(name, "i")) return TagKind.Italic;
        if (Is(name, "size")) return TagKind.Size;
        return Is(name, "color") ? TagKind.Color : null;
    }

    /// <summary>name=N size=S / in any order; the name is for the caller.</summary>
    private static bool TryReadQuad(ReadOnlySpan<char> attributes, int length, out TextTag tag)
    {
        tag = default;
        attributes = attributes.TrimEnd().TrimEnd('/').Trim();
        var size = 0f;
        while (attributes.Length > 0)
        {
            var end = attributes.IndexOf(' ');
            var one = end < 0 ? attributes : attributes[..end];
            attributes = end < 0 ? default : attributes[(end + 1)..].TrimStart();
            var equals = one.IndexOf('=');
            if (equals <= 0) return false;
            if (Is(one[..equals], "size") && !TryReadSize(one[(equals + 1)..], out size)) return false;
        }
        if (size == 0) return false;
        tag = new(TagKind.Quad, false, length, size, default);
        return true;
    }

    private static bool TryReadSize(ReadOnlySpan<char> text, out float size)
    {
        if (!float.TryParse(text, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out size)) return false;
        size = Math.Clamp(size, SmallestSize, LargestSize);
        return true;
    }

    private static bool Is(ReadOnlySpan<char> text, string name) => text.Equals(name, StringComparison.OrdinalIgnoreCase);
}
