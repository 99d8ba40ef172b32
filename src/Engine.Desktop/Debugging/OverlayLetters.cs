using System.Runtime.InteropServices;
using ImGuiNET;

namespace Engine.Desktop.Debugging;

/// <summary>The characters that the widgets have shown so far: a face with all Chinese ones would take a second to draw.</summary>
internal sealed unsafe class OverlayLetters(Func<ReadOnlyMemory<byte>> typeface, float size)
{
    private readonly SortedSet<char> known = [.. Enumerable.Range(' ', 95).Select(c => (char)c)];
    private ushort* ranges;
    private bool isStale = true;

    /// <summary>New characters can be seen from the next frame on.</summary>
    public string Know(string text)
    {
        foreach (var letter in text) isStale |= letter > 0x7e && known.Add(letter);
        return text;
    }

    public void Draw(OverlayPicture picture)
    {
        if (!isStale) return;
        isStale = false;
        var fonts = ImGui.GetIO().Fonts;
        fonts.Clear();
        var file = typeface();
        if (file.Length > 0)
        {
            // ImGui frees the copy with its fonts, but reads the ranges as long as they are used.
            var copy = ImGui.MemAlloc((uint)file.Length);
            file.Span.CopyTo(new((void*)copy, file.Length));
            fonts.AddFontFromMemoryTTF(copy, file.Length, size, null, (nint)WriteRanges());
        }
        fonts.GetTexDataAsAlpha8(out byte* pixels, out var width, out var height);
        picture.SetGlyphs(new(pixels, width * height), width, height);
        fonts.ClearTexData();
    }

    /// <summary>First and last character of each range, then 0.</summary>
    private ushort* WriteRanges()
    {
        ranges = (ushort*)NativeMemory.Realloc(ranges, (nuint)(known.Count * 2 + 1) * sizeof(ushort));
        var place = 0;
        foreach (var letter in known) ranges[place++] = ranges[place++] = letter;
        ranges[place] = 0;
        return ranges;
    }
}
