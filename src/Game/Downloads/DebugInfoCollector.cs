using System.Text;

namespace Game.Downloads;

/// <summary>Indented lines about what the downloads are doing.</summary>
public sealed class DebugInfoCollector
{
    private readonly StringBuilder stringBuilder = new();
    /// <summary>For each level: its line has begun.</summary>
    private readonly List<bool> indentWriteFlag = [false];
    private uint indentLevel;

    /// <summary>Goes on with the level's line.</summary>
    public void Write(string text)
    {
        if (indentWriteFlag[^1]) stringBuilder.Append(text);
        else WriteLine(text);
    }

    public void WriteLine(string text)
    {
        indentWriteFlag[^1] = true;
        stringBuilder.Append('\n').Append(' ', (int)indentLevel * 2).Append(text);
    }

    public void IncIndentLevel()
    {
        indentLevel++;
        indentWriteFlag.Add(false);
    }

    public void DecIndentLevel()
    {
        indentLevel--;
        indentWriteFlag.RemoveAt(indentWriteFlag.Count - 1);
    }

    public override string ToString() => stringBuilder.ToString();
}
